/*
 * Runs a saw against objects and bombs and reads what happened from one string. The fixture
 * subscribes to the events of the saw and of whatever is placed; each event appends a word, so a
 * comparison checks both the order and the number of events. A test places units, lets time pass
 * with Run and moves them in or out of reach. Objects lose health hit by hit, while bombs kill the
 * player after an unbroken contact. Systems run on the fixture's update manager, so locking it
 * stops them all.
 */
#include "tests/units/LevelRun.h"
#include "units/components/DamageUnitComponent.h"
#include "units/components/HealthComponent.h"
#include "units/detectors/AreaDetectorFactory.h"
#include "units/systems/DestroyAfterAllCuttedSystem.h"
#include "units/systems/GrassUnitsCuttingSystem.h"
#include "units/systems/SystemsContainer.h"

using namespace Core;
using namespace Core::Units;
using testing::ElementsAre;

namespace {

/// A saw of radius 1 in the origin that hits for 10 every half second; what stands at x = 10 is out of reach.
struct Cutting : LevelRun {
    AreaDetectorFactory detectors;
    // A bare pointer so that tests can call the system directly; MakeSystems hands its ownership
    // to the container. It has to be declared before systems, whose initializer already reads it.
    GrassUnitsCuttingSystem* system = new GrassUnitsCuttingSystem(detectors, updates);
    SystemsContainer systems{MakeSystems()};
    UnitsToSystemAdder adder{*this, systems};

    Unit& player = Make("player");
    CuttingUnitComponent& saw = Add<CuttingUnitComponent>(player, 6, 1.0f, 1.2f);
    HealthComponent& playerHealth = Add<HealthComponent>(player, 100);
    std::vector<Subscription> listening;
    std::string events;

    Cutting() {
        systems.Initialize();
        Add<DamageUnitComponent>(player, 10, 0.5f);
        Show(player, 1, true);
        Offer(player);
        Note(saw.OnCut, "hit ");
        // Gives the saw a few frames with nothing in reach, so that tests start from a settled
        // state.
        Run(0.1f);
    }
    ~Cutting() override {
        // Disposing twice after every test makes sure that the second call does no harm.
        systems.Dispose();
        systems.Dispose();
    }
    std::vector<std::unique_ptr<ISystem>> MakeSystems() {
        std::vector<std::unique_ptr<ISystem>> all;
        all.emplace_back(system);
        all.push_back(std::make_unique<DestroyAfterAllCuttedSystem>(*this, updates));
        return all;
    }

