/*
 * Checks the badge that tells a unit's size and how near the next one is. The fixture puts the
 * badge shower on a canvas, binds it as a service and installs the extensions before a unit is
 * made. The tests then give experience to a unit's level component, let the world run and read
 * text, fill and scale from the badge below the shower.
 */
#include "app/shell/GameExtensions.h"
#include "engine/ui/Canvas.h"
#include "presentation/units/saw/PlayerLevelUi.h"
#include "tests/TextService.h"
#include "tests/presentation/UnitsRun.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"

namespace View::Units {
namespace {

struct SizeBadgeTest : UnitsRun {
    TextService texts;
    UiElementsShower& shower = MakeShower();
    Game::Extensions::ServiceContainer services;
    Token installed;

    SizeBadgeTest() {
        ApiService::Initialize(&texts);
        services.Bind(shower);
        // The token is declared after the container, so it is released first when the fixture
        // ends.
        installed = Game::Extensions::GameExtensions::Install(services);
    }
    ~SizeBadgeTest() override { ApiService::Initialize(nullptr); }

    UiElementsShower& MakeShower() {
        SceneObject& object = world.Create("Marks");
        object.Add<Canvas>();
        return object.Add<UiElementsShower>();
    }
    /// Grows at 100 and at 300.
    Unit& MakeSaw() {
        auto table = std::make_shared<PlayerUpgradeConfig>();
        // Entry 0 keeps its defaults as the starting size, so three entries make two steps up.
        table->configs.resize(3);
        table->configs[1].experiencesCount = 100;
        table->configs[2].experiencesCount = 300;
        UnitConfig config("player", "units/player", {"views/saw_new", {}});
        config.AddDiContainerCreateAction([table](UnitContainer& unit) { unit.playerUpgrades = table; });
        return factory.CreateUnit(config, Vec3(0));
    }
    PlayerLevelUi* Badge() const { return shower.GetObject().GetBelow<PlayerLevelUi>(); }
};

TEST_F(SizeBadgeTest, TellsTheSizeAndFillsLittleByLittle) {
    Unit& saw = MakeSaw();
    auto& level = *saw.GetUnitComponent<UnitLevelComponent>();
    ASSERT_TRUE(Badge());
    EXPECT_EQ(Badge()->levelText->text, "Size 1");
    EXPECT_EQ(Badge()->ShownFactor(), 0);
    level.AddExperience(30);
    level.AddExperience(20);
    // The fill follows with time: 50 of 100 leads to 0.5, and 0.3 s at about one full bar a second
    // shows 0.3.
    EXPECT_EQ(Badge()->ShownFactor(), 0);
    Run(0.3f);
    EXPECT_NEAR(Badge()->ShownFactor(), 0.3f, 0.01f);
    Run(1);
    EXPECT_FLOAT_EQ(Badge()->ShownFactor(), 0.5f);

    // Makes 150 in all. Growing sets the fill at once, to (150 - 100) / (300 - 100) = 0.25.
    level.AddExperience(100);
    EXPECT_EQ(Badge()->levelText->text, "Size 2");
    EXPECT_FLOAT_EQ(Badge()->ShownFactor(), 0.25f);
    // 1150 is past the last threshold, so there is no next size to fill towards.
    level.AddExperience(1000);
    EXPECT_EQ(Badge()->levelText->text, "Max size");
    EXPECT_EQ(Badge()->ShownFactor(), 1);

    factory.DestroyUnit(saw);
    EXPECT_FALSE(Badge());
}

TEST_F(SizeBadgeTest, AppearsWithTheFirstExperienceOfEachSaw) {
    for (int i = 0; i < 2; ++i) { // the second one gets the badge of the first from its pool
        Unit& saw = MakeSaw();
        Run(0.5f);
        EXPECT_EQ(Badge()->GetTransform().GetLocalScale().x, 0);
        saw.GetUnitComponent<UnitLevelComponent>()->AddExperience(10);
        Run(0.5f);
        EXPECT_EQ(Badge()->GetTransform().GetLocalScale().x, 1);
        factory.DestroyUnit(saw);
    }
}

} // namespace
} // namespace View::Units
