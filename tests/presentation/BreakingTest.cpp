/*
 * Checks how a crate falls apart as its health goes, and that its pieces find their way back to
 * the pool. The tests make units through UnitsRun, show them, take health away and count the
 * broken parts. Health belongs to the unit and the pieces to its view, so several tests despawn
 * the view and show it again to see what is kept.
 */
#include "engine/scene/Pools.h"
#include "presentation/units/breaking/BreakByHealthUnitComponentBehaviour.h"
#include "tests/presentation/UnitsRun.h"
#include "units/components/UnitLevelComponent.h"

namespace View::Units {
namespace {

struct BreakingTest : UnitsRun {
    static BreakableObject* FindBreakable(Unit& unit) {
        return unit.View()
            ->GetViewComponent<BreakByHealthUnitComponentBehaviour>()
            ->BreakableObjectController()
            ->BreakableObjectInstance();
    }
    static int CountBroken(Unit& unit) {
        const auto* breakable = FindBreakable(unit);
        // Before the first damage that shows there is no breakable object, so nothing is broken.
        if (!breakable) return 0;
        int whole = 0;
        for (const auto* part : breakable->AllBreakingParts()) whole += !part->IsBroken();
        return 6 - whole; // a crate has six sides, and three of them break while it is cut
    }
    int CountOut() const { return world.pools.CountOut(*TemplateAsset("breakables/crate")); }
    static void Damage(Unit& unit, int damage) {
        unit.GetUnitComponent<HealthComponent>()->RemoveHealth(damage, nullptr);
    }
};

TEST_F(BreakingTest, PartsGoWithTheHealth) {
    // Pairs of damage and the broken parts expected then. The damage adds up to 1, 24, 25, 50, 99
    // and 100 of 100: parts go at the first hit, at a quarter, at half and at the end.
    const std::vector<std::pair<int, int>> steps = {{1, 1}, {23, 1}, {1, 2}, {25, 3}, {49, 3}, {1, 6}};
    Unit& crate = Make("crate", 100);
    UnitBehaviour& view = Show(crate);
    EXPECT_EQ(CountBroken(crate), 0);
    for (const auto& [damage, broken] : steps) {
        Damage(crate, damage);
        EXPECT_EQ(CountBroken(crate), broken);
        EXPECT_FALSE(view.visualTransform->IsActive());
    }

    Unit& other = Make("crate", 100);
    Show(other);
    Damage(other, 60); // passes three steps at once
    EXPECT_EQ(CountBroken(other), 3);
    factory.DespawnUnit(other.View());
    Show(other); // what was gone is still gone when it comes back
    EXPECT_EQ(CountBroken(other), 3);
}

TEST_F(BreakingTest, WhatATooSmallSawHasHitComesBackWhole) {
    Unit& small = Make("rock");
    small.TryAddUnitComponent(std::make_unique<UnitLevelComponent>(std::vector<int>{100}));
    auto tough = std::make_shared<CuttableUnitComponentCreator>();
    tough->minLevelToCut = 2;
    auto healthy = std::make_shared<HealthComponentCreator>();
    healthy->health = 100;
    Unit& crate = Make({TemplateAsset("views/crate"), {}}, {tough, healthy}, {}, Vec3(0));
    const auto showAgain = [&] {
        factory.DespawnUnit(crate.View());
        Show(crate);
    };
    Show(crate);
    // The health does go down, but the one who took it is too weak for the damage to show.
    crate.GetUnitComponent<HealthComponent>()->RemoveHealth(60, &small);
    showAgain();
    EXPECT_EQ(CountBroken(crate), 0);
    Damage(crate, 1); // by somebody stronger
    // The 60 from before count now as well: 61 of 100 are gone, which is past half.
    EXPECT_EQ(CountBroken(crate), 3);
    crate.GetUnitComponent<HealthComponent>()->RemoveHealth(30, &small);
    showAgain();
    EXPECT_EQ(CountBroken(crate), 3);
}

TEST_F(BreakingTest, PiecesOutliveTheViewButNotTheLevel) {
    Unit& crate = Make("crate", 10);
    Show(crate);
    Damage(crate, 10);
    factory.DestroyUnit(crate);
    Run(1);
    // The unit and its view are gone, but the breakable is still out of the pool until its pieces
    // are done.
    EXPECT_EQ(CountOut(), 1);
    Run(2);
    EXPECT_EQ(CountOut(), 0);

    Unit& last = Make("crate", 10);
    Show(last);
    Damage(last, 10);
    factory.DestroyUnit(last);
    factory.DespawnAll(); // a restart while all of it flies
    // No time runs in between, so DespawnAll itself must bring the pieces back.
    EXPECT_EQ(CountOut(), 0);
    Unit& next = Make("crate", 10);
    Show(next);
    Damage(next, 1);
    // A breakable used before must be whole again when it is handed out: only the part for this
    // first hit is missing.
    EXPECT_EQ(CountBroken(next), 1);
}

TEST_F(BreakingTest, TwentyRestartsLeaveNothing) {
    const auto count = [&] {
        std::size_t objects = 0;
        // The pool may keep what rests in it, so only components outside it count.
        for (const auto& root : world.GetRoots())
            if (root->name != "Pools") objects += root->GetAllBelow<Component>().size();
        return std::pair(objects, world.tweens.Count());
    };
    Run(0.1f);
    // Taken after a short run, so that what the world sets up in its first frames isn't mistaken
    // for a leftover.
    const auto before = count();
    for (int restart = 0; restart < 20; ++restart) {
        for (const char* view : {"crate", "rock", "tree", "flower_daisy", "bomb", "coin", "boulder"}) {
            Unit& unit = Make(view, 10);
            Show(unit);
            Damage(unit, 5);
            // Long enough for effects to begin but not to end, so the cut and the last damage fall
            // among them.
            Run(0.04f);
            unit.GetUnitComponent<CuttableUnitComponent>()->Cut(nullptr);
            Damage(unit, 5);
            // Odd rounds destroy each unit at once, even rounds leave them all to DespawnAll, so
            // both ways are covered.
            if (restart % 2) factory.DestroyUnit(unit);
        }
        MakeField("grass_field", 5).GetUnitComponent<CuttableZoneUnitComponent>()->CutAll(nullptr);
        factory.DespawnAll();
    }
    Run(0.1f);
    EXPECT_EQ(count(), before);
}

} // namespace
} // namespace View::Units
