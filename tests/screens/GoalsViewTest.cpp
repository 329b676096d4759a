/*
 * Watches the row of goals and the compass marks while units are cut. A cut sends an icon flying
 * to its counter, and the number changes when the icon lands, not when the unit falls, so tests
 * run short spells of time and look in between. Goals come from a real level, or from a small
 * controller that a test raises by hand. The compass marks have their own controller and view and
 * are checked by how many there are and where their arrows point.
 */
#include "app/level/CollectCurrencyGoal.h"
#include "app/level/CutUnitsGoal.h"
#include "app/level/LevelCompassController.h"
#include "presentation/level/CameraController.h"
#include "screens/hud/CompassViewController.h"
#include "screens/hud/CurrencyGoalViewCreator.h"
#include "screens/hud/GoalsViewController.h"
#include "tests/screens/HudRun.h"

namespace View {
namespace {

using testing::ElementsAre;

struct GoalsViewTest : HudRun {
    GoalsView& goalsView = *window.goalsView;
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    std::optional<GoalsViewController> controller;

    Level::CameraController& MakeCamera() {
        SceneObject& object = world.Create("Camera");
        // Stands 30 units up and is pitched by 90 degrees.
        object.transform.SetPose({0, 30, 0}, FromEuler({90, 0, 0}));
        object.Add<Camera>();
        return object.Add<Level::CameraController>();
    }
    Level::CameraController& camera = MakeCamera();

    ~GoalsViewTest() override { controller.reset(); }

