/*
 * Checks fields of grass as units, apart from the view that draws them. The zone component
 * remembers which blades are left, a QorGrassGPUInstancing connected to it does the cutting by
 * circles, and GrassesSystem turns fallen blades into reports and fells the rest when a rule says
 * so. A test makes units, shows the field if it needs a view, offers the units to a system and
 * cuts. Blades stand one unit apart from x = 0, so expected numbers can be counted by hand.
 */
#include "engine/scene/World.h"
#include "foundation/update/ManualUpdateManager.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/core/UnitConfig.h"
#include "units/grass/GrassZoneCuttingBendingSystem.h"
#include "units/grass/GrassesSystem.h"
#include "units/grass/QorGrassGPUInstancing.h"

#include <gmock/gmock.h>

using namespace Core;
using namespace Core::Units;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct GrassZone : testing::Test {
    static inline const UnitConfig plain{"unit", {}, {}};

    World world;
    ManualUpdateManager updates;
    GrassZoneCuttingBendingSystem cutting{updates};
    std::vector<std::unique_ptr<Unit>> units;
    std::vector<int> reported;
    // Declared last so that the subscriptions go first, before the units they listen to and the
    // list they write to.
    std::vector<Subscription> listening;

    GrassZone() { cutting.Initialize(); }
    ~GrassZone() override { cutting.Dispose(); }

    template <class T, class... Args> T& Add(Unit& unit, Args&&... args) {
        auto component = std::make_unique<T>(std::forward<Args>(args)...);
        // Taken before the pointer is moved away; afterwards the unit owns the component, and the
        // reference lives as long as it does there.
        T& added = *component;
        unit.TryAddUnitComponent(std::move(component));
        added.Initialize(unit);
        return added;
    }
    // Units are held by pointer, so references to them stay valid when the vector grows.
    Unit& MakeUnit() { return *units.emplace_back(std::make_unique<Unit>(plain)); }

    /// Blades along x, from 0 on, one a unit.
    CuttableZoneUnitComponent& MakeField(int count, int autoCutOnMissionAfter = -1) {
        std::vector<Vec3> positions;
        for (int i = 0; i < count; ++i) positions.emplace_back(i, 0, 0);
        auto& zone = Add<CuttableZoneUnitComponent>(
            MakeUnit(), true, autoCutOnMissionAfter, positions, std::vector<Vec3>(positions.size(), Vec3(1)),
            std::vector<Quat>(positions.size(), NoRotation), Bounds::FromMinMax(Vec3(0), {count - 1, 0, 0}),
            SlowDownType::None);
        listening.push_back(zone.OnCut.Subscribe(
            [this](ICuttableUnitComponent&, Unit*, int amount) { reported.push_back(amount); }));
        return zone;
    }
    /// As the view of a field does it.
    TalvexGrass::QorGrassGPUInstancing& Show(CuttableZoneUnitComponent& zone) {
        auto& field = world.Create("Field").Add<TalvexGrass::QorGrassGPUInstancing>();
        // Blades have to be planted before connecting, because connecting carries over which of
        // them have already fallen.
        field.InitializeByPregenerated(zone.InitialPositions(), zone.Scales(), zone.Rotations(),
                                       zone.Bounds(), true);
        zone.ConnectGrass(field);
        return field;
    }
    CuttingUnitComponent& MakeSaw(float radius) {
        return Add<CuttingUnitComponent>(MakeUnit(), 0, radius, 1.5f);
    }
    // Reaches only the units made so far, so it is called after all of them exist.
    void Offer(ISystem& system) {
        for (const auto& unit : units) system.TryAddUnit(*unit);
    }
    void CutAt(CuttingUnitComponent& saw, float x) {
        saw.GetUnit().transform.SetPosition({x, 0, 0});
        updates.Update(0.02f, 0);
    }
};

