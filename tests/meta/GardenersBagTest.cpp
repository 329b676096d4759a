/*
 * Plays the start of a level in which a bag under the camera sows its presents, and checks what is
 * blocked meanwhile and what is left afterwards. Start builds a view and a level that need each
 * other, and End takes them down, while the world and the camera live on from level to level.
 * Until the sowing ends, input is blocked and the bag's presents cannot be touched.
 */
#include "app/config/GeneralLevelConfig.h"
#include "app/level/UnitsSpawnerController.h"
#include "engine/ui/UiInput.h"
#include "foundation/update/ManualUpdateManager.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelViewController.h"
#include "presentation/perks/LevelGardenersBagItemsViewController.h"
#include "tests/RunWorld.h"
#include "units/systems/SystemsContainer.h"

#include <gtest/gtest.h>

namespace View::Level {
namespace {

/// The start of a level in which the bag brings an hourglass and a star, and a lost streak an arrow.
struct GardenersBagTest : testing::Test {
    // Tells the groups apart by id alone, so the ids that Start gives to Group have to match
    // these.
    struct Perks final : Game::LevelPerks {
        bool IsFromGardenersBag(const Game::UnitsGroupConfig& group) const override {
            return group.id == "bag";
        }
        bool IsFromLoseStreak(const Game::UnitsGroupConfig& group) const override {
            return group.id == "lose";
        }
        int GardenersBagLevel() const override { return 2; }
    } perks;
    World world;
    CameraController& camera =
        *world.Instantiate(TemplateAsset("config/level_camera")->GetRoot()).Get<CameraController>();
    ManualUpdateManager updates;
    SystemsContainer systems{{}};
    const VortaConfigs::GeneralLevelConfig general = VortaConfigs::GeneralLevelConfig::Load();
    const LevelViewConfig config = LevelViewConfig::Load();
    const CameraRemote::CameraOverrides overrides;
    const LevelBehaviourConfig content;
    std::optional<LevelViewController> view;
    std::optional<Game::Level> level;
    // Taken from the view, so it is to be used only between Start and End.
    LevelGardenersBagItemsViewController* bag = nullptr;
    int stops = 0;
    Subscription stopping;

    ~GardenersBagTest() override { End(); }

    Game::UnitsGroupConfig Group(const char* id, std::vector<Game::GardenersItemType> types) {
        Game::UnitsGroupConfig group{id, {}, {}};
        // The size is read before the unit is added: the first stands at x 2, the second at x 4.
        for (const auto type : types)
            group.unitSpawns.push_back({id, config.gardenersBagViewConfig->CreateUnitConfigFor(type, id),
                                        Vec3(float(group.unitSpawns.size()) * 2 + 2, 0, 3)});
        return group;
    }
    void Start(bool hasBag = true) {
        End();
        // Comes before the level, whose spawner controller needs the view's unit factory.
        view.emplace(world, Game::LevelViewSettings{content, updates, perks, {}}, config, camera, overrides);
        using enum Game::GardenersItemType;
        Game::LevelConfig levelConfig;
        levelConfig.playerUnitConfig = general.CreatePlayerConfig(content, true);
        if (hasBag) levelConfig.unitsGroups.push_back(Group("bag", {ExtraTime, XpBoost}));
        levelConfig.unitsGroups.push_back(Group("lose", {InstanceXp}));
        std::vector<std::unique_ptr<Game::ILevelController>> controllers;
        controllers.push_back(std::make_unique<Game::UnitsSpawnerController>(view->GetUnitFactory()));
        level.emplace(std::move(levelConfig), updates, systems, std::move(controllers));
        level->InitializeLevel();
        view->Initialize(*level);
        bag = view->GetLevelViewController<LevelGardenersBagItemsViewController>();
        stopping = bag->OnStopAnimation.Subscribe([this] { ++stops; });
    }
    void End() {
        // The level is disposed while the view, whose unit factory its spawner was given, still
        // exists, and the view is destroyed before the level it was initialized with. The checks
        // let Start and the destructor call this when nothing is running.
        if (level) level->Dispose();
        if (view) view->Dispose();
        view.reset();
        level.reset();
    }
    void Run(float seconds) { RunWorld(world, seconds); }
    // Groups count in the order in which Start adds them: with a bag, 0 is the bag and 1 the lost
    // streak; without one, 0 is the lost streak.
    bool IsTouchable(int group, int present) {
        const auto& units = level->unitsGroups[std::size_t(group)]->LeftUnits();
        return units[std::size_t(present)]->View()->MainColliders().front()->IsEnabledSelf();
    }
};

TEST_F(GardenersBagTest, SowsItsPresentsAndGivesTheInputBack) {
    Start();
    EXPECT_TRUE(bag->IsAnimationStarted() && world.uiInput.blocks.IsBlocked());
    EXPECT_FALSE(IsTouchable(0, 0) || IsTouchable(0, 1));
    EXPECT_TRUE(IsTouchable(1, 0)) << "those of a lost streak lie there from the start";
    int calls = 0;
    bag->CallAfterAnimation([&] { ++calls; });
    Run(0.6f);
    const auto* flying = camera.GetObject().GetBelow<GardenersBagBehaviour>();
    ASSERT_TRUE(flying);
    EXPECT_NEAR(flying->GetTransform().GetLocalPosition().x, 0, 0.01f);
    // At 1.5 seconds the sowing still goes on and at 2.1 it is over, so its end has to lie between
    // the two.
    Run(0.9f);
    EXPECT_EQ(stops + calls, 0);
    Run(0.6f);
    EXPECT_EQ(stops, 1);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(IsTouchable(0, 0) && IsTouchable(0, 1));
    EXPECT_FALSE(world.uiInput.blocks.IsBlocked());
    EXPECT_FALSE(camera.GetObject().GetBelow<GardenersBagBehaviour>());
}

TEST_F(GardenersBagTest, WithoutABagThereIsNothingToWaitFor) {
    Start(false);
    EXPECT_FALSE(bag->IsAnimationStarted() || world.uiInput.blocks.IsBlocked());
    bool isCalled = false;
    // With no animation to wait for, the callback has to run inside the call, as the world is not
    // stepped here.
    bag->CallAfterAnimation([&] { isCalled = true; });
    EXPECT_TRUE(isCalled);
}

TEST_F(GardenersBagTest, ALevelLeftAtAnyMomentLeavesNothing) {
    const auto count = [&] {
        End();
        world.tweens.Kill(camera.GetObject()); // which outlives the level, and is still on its way
        Run(0.1f);
        return std::tuple(world.GetRoots().size(), camera.GetObject().GetChildCount(), world.tweens.Count(),
                          world.graphics.meshes.size(), world.uiInput.blocks.IsBlocked());
    };
    Start();
    // Longer than the sowing, so the baseline is what a finished level leaves behind, including
    // things that are made once and kept.
    Run(3);
    const auto before = count();
    // Leaves the level after 0.1 to 2.5 seconds, so both during the sowing and after it. Leaving
    // in the middle also has to release the input block.
    for (int i = 1; i <= 25; ++i) {
        Start();
        Run(0.1f * float(i));
        EXPECT_EQ(count(), before) << "after " << i << " tenths of a second";
    }
}

} // namespace
} // namespace View::Level