    void ShowGoals() {
        Start();
        // The goals belong to the level, so this works after Start and not before.
        controller.emplace(*manager->GetLevel().GetLevelController<Game::ILevelGoalsController>(), goalsView,
                           camera, updates);
    }
    std::vector<std::string> Amounts() const {
        std::vector<std::string> amounts;
        // Collected from the live objects, so a goal that has left the row is missing from the
        // list.
        for (const auto* view : goalsView.GetObject().GetAllBelow<AmountGoalView>())
            amounts.push_back(view->amountText->text);
        return amounts;
    }
    std::size_t CountFlying() const { return goalsView.GetObject().GetAllBelow<FlyingGoalView>().size(); }
    float FirstPlace() const {
        return goalsView.GetObject().GetBelow<AmountGoalView>()->GetTransform().GetPosition().x;
    }
    float Width() const { return goalsView.backgroundRectTransforms.front()->GetSize().x; }
};

TEST_F(GoalsViewTest, CountsWhenTheIconLands) {
    levelConfig.unitsGroups = {Group(Tree(), 3), Group(Tree(), 1)};
    // Taken before the row is filled: two goals make it wider by twice the step for one.
    const float emptyWidth = Width(), perGoal = goalsView.additionalBackgroundSizePerItem.x;
    ShowGoals();
    EXPECT_THAT(Amounts(), ElementsAre("3", "1"));
    EXPECT_EQ(Width(), emptyWidth + 2 * perGoal);
    const float firstPlace = FirstPlace();
    Cut(UnitAt(0));
    Run(0.1f);
    Cut(UnitAt(0));
    // Two units are down but one icon is in the air: the second waits its turn, and neither has
    // changed a number yet.
    EXPECT_EQ(CountFlying(), 1u);
    EXPECT_THAT(Amounts(), ElementsAre("3", "1"));
    // The first icon has now had 0.66 seconds and has landed. The second follows within the next
    // half second.
    Run(0.56f);
    EXPECT_THAT(Amounts(), ElementsAre("2", "1"));
    Run(0.5f);
    EXPECT_THAT(Amounts(), ElementsAre("1", "1"));
    EXPECT_EQ(CountFlying(), 0u);

    Cut(UnitAt(0));
    Run(3);
    EXPECT_THAT(Amounts(), ElementsAre("1")) << "a met goal leaves the row";
    EXPECT_NEAR(Width(), emptyWidth + perGoal, 0.01f);
    EXPECT_NEAR(FirstPlace(), firstPlace, 0.01f) << "and the others move up";
    // The one tree of the second group, whose goal is the last in the row.
    Cut(UnitAt(0, 1));
    Run(3);
    // Zero, and not the width measured before the goals came: the background goes as well.
    EXPECT_EQ(Width(), 0) << "nothing stays of an empty row";
}

TEST_F(GoalsViewTest, IconsFindACounterThatMoves) {
    levelConfig.unitsGroups = {Group(Tree(), 3)};
    ShowGoals();
    Cut(UnitAt(0));
    Run(0.1f);
    Transform& row = goalsView.GetObject().transform;
    // Moves the counter by 300 while the icon is on its way to it.
    row.SetPosition(row.GetPosition() - Vec3(0, 300, 0));
    const Transform& counter = goalsView.GetObject().GetBelow<AmountGoalView>()->GetTransform();
    // The huge start makes the test fail if no icon ever flew. Afterwards the value is the
    // distance just before landing, which would stay near 300 if the icon aimed at the old place.
    float distance = 1e9f;
    for (; CountFlying() > 0; Run(0.02f))
        distance =
            glm::distance(goalsView.GetObject().GetBelow<FlyingGoalView>()->GetTransform().GetPosition(),
                          counter.GetPosition());
    EXPECT_LT(distance, 100);
}

TEST_F(GoalsViewTest, OneIconFliesForEachCoin) {
    Game::CollectCurrencyGoal goal(
        Core::Currency::CurrencyKey::Coins,
        std::make_unique<CurrencyGoalViewCreator>(currencies, Core::Currency::CurrencyKey::Coins));
    // Holds this one goal and does nothing else, so progress can be raised without a level.
    struct OneGoal final : Game::ILevelGoalsController {
        Game::IGoal* goal;
        explicit OneGoal(Game::IGoal& goal) : goal(&goal) {}
        std::vector<Game::IGoal*> Goals() const override { return {goal}; }
        void Initialize(Game::Level&) override {}
    } goals(goal);
    controller.emplace(goals, goalsView, camera, updates);
    Unit& saw = Make("saw");
    // The total is what the goal has reached, and the gain decides how many icons fly. The total
    // is set first, because the counter reads it from the goal.
    const auto collect = [&](int total, float gained) {
        goal.SetAmount(total);
        goals.OnGoalProgressChanged.Raise(goal, saw, gained);
    };
    std::vector<std::string> shown{Amounts().front()};
    collect(3, 3);
    std::size_t most = 0;
    // Looks every 0.02 seconds for 1.2 seconds and notes each new number, so a jump from 0 to 3
    // would be seen.
    for (int i = 0; i < 60; ++i) {
        Run(0.02f);
        most = std::max(most, CountFlying());
        if (Amounts().front() != shown.back()) shown.push_back(Amounts().front());
    }
    EXPECT_THAT(shown, ElementsAre("0", "1", "2", "3"));
    // All three are in the air together at some moment, although they land one after another.
    EXPECT_EQ(most, 3u);

    collect(4, 0.5f); // rounds to none
    Run(1);
    // The goal stands at 4, but without an icon nothing lands, and the counter keeps its 3.
    EXPECT_THAT(Amounts(), ElementsAre("3"));
    collect(5, 1);
    Run(1);
    // The next landing shows the true total, so the missed step is made up for: 3 goes to 5.
    EXPECT_THAT(Amounts(), ElementsAre("5"));
}

TEST_F(GoalsViewTest, NothingFliesOnWhenTheLevelEnds) {
    levelConfig.unitsGroups = {Group(Tree(), 3)};
    ShowGoals();
    Cut(UnitAt(0));
    Run(0.1f);
    Cut(UnitAt(0)); // still to be launched
    controller->DespawnAll();
    controller->Dispose();
    // Disposing twice must do no harm.
    controller->Dispose();
    // Long enough for the waiting icon to have been launched and landed, had it not been dropped.
    Run(2);
    EXPECT_EQ(CountFlying(), 0u);
    EXPECT_THAT(Amounts(), ElementsAre());
}

TEST_F(GoalsViewTest, TheCompassShowsWhatIsLeft) {
    levelConfig.unitsGroups = {Group(Tree(), 4)};
    Start();
    auto& shower = world.Create("Marks").Add<UiElementsShower>();
    shower.GetObject().Add<Canvas>();
    shower.canvasRectTransform = shower.GetObject().Get<RectTransform>();
    shower.parent = shower.GetObject();
    auto& compass = *manager->GetLevel().GetLevelController<Game::LevelCompassController>();
    // Made before the compass starts, so it is there when the marks are announced.
    CompassViewController view(shower, window.compassItemViewPrefab, compass);
    const auto count = [&] {
        Run(0.5f); // what is hidden has gone by then
        return shower.GetObject().GetAllBelow<CompassItemView>().size();
    };
    compass.StartCompass(2, 1);
    EXPECT_EQ(count(), 2u);
    Cut(UnitAt(0));
    // Three of the four trees are left, still enough for two marks.
    EXPECT_EQ(count(), 2u) << "the next one takes its place";
    compass.StopCompass();
    EXPECT_EQ(count(), 0u);
}

TEST_F(GoalsViewTest, AnArrowAtTheBorderPointsOutside) {
    auto& item = *world.Instantiate(window.compassItemViewPrefab->GetRoot(), &window.GetObject())
                      .Get<CompassItemView>();
    // Each pair is the wanted place and the one it was moved to at the border. The arrow must
    // point from the second to the first: (500, -300) and (500, 100) give (0, -1), straight down.
    const std::pair<Vec2, Vec2> cases[]{{{500, -300}, {500, 100}},
                                        {{1500, 800}, {1000, 800}},
                                        {{-90, 800}, {90, 800}},
                                        {{500, 9999}, {500, 1500}}};
    for (const auto& [wanted, applied] : cases) {
        item.Updated(wanted, applied);
        // The arrow points down when it isn't turned, so its direction is the rotation applied to
        // minus Up.
        const Vec3 arrow = item.rotatedParent->GetTransform().GetLocalRotation() * -Up; // as it is drawn
        const Vec2 outside = Normalized(wanted - applied);
        EXPECT_NEAR(arrow.x, outside.x, 1e-4f);
        EXPECT_NEAR(arrow.y, outside.y, 1e-4f);
        EXPECT_TRUE(item.outScreenView->IsActive());
    }
    const Quat turned = item.rotatedParent->GetTransform().GetLocalRotation();
    // Both places are the same now and give no direction, so the arrow must keep its last rotation
    // while it fades.
    item.Updated({500, 800}, {500, 800});
    Run(0.04f);
    EXPECT_TRUE(item.outScreenView->IsActive());
    EXPECT_EQ(item.rotatedParent->GetTransform().GetLocalRotation(), turned) << "while the arrow vanishes";
    // After the fade the two views have changed places.
    Run(0.5f);
    EXPECT_TRUE(item.inScreenView->IsActive());
    EXPECT_FALSE(item.outScreenView->IsActive());
}

} // namespace
} // namespace View