TEST_F(GrassZone, AHalfMownFieldThatLeavesTheScreenIsStillHalfMown) {
    auto& zone = MakeField(100);
    auto& saw = MakeSaw(10);
    // A circle needs a connected view to cut anything; without one the count stays as it is.
    EXPECT_FALSE(zone.Cut(&saw.GetUnit(), saw)); // nobody sees it yet
    EXPECT_EQ(zone.CurrentCount(), 100);

    Show(zone);
    EXPECT_TRUE(zone.Cut(&saw.GetUnit(), saw));
    // Blades 0 to 9 fall, while number 10 stands exactly on the rim of radius 10 and stays.
    EXPECT_EQ(zone.CurrentCount(), 90);
    zone.DisconnectGrass();
    EXPECT_EQ(zone.CurrentCount(), 90);
    EXPECT_FALSE(zone.IsSubUnitAlive(3));
    EXPECT_TRUE(zone.IsSubUnitAlive(95));

    // A new view learns from the zone what was mown, so the same blades can't be cut and paid for
    // again.
    const auto& again = Show(zone);
    EXPECT_EQ(again.CurrentCount(), 90);
    EXPECT_FALSE(again.IsGrassAlive(3));
    EXPECT_FALSE(zone.Cut(&saw.GetUnit(), saw)); // it doesn't pay twice
    EXPECT_EQ(zone.GetSubUnitPosition(3), Vec3(3, 0, 0));
}

TEST_F(GrassZone, FallsAsAWholeWithoutAView) {
    auto& zone = MakeField(20);
    std::vector<std::pair<int, int>> changes;
    const auto count = zone.Grass().OnGrassesCountChanged.Subscribe(
        [&](auto&, int from, int to) { changes.emplace_back(from, to); });
    zone.CutAll(nullptr);
    EXPECT_EQ(zone.CurrentCount(), 0);
    EXPECT_EQ(Show(zone).CurrentCount(), 0);
    // Showing the fallen field afterwards doesn't tell of the change a second time.
    EXPECT_THAT(changes, ElementsAre(std::pair(20, 0)));
}

TEST_F(GrassZone, CountsAsBeingCutOnlyWhileBladesFall) {
    auto& zone = MakeField(50);
    auto& saw = MakeSaw(2);
    std::string events;
    listening.push_back(saw.OnCut.Subscribe([&](auto&, auto&) { events += "cut "; }));
    listening.push_back(zone.OnStartCutting.Subscribe([&](auto&, auto&) { events += "start "; }));
    listening.push_back(zone.OnStopCutting.Subscribe([&](auto&, auto&) { events += "stop "; }));
    Show(zone);
    Offer(cutting);
    CutAt(saw, -10);
    // Radius 2 around 5 takes blades 4, 5 and 6; around 6 only blade 7 is new. The second pass at
    // 6 finds nothing, and that ends the cutting even though the saw hasn't left the field.
    CutAt(saw, 5);
    EXPECT_TRUE(saw.IsCutting());
    CutAt(saw, 6);
    CutAt(saw, 6); // all mown here
    EXPECT_FALSE(saw.IsCutting());
    CutAt(saw, 30);
    EXPECT_EQ(events, "cut start cut stop cut start ");

    // Taking the field out of the system ends the contact at once, and later passes over it cut
    // nothing.
    cutting.TryRemoveUnit(zone.GetUnit());
    EXPECT_FALSE(saw.IsCutting());
    CutAt(saw, 40);
    // Four blades around 5 and 6, three around 30 and none around 40.
    EXPECT_EQ(zone.CurrentCount(), 50 - 4 - 3);
}

TEST_F(GrassZone, ACircleIsMownInTheNameOfTheSaw) {
    auto& zone = MakeField(50);
    auto& saw = MakeSaw(1);
    GrassesSystem reports(0.9f, false);
    Show(zone);
    Offer(reports);
    int cuts = 0;
    listening.push_back(saw.OnCut.Subscribe([&](auto&, auto&) { ++cuts; }));
    // The saw's own place and radius don't matter here. Around x = 20 blades 17 to 23 fall, which
    // makes 7, and the height of 8 is ignored. The second call finds nothing left and so reports
    // nothing.
    cutting.CutWithCustomRadius(saw, zone, 3.5f, {20, 8, 0});
    cutting.CutWithCustomRadius(saw, zone, 3.5f, {20, 8, 0});
    EXPECT_THAT(reported, ElementsAre(7));
    EXPECT_EQ(cuts, 1);
    // A circle is a single cut and doesn't count as a lasting contact.
    EXPECT_FALSE(saw.IsCutting());
}

