/*
 * Checks how cutting turns into goal progress, a win and compass targets. The first two tests
 * build goals directly on a Field, whose pieces can be cut one at a time. The others start a whole
 * level, cut its units or pieces, and reach the controllers through the fixture, which works once
 * Start has run.
 */
#include "app/level/LevelCompassController.h"
#include "tests/app/LevelGame.h"

using namespace Game;
using testing::ElementsAre;

namespace {

/// A kind of unit that only tells how its pieces are counted.
struct TestUnitType final : IUnitType {
    float coefficient = 1;
    std::string key;
    TemplateAsset noView;
    std::vector<int> none;

    Asset<Texture> CreateIcon() const override { return {}; }
    float GoalIconScaleFactor() const override { return 1; }
    float AmountViewCoefficient() const override { return coefficient; }
    const std::vector<int>& OverridesIndexes() const override { return none; }
    IUnitViewTemplate* UnitViewPrefab() const override { return nullptr; }
    const TemplateAsset& ViewTemplate() const override { return noView; }
    const std::string& CreateKey() const override { return key; }
    bool IsSame(const IUnitType& other) const override { return this == &other; }
    bool IsParentFor(const IUnitType& other) const override { return this == &other; }
};

/// A field of pieces, one beside the other.
struct Field final : UnitComponent, virtual ICuttableUnitComponent {
    // A cut piece stays in the list as false, so the indices of the others don't move.
    std::vector<bool> pieces;
    float distance;
    Field(int count, float distance = 1) : pieces(std::size_t(count), true), distance(distance) {}

    int MaxCount() const override { return int(pieces.size()); }
    int CurrentCount() const override { return int(std::ranges::count(pieces, true)); }
    int MinLevelToCut() const override { return 0; }
    Vec3 GetSubUnitPosition(int index) const override {
        return GetUnit().transform.Position() + Vec3(0, 0, float(index) * distance);
    }
    bool IsSubUnitAlive(int index) const override { return pieces[std::size_t(index)]; }

