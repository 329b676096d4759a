/*
 * Checks conditions that pass and stop passing, the list that joins them and the handler that acts
 * once when its whole set has passed. Switches makes conditions that a test flips by hand; their
 * ownership moves to the list or handler, and the references from Add stay usable because the
 * objects themselves don't move. Hearing writes down events, P for passed and u for the opposite.
 */
#include "dormant/conditions/ConditionsHandler.h"
#include "foundation/conditions/AlwaysPassedCondition.h"
#include "foundation/conditions/ConditionDecorator.h"
#include "foundation/conditions/InvokedCondition.h"
#include "tests/foundation/Hearing.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

/// Conditions set by hand, first held here, then by whoever is tested.
struct Switches {
    Conditions owned;
    InvokedCondition& Add() {
        auto added = std::make_unique<InvokedCondition>();
        InvokedCondition& condition = *added;
        owned.push_back(std::move(added));
        return condition;
    }
};

TEST(ConditionsList, PassesWhileAllPass) {
    Switches switches;
    auto &a = switches.Add(), &b = switches.Add();
    ConditionsList list(std::move(switches.owned));
    Hearing hearing(list);
    a.SetPassed(true);
    EXPECT_EQ(hearing.heard, "");
    b.SetPassed(true);
    // A repeated value is passed on as an event too, hence PP; likewise uu, though the list had
    // already stopped passing.
    b.SetPassed(true);
    a.SetPassed(false);
    b.SetPassed(false);
    EXPECT_EQ(hearing.heard, "PPuu");
    list.Dispose();
    // Repeated values are events, as PP shows, so silence here means that the list has let go of
    // its conditions.
    b.SetPassed(false);
    EXPECT_EQ(hearing.heard, "PPuu");
    EXPECT_TRUE(ConditionsList({}).IsPassed());
}

struct Waiting final : ConditionsHandler {
    using ConditionsHandler::ConditionsHandler;
    int passes = 0;
    void Passed() override { ++passes; }
};

TEST(ConditionsHandler, WaitsForAllAndTellsOnce) {
    Switches switches;
    auto &a = switches.Add(), &b = switches.Add(), &passedAtStart = switches.Add();
    passedAtStart.SetPassed(true);
    Waiting waiting(false, std::move(switches.owned));
    waiting.Start();
    a.SetPassed(true);
    // It had passed before Start, so it is not watched; its change goes unheard but still counts
    // when b is checked.
    passedAtStart.SetPassed(false);
    b.SetPassed(true);
    EXPECT_EQ(waiting.passes, 0);
    passedAtStart.SetPassed(true); // not watched: the next watched one finds it
    EXPECT_EQ(waiting.passes, 0);
    // Setting true again raises an event, and this time the whole set has passed. The event after
    // it adds no second call.
    a.SetPassed(true);
    b.SetPassed(true);
    EXPECT_EQ(waiting.passes, 1);
}

TEST(ConditionsHandler, PassesAtOnceWhenNothingIsMissing) {
    Conditions conditions;
    conditions.push_back(AlwaysPassedConditionCreator().Create());
    Waiting waiting(true, std::move(conditions));
    waiting.Start();
    EXPECT_EQ(waiting.passes, 1);
}

TEST(ConditionsHandler, DisposesItsConditionsWithinTheEventThatPassesThem) {
    Switches switches;
    auto& source = switches.Add();
    Conditions conditions;
    conditions.push_back(std::make_unique<ConditionDecorator>(&source));
    Hearing hearing(*conditions[0]);
    Waiting waiting(true, std::move(conditions));
    waiting.Start();
    source.SetPassed(true);
    // Without the disposal the decorator would pass this on and u would be heard.
    source.SetPassed(false);
    EXPECT_EQ(waiting.passes, 1);
    EXPECT_EQ(hearing.heard, "P");
}

TEST(ConditionsHandler, MayGoAsSoonAsItPasses) {
    struct Leaving final : ConditionsHandler {
        using ConditionsHandler::ConditionsHandler;
        std::unique_ptr<Leaving>* owner = nullptr;
        // Destroys the handler and the condition it owns while that condition's event is still
        // running, so neither may touch its members after this call.
        void Passed() override { owner->reset(); }
    };
    Switches switches;
    InvokedCondition& condition = switches.Add();
    auto leaving = std::make_unique<Leaving>(true, std::move(switches.owned));
    leaving->owner = &leaving;
    leaving->Start();
    condition.SetPassed(true);
    EXPECT_FALSE(leaving);
}

} // namespace