    template <class... Args> void Note(Event<Args...>& event, std::string name) {
        listening.push_back(event.Subscribe([this, name](Args...) { events += name; }));
    }
    // Subscribes and sets the position before the unit is shown and offered, so that no early
    // event is missed and the unit is not met at a wrong place first.
    template <class T> Unit& Place(T& cuttable, float x = 0, int colliders = 1) {
        Unit& unit = cuttable.GetUnit();
        Note(cuttable.OnStartCutting, "start ");
        Note(cuttable.OnStopCutting, "stop ");
        Note(cuttable.OnCut, "cut ");
        unit.transform.SetPosition({x, 0, 0});
        Show(unit, colliders);
        return Offer(unit);
    }
    CuttableUnitComponent& MakeObject(int health) {
        Unit& unit = Make();
        // With 0 the object gets no health component at all, which is another case than having
        // little health.
        if (health) Add<HealthComponent>(unit, health);
        return Add<CuttableUnitComponent>(unit);
    }
    KillOnCutUnitComponent& MakeBomb(float delay) { return Add<KillOnCutUnitComponent>(Make(), 0, delay); }
    static void Move(Unit& unit, float x) { unit.transform.SetPosition({x, 0, 0}); }
};

TEST_F(Cutting, TheThirdHitTakesTheLastHealth) {
    auto& rock = MakeObject(25);
    Place(rock);
    Run(0.4f);
    EXPECT_EQ(events, "start ");
    EXPECT_TRUE(saw.IsCutting());
    // Hits fall 0.5 s and 1 s after contact, so at 1.3 s the rock has 25 - 20 = 5 left. The third,
    // at 1.5 s, fells it.
    Run(0.9f);
    EXPECT_EQ(events, "start hit hit ");
    Run(0.3f);
    // On the last hit the object tells of its cut and its stop before the saw tells of the hit.
    EXPECT_EQ(events, "start hit hit cut stop hit ");
    EXPECT_FALSE(saw.IsCutting());
    EXPECT_TRUE(rock.GetUnit().IsDestroyed());
    EXPECT_THAT(units, ElementsAre(&player));
}

TEST_F(Cutting, WeakObjectsFallOnContactAndThoseWithoutHealthTellLess) {
    // One hit of 10 is enough for this health, so there is no wait for the half second. An object
    // without health gives neither start nor stop, and the saw reports no hit.
    Place(MakeObject(10));
    Run(0.04f);
    EXPECT_EQ(events, "start cut stop hit ");
    events.clear();
    Place(MakeObject(0));
    Run(0.04f);
    EXPECT_EQ(events, "cut ");
}

TEST_F(Cutting, AnObjectWithTwoCollidersIsOneObject) {
    Unit& rock = Place(MakeObject(25), 0, 2);
    Run(1.2f);
    // Counted by colliders, this would show two starts and twice the hits.
    EXPECT_EQ(events, "start hit hit ");
    Move(rock, 10);
    Run(1);
    EXPECT_EQ(events, "start hit hit stop ");
    events.clear();
    Place(MakeObject(0), 0, 2);
    Run(0.1f);
    EXPECT_EQ(events, "cut ");
}

TEST_F(Cutting, AnObjectFallsOnDemandWhereverItIs) {
    auto& rock = MakeObject(25);
    Place(rock, 10);
    // Works at once, without a frame passing and without contact, hence no start.
    system->ForceCutAll(player, rock);
    EXPECT_EQ(events, "cut stop hit ");
}

TEST_F(Cutting, EachContactStartsANewRhythm) {
    Unit& rock = Place(MakeObject(25));
    Run(0.4f);
    Move(rock, 10);
    Run(0.2f);
    Move(rock, 0);
    Run(0.4f);
    // The contacts add up to 0.8 s, more than the half second between hits, but time from the
    // first one isn't carried over.
    EXPECT_EQ(events, "start stop start ");
}

TEST_F(Cutting, ABombKillsOnlyWhoStays) {
    Unit& bomb = Place(MakeBomb(1));
    Run(0.5f);
    Move(bomb, 10);
    Run(1);
    EXPECT_FALSE(playerHealth.IsKilled());
    EXPECT_EQ(events, "start stop ");
    Move(bomb, 0);
    // With the earlier 0.5 s this would be 1.4 s, yet the bomb needs a whole second anew. Unlike
    // an object, a bomb tells of its stop before its cut.
    Run(0.9f);
    EXPECT_FALSE(playerHealth.IsKilled());
    Run(0.2f);
    EXPECT_TRUE(playerHealth.IsKilled());
    EXPECT_EQ(events, "start stop start stop cut ");
}

TEST_F(Cutting, AfterAReviveTheNextBombLeavesItsWholeTimeToFlee) {
    Place(MakeBomb(0.5f));
    Place(MakeBomb(0.6f));
    // The first bomb kills at 0.5 s, which leaves the second only about 0.05 s to go. Restarted,
    // it takes its full 0.6 s again: the player lives at 0.5 s and is dead by 0.7 s.
    Run(0.55f);
    EXPECT_TRUE(playerHealth.IsKilled());
    events.clear();
    playerHealth.AddHealth(1, nullptr);
    system->RestartBombs();
    EXPECT_EQ(events, "stop start ") << "it ticks anew";
    Run(0.5f);
    EXPECT_FALSE(playerHealth.IsKilled());
    Run(0.2f);
    EXPECT_TRUE(playerHealth.IsKilled());
}

TEST_F(Cutting, WhatIsDueInTheSameFrameIsHitBeforeTheSawIsKilled) {
    Place(MakeObject(20));
    Place(MakeBomb(0.5f));
    Run(0.6f);
    // Both fall due at 0.5 s. The hit on the rock comes first; the stop and the cut after it are
    // the bomb's.
    EXPECT_EQ(events, "start start hit stop cut ");
}

TEST_F(Cutting, AStoppedLevelNeitherCutsNorKills) {
    auto lock = updates.LockUpdate();
    Unit& bomb = Place(MakeBomb(0));
    Unit& passing = Place(MakeObject(0));
    Place(MakeObject(0));
    Run(0.5f);
    // It was in reach only while updates were locked, so it has to survive the unlocking.
    Move(passing, 10);
    Run(0.5f);
    EXPECT_EQ(events, "");
    EXPECT_FALSE(playerHealth.IsKilled());
    lock.Lift();
    Run(0.1f);
    EXPECT_TRUE(playerHealth.IsKilled());
    EXPECT_TRUE(bomb.IsDestroyed());
    EXPECT_FALSE(passing.IsDestroyed());
}

TEST_F(Cutting, WhatSomethingElseRemovesIsForgotten) {
    // Destroyed before a single frame has passed, so it never gives a start.
    DestroyUnit(Place(MakeBomb(1)));
    Unit& bomb = Place(MakeBomb(1));
    Unit& rock = Place(MakeObject(25));
    Run(0.2f);
    EXPECT_EQ(saw.CuttingObjects().size(), 2u);
    DestroyUnit(bomb);
    DestroyUnit(rock);
    // The saw lets go of destroyed units at once, before the next frame.
    EXPECT_FALSE(saw.IsCutting());
    Run(2);
    EXPECT_FALSE(playerHealth.IsKilled());
    EXPECT_EQ(events, "start start stop stop ");
}

TEST_F(Cutting, WhatIsCutByTheEndOfAnotherGoesToo) {
    auto& first = MakeObject(0);
    auto& second = MakeObject(0);
    auto& third = MakeObject(0);
    Place(second, 10);
    Place(third, 10);
    listening.push_back(OnUnitPreDestroyed.Subscribe([&](Unit& unit) {
        // Cuts a second object while the first is being destroyed, so the list of what is to go
        // may grow while it is worked through.
        if (&unit == &first.GetUnit()) second.Cut(&player);
    }));
    Place(first);
    Run(0.1f);
    EXPECT_TRUE(second.GetUnit().IsDestroyed());

    // The same, but from the end of an update, when the frame's cutting is over.
    updates.CallInEndOfUpdate([&] { third.Cut(&player); });
    Run(0.1f);
    EXPECT_TRUE(third.GetUnit().IsDestroyed());
}

TEST_F(Cutting, TheAreaGrowsWithTheSawAndComesBackWithItsView) {
    Unit& rock = Place(MakeObject(25), 2);
    Run(0.1f);
    EXPECT_EQ(events, "");
    saw.SetRadiusMultiplier(1.6f);
    Run(0.1f);
    EXPECT_EQ(events, "start ");

    DespawnUnit(player.View());
    // Without a view the area shrinks to nothing, which ends the contact with the rock.
    EXPECT_EQ(saw.AreaDetector()->Radius(), 0);
    EXPECT_FALSE(saw.IsCutting());
    Show(player, 1, true);
    // Back at 1 rather than 1.6, so the rock has to move closer to be met again.
    EXPECT_EQ(saw.AreaDetector()->Radius(), 1);
    Move(rock, 0);
    Run(0.1f);
    EXPECT_EQ(events, "start stop start ");
    EXPECT_THAT(saw.AreaDetector()->InZoneUnits(), ElementsAre(&rock));
}

} // namespace