TEST_F(GrassZone, AFieldIsFelledOnDemandAndReportedOnce) {
    auto& zone = MakeField(50);
    auto& saw = MakeSaw(1);
    GrassesSystem reports(0.9f, false);
    Offer(reports);
    cutting.ForceCutAll(saw.GetUnit(), zone); // nobody sees it yet
    // Felling the whole field works without a view, unlike cutting by circle, and gives one report
    // for all blades.
    EXPECT_THAT(reported, ElementsAre(50));
    EXPECT_EQ(zone.CurrentCount(), 0);
}

struct AutoCut {
    const char* name;
    // Part of the field that has to be mown before the rest falls by itself; above 1 it is never
    // reached.
    float share;
    bool goesByNumber, isGoal;
    // Number of blades left at which the rest falls. It counts only for goals, with goesByNumber
    // set and a value above 0; otherwise the share decides.
    int after;
    std::vector<float> radii; // of cuts around the first blade
    std::vector<int> reports;
};

struct GrassAutoCut : GrassZone, testing::WithParamInterface<AutoCut> {};

TEST_P(GrassAutoCut, TheRestFalls) {
    const AutoCut& rule = GetParam();
    auto& zone = MakeField(100, rule.after);
    if (rule.isGoal) Add<GoalUnitComponent>(zone.GetUnit());
    auto& saw = MakeSaw(1);
    GrassesSystem reports(rule.share, rule.goesByNumber);
    Show(zone);
    Offer(reports);
    // All circles lie around blade 0, so a whole radius r leaves exactly r blades mown in total,
    // and each report holds only what is new.
    for (const float radius : rule.radii) cutting.CutWithCustomRadius(saw, zone, radius, Vec3(0));
    EXPECT_EQ(reported, rule.reports);
    EXPECT_EQ(zone.LastCuttedUnit(), nullptr);
}

// In the first rule 50 and 88 stay below 90 of 100, and 91 reaches it: the last report is 100 - 88
// = 12, the cut and the rest in one. For goals by number 94 leaves 6 and nothing more happens,
// while 95 leaves 5 and the report is 6. The names become part of the test names, so GoogleTest
// wants them unique and made of letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(
    Rules, GrassAutoCut,
    testing::Values(AutoCut{"ByShare", 0.9f, false, false, -1, {50, 88, 91}, {50, 38, 12}},
                    AutoCut{"AtExactlyThatShare", 0.9f, false, false, -1, {89, 90}, {89, 11}},
                    AutoCut{"NeverAboveOne", 1.1f, false, false, -1, {99, 100}, {99, 1}},
                    AutoCut{"GoalsByNumber", 0.5f, true, true, 5, {60, 94, 95}, {60, 34, 6}},
                    AutoCut{"OthersByShare", 0.5f, true, false, 5, {40, 60}, {40, 60}},
                    AutoCut{"GoalsWithoutANumberByShare", 0.5f, true, true, 0, {40, 60}, {40, 60}},
                    AutoCut{"GoalsByShareInLaterLevels", 0.5f, false, true, 5, {60}, {100}}),
    [](const auto& info) { return info.param.name; });

TEST_F(GrassZone, NobodyHearsOfCutsAfterTheSystemIsDisposed) {
    auto& zone = MakeField(10);
    auto& saw = MakeSaw(3);
    GrassesSystem reports(0.9f, false);
    Show(zone);
    Offer(reports);
    reports.Dispose();
    // A second Dispose has to be harmless.
    reports.Dispose();
    // The circle is still mown, but the disposed system no longer passes it on to the zone's
    // listeners.
    cutting.CutWithCustomRadius(saw, zone, 2, Vec3(0));
    EXPECT_THAT(reported, IsEmpty());
}

} // namespace
