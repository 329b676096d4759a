/*
 * Checks how often and how strongly the device buzzes while a saw cuts, and what is felt when its
 * unit grows or dies. HapticsManager::Vibrate is replaced by a lambda that collects strengths in
 * felt, so the tests can count and compare them. One controller lives through the whole test and
 * hears of a level through OnLevelCreated, which StartLevel raises once the player unit is in
 * place. Time for the haptics moves by hand through updates, apart from world.Step.
 */
#include "app/config/GeneralLevelConfig.h"
#include "app/level/Level.h"
#include "foundation/update/ManualUpdateManager.h"
#include "presentation/units/UnitFactory.h"
#include "screens/feedback/HapticController.h"
#include "tests/app/FakeLevelScene.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/HealthComponent.h"
#include "units/components/MoveComponent.h"
#include "units/components/UnitLevelComponent.h"
#include "units/systems/SystemsContainer.h"

namespace View {
namespace {

/// A saw that cuts in every frame, and the strengths of all that was felt.
struct HapticTest : testing::Test {
    struct Ground final : IMultiplySpeed {
        float coefficient = 1;
        float Coefficient() const override { return coefficient; }
    } ground;
    World world;
    ManualUpdateManager updates;
    SystemsContainer systems{{}};
    Units::UnitFactory factory{world, updates};
    Game::FakeLevelManager levelManager;
    std::optional<Game::Level> level;
    CuttableUnitComponent grass;
    const HapticsConfigs configs{HapticType::SoftImpact, 0.1f, HapticType::Success, HapticType::Failure};
    std::optional<HapticController> haptics;
    std::vector<float> felt;

    HapticTest() {
        world.Create("Haptics").Add<HapticsManager>();
        // The lambda captures this but is stored in a static, so the destructor clears it before
        // the fixture is gone.
        HapticsManager::Vibrate = [this](float strength, float) { felt.push_back(strength); };
        // Must come before StartLevel, or OnLevelCreated would be raised with no controller there
        // to hear it.
        haptics.emplace(configs, updates, levelManager);
        StartLevel();
    }
    ~HapticTest() override {
        haptics.reset();
        HapticsManager::Vibrate = nullptr;
        factory.DespawnAll();
    }

    void StartLevel() {
        level.emplace(Game::LevelConfig(), updates, systems,
                      std::vector<std::unique_ptr<Game::ILevelController>>());
        level->SetPlayerUnit(factory.CreateUnit(
            *VortaConfigs::GeneralLevelConfig::Load().CreateBasePlayerConfig(true), Vec3(0)));
        levelManager.level = &*level;
        levelManager.OnLevelCreated.Raise();
    }
    template <class T> T& Of() { return *level->GetPlayerUnit()->GetUnitComponent<T>(); }
    void SetSpeed(float coefficient) {
        ground.coefficient = coefficient;
        Of<MoveComponent>().Move(Forward, 1);
        Of<MoveComponent>().AddSpeedMultiply(ground);
        world.Step(0.02f);
    }
    int CountWhileCutting(float seconds) {
        felt.clear();
        // 2 s make 200 frames; rounding keeps an inexact quotient from losing one.
        for (int frame = 0; frame < RoundToInt(seconds / 0.01f); ++frame) {
            updates.Update(0.01f, frame);
            Of<CuttingUnitComponent>().InvokeCutEvent(grass);
        }
        return int(felt.size());
    }
};

TEST_F(HapticTest, ASteadyBuzzFollowsTheSpeedOfTheSaw) {
    EXPECT_EQ(CountWhileCutting(1), 0) << "its speed is not known yet";
    SetSpeed(1);
    // 20 buzzes in 200 frames are one per 0.1 s. At half the speed below, the gap doubles to 0.2 s
    // and 10 remain.
    EXPECT_NEAR(CountWhileCutting(2), 20, 2);
    SetSpeed(0.5f);
    EXPECT_NEAR(CountWhileCutting(2), 10, 1);
}

TEST_F(HapticTest, GrowingAndDyingAreFeltInEveryLevel) {
    const float growth = 0.5f, death = 0.8f; // as strong as success and failure feel
    for (int number = 0; number < 2; ++number) {
        SetSpeed(1);
        updates.Update(1, number);
        felt.clear();
        Of<UnitLevelComponent>().AddExperience(100);
        Of<CuttingUnitComponent>().InvokeCutEvent(grass); // too soon after it
        Of<HealthComponent>().SetHealthZero(nullptr);
        EXPECT_THAT(felt, testing::ElementsAre(growth, death));
        factory.DespawnAll();
        // The second round uses the same controller with a new level and unit, so it fails if the
        // controller stays tied to the first unit.
        StartLevel();
    }
}

} // namespace
} // namespace View