    void Cut(int index) {
        // Cleared before the event is raised, so a listener that asks for CurrentCount finds the
        // piece gone. Cutting the same index twice would raise the event again without lowering
        // the count.
        pieces[std::size_t(index)] = false;
        OnCut.Raise(*this, nullptr, 1);
    }
};

struct LevelGoalsTest : LevelGame {
    CutUnitsLevelGoalController& Goals() {
        return *manager->GetLevel().GetLevelController<CutUnitsLevelGoalController>();
    }
    LevelCompassController& Compass() {
        return *manager->GetLevel().GetLevelController<LevelCompassController>();
    }
    Field& FieldAt(int index) { return *UnitAt(index).GetUnitComponent<Field>(); }
};

TEST_F(LevelGoalsTest, ShowsAmountsInTheMeasureOfTheirKind) {
    struct {
        // Amounts are pieces times coefficient, rounded up: 97 pieces left at 0.1 give 9.7, shown
        // as 10, and 51 at 0.3 give 15.3, shown as 16. The float 0.3f is a little above 0.3, so 50
        // pieces come to slightly more than 15 and must still show as 15, not 16.
        float coefficient;
        int pieces, required, leftAfterThree;
    } cases[]{{0.1f, 100, 10, 10}, {0.3f, 50, 15, 15}, {1, 4, 4, 1}, {2, 5, 10, 4}, {0.3f, 51, 16, 15}};
    for (const auto& c : cases) {
        TestUnitType type;
        type.coefficient = c.coefficient;
        Unit& unit = Make();
        Field& field = Add<Field>(unit, c.pieces);
        CutUnitsGoal goal(type, false, {&field});
        EXPECT_EQ(goal.Required(), c.required) << c.coefficient;
        for (int i = 0; i < 3; ++i) field.Cut(i);
        EXPECT_EQ(goal.ProgressAmount(), float(c.leftAfterThree)) << c.coefficient;
    }
}

TEST_F(LevelGoalsTest, TellsProgressOnlyWhenItShows) {
    TestUnitType type;
    type.coefficient = 0.1f;
    Field& field = Add<Field>(Make(), 100);
    CutUnitsGoal counted(type, false, {&field}), bar(type, true, {&field});
    std::vector<float> countedSteps, barSteps;
    int cuts = 0;
    const auto note = [](std::vector<float>& steps) {
        return [&](CutUnitsGoal&, ICuttableUnitComponent&, float delta) { steps.push_back(delta); };
    };
    const auto a = counted.OnProgressChanged.Subscribe(note(countedSteps));
    const auto b = bar.OnProgressChanged.Subscribe(note(barSteps));
    const auto c =
        counted.OnCuttableChanged.Subscribe([&](CutUnitsGoal&, ICuttableUnitComponent&) { ++cuts; });
    // After nine cuts 91 pieces make 9.1, still shown as 10; the tenth makes 9, hence one step of
    // -1. The bar reports the same ten cuts as one step of 0.1, a tenth of the whole.
    for (int i = 0; i < 10; ++i) field.Cut(i);
    EXPECT_EQ(cuts, 10);
    EXPECT_THAT(countedSteps, ElementsAre(-1));
    EXPECT_THAT(barSteps, ElementsAre(testing::FloatEq(0.1f)));
}

TEST_F(LevelGoalsTest, GoalsGoOneByOneAndTheLastWins) {
    levelConfig.unitsGroups = {Group(Tree(), 0), Group(Config<HealthComponent>(1), 2), Group(Tree(), 2),
                               Group(Tree(), 1), Group(Tree(), 3, false)};
    Start();
    ASSERT_EQ(Goals().Goals().size(), 2u) << "there is nothing to cut for the first two";
    std::vector<std::size_t> left;
    const auto progress = Goals().OnGoalProgressChanged.Subscribe([&](IGoal& goal, Unit&, float) {
        EXPECT_THAT(Goals().Goals(), testing::Contains(&goal)) << "it hears of its last step";
        left.push_back(Goals().Goals().size());
    });
    Cut(UnitAt(0, 3));
    Cut(UnitAt(0, 2));
    EXPECT_THAT(events, ElementsAre());
    Cut(UnitAt(1, 2));
    // The first cut completes its goal while both are still listed, so 2 is noted. That goal goes
    // afterwards, and both cuts in the other group see 1. The three trees of the last group carry
    // no goal and don't hold up the win.
    EXPECT_THAT(left, ElementsAre(2, 1, 1));
    EXPECT_THAT(events, ElementsAre("won"));
}

TEST_F(LevelGoalsTest, TheCompassPointsAtTheNearestAndGoesOnWhenTheyFall) {
    levelConfig.unitsGroups = {Group(Tree(), 5)};
    levelConfig.playerStartPosition = {5, 0, 0};
    Start();
    const auto shown = [&] {
        std::vector<float> positions;
        for (const auto& goal : Compass().SortedCompassObjects())
            for (const auto& object : goal.objects)
                for (int index : object->AlreadyShownSubUnits())
                    positions.push_back(object->cuttableUnitComponent.GetSubUnitPosition(index).x);
        return positions;
    };
    Compass().StartCompass(3, 2);
    // The player stands at x = 5, so trees 4, 3 and 2 are nearest; when 3 falls, the tree at 1
    // makes up the three.
    EXPECT_THAT(shown(), ElementsAre(4, 3, 2));
    Cut(UnitAt(3));
    EXPECT_THAT(shown(), ElementsAre(4, 2, 1));
    Compass().StopCompass();
    EXPECT_THAT(shown(), ElementsAre());
}

TEST_F(LevelGoalsTest, TheCompassPointsAtTheNearestPiecesOfAFieldAndKeepsThemApart) {
    levelConfig.unitsGroups = {Group(Config<Field>(10, 1.0f), 1)};
    levelConfig.playerStartPosition = {0, 0, 6};
    Start();
    Compass().StartCompass(3, 2);
    const GoalCompassObject& object = *Compass().SortedCompassObjects().front().objects.front();
    // From z = 6 the nearest piece is 6. Pieces 4 and 8 are exactly 2 away from it and are passed
    // over, so 3 and 9 follow.
    EXPECT_THAT(object.AlreadyShownSubUnits(), ElementsAre(6, 3, 9));
    FieldAt(0).Cut(1);
    FieldAt(0).Cut(3);
    // Piece 1 wasn't shown, so its cut changes nothing in view. In place of 3 comes 2, the nearest
    // living piece more than 2 away from both 6 and 9.
    EXPECT_THAT(object.AlreadyShownSubUnits(), ElementsAre(6, 9, 2));
}

} // namespace
