/*
 * Checks how points, the combo and its time limit depend on each other. Pairs go in through
 * ProcessScore, and each is worth its sum times the combo reached. OnScoreAdded reports one total
 * per batch, and ProcessUpdate lets the combo's time run out.
 */
#include "app/level/ScoreManager.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

TEST(ScoreManager, QuickSuccessionIsWorthMore) {
    ScoreManager score{VortaConfigs::ScoreConfig{2, {{3, 1}}}};
    std::vector<int> batches;
    const Subscription added = score.OnScoreAdded.Subscribe([&](int points) { batches.push_back(points); });

    score.ProcessScore({{5, 5}});
    EXPECT_EQ(score.CurrentCombo(), 1);
    EXPECT_EQ(score.LeftTimeForResetCombo(), 0);

    // The pairs give 2 * 1, 2 * 2 and 2 * 3, so the batch is worth 12 and the total goes from 10
    // to 22.
    const auto results = score.ProcessScore({{1, 1}, {1, 1}, {1, 1}});
    ASSERT_EQ(results.size(), 3u);
    EXPECT_EQ(results[0].addedCombo, 0);
    EXPECT_EQ(results[2].combo, 3);
    EXPECT_EQ(results[2].addedScore, 6);
    EXPECT_EQ(results[2].resultScore, 22);
    EXPECT_EQ(score.LeftComboTimeFactor(), 1);

    score.ProcessScore({{1, 0}});
    EXPECT_EQ(score.CurrentCombo(), 4) << "already its first one raises a combo under way";
    EXPECT_EQ(batches, (std::vector{10, 12, 4}));

    int resets = 0;
    const Subscription reset = score.OnComboReset.Subscribe([&] { ++resets; });
    score.PauseComboUpdate();
    score.ProcessUpdate(5);
    score.ResumeComboUpdate();
    score.ProcessUpdate(0.9f);
    EXPECT_EQ(resets, 0);
    // At this combo the limit is 1 and not 2, so 0.9 + 0.2 passes it; the 5 spent in the pause did
    // not count.
    score.ProcessUpdate(0.2f);
    score.ProcessUpdate(0.2f);
    EXPECT_EQ(resets, 1);
    EXPECT_EQ(score.CurrentCombo(), 1);
}

TEST(ScoreManager, ACombosTimeMayBeNothing) {
    EXPECT_EQ(ScoreManager({.defaultResetTime = 0}).LeftComboTimeFactor(), 0);
}

} // namespace
} // namespace Game
