/*
 * Checks a random trigger that fires once within each interval of counts, at a count chosen by
 * chance. Counts are fed in singly or in bulk, and the result is how many times it fired. Progress
 * goes out and comes back through a pair of callbacks, and has a text form of its own.
 */
#include "dormant/types/IntervalRandom.h"

#include "engine/core/Random.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

TEST(IntervalRandom, FiresOnceInEveryInterval) {
    IntervalRandom random({.maxCountForExecute = 10});
    for (int interval = 0; interval < 50; ++interval) {
        int executions = 0;
        for (int count = 0; count < 10; ++count) executions += random.AddCount(1);
        EXPECT_EQ(executions, 1);
        EXPECT_EQ(random.CurrentCount(), 0);
    }
}

TEST(IntervalRandom, FollowsTheChancesOfItsCounts) {
    const IntervalRandom never({10, {{1, 9, 0}}}), always({10, {{1, 9, 1}}});
    for (int count = 1; count < 10; ++count) {
        // A chance of 0 for the counts 1 to 9 leaves the interval's last count, which fires
        // regardless so that no interval passes without an execution.
        EXPECT_FALSE(never.IsExecuted(count));
        EXPECT_TRUE(always.IsExecuted(count));
    }
    EXPECT_TRUE(never.IsExecuted(10));
}

TEST(IntervalRandom, TakesManyCountsAtOnceAndKeepsItsProgress) {
    IntervalRandomSaveData saved;
    IntervalRandom random({.maxCountForExecute = 10},
                          {.save = [&](auto data) { saved = data; }, .getSaveData = [&] { return saved; }});
    EXPECT_EQ(random.AddCount(20), 2);
    // The saved state stands at the end of the second interval, 10. The next count begins a new
    // one and stores 1, not 11.
    EXPECT_EQ(saved.GetSaveStringData(), "True:10");
    random.AddCount(1);
    EXPECT_EQ(saved.currentCount, 1);
}

TEST(IntervalRandom, RefusesAnIntervalThatNeverEnds) {
    IntervalRandom random({.maxCountForExecute = 0});
    // With a length of 0 no count could ever complete an interval, so nothing fires and the call
    // must still return.
    EXPECT_EQ(random.AddCount(3), 0);
}

TEST(IntervalRandom, ReadsItsSavedText) {
    EXPECT_EQ(IntervalRandomSaveData::FromText("True:3"), (IntervalRandomSaveData{3, true}));
    EXPECT_EQ(IntervalRandomSaveData::FromText(""), IntervalRandomSaveData{});
    for (const char* damaged : {"True", "3", "False:", "False:3x"})
        EXPECT_FALSE(IntervalRandomSaveData::FromText(damaged));
}

} // namespace
