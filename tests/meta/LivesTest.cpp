/*
 * Runs the lives manager, and the controller that charges a life for a lost level, against a
 * clock, pause and update source moved by hand, so that hours of recovery pass at once. StartGame
 * rebuilds both on the same store, as a restart of the game would, and its listeners write gains
 * and losses into one list. Tests set the clock and let an update, a resume or a new start notice
 * the time gone by. The store is registered globally and is taken out again after each test.
 */
#include "foundation/conditions/AlwaysPassedCondition.h"
#include "foundation/conditions/InverseCondition.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/update/ManualUpdateManager.h"
#include "meta/analytics/HealthAnalyticController.h"
#include "meta/analytics/LivesAnalyticController.h"
#include "meta/lives/HasLivesCondition.h"
#include "meta/lives/LivesLoseController.h"
#include "meta/lives/LivesRemoteConfig.h"
#include "tests/app/FakeGameManager.h"
#include "tests/app/ReportsService.h"

#include <gtest/gtest.h>

namespace Core::Lives {
namespace {

using testing::ElementsAre;

constexpr TimeSpan minutes(int count) { return {0, 0, count, 0}; }

/// Five lives; each takes half an hour to come back.
struct LivesTest : testing::Test {
    // Outlives the managers, so a new StartGame finds what the last one saved.
    SavedValues store;
    ManualCurrentDateGetter clock;
    ManualApplicationPauseHandler pauses;
    ManualUpdateManager updates;
    AlwaysPassedConditionCreator canLose;
    Game::FakeGameManager game;
    Config config;
    std::optional<Game::Savings::LivesSavings> savings;
    std::optional<LivesManager> lives;
    std::optional<LivesLoseController> losing;
    // Entries such as "-1 out_of_time". StartGame keeps them; Lose clears them.
    std::vector<std::string> changes;

    LivesTest() {
        CustomPlayerPrefs::SetStore(&store);
        clock.now = DateTime(2026, 6, 1, 12, 0, 0, DateTime::Kind::Local);
        StartGame();
    }
    // The body runs before the members are destroyed, so the global pointer is cleared while the
    // store still exists.
    ~LivesTest() override { CustomPlayerPrefs::SetStore(nullptr); }

    /// What ran until then was killed.
    Model& StartGame() {
        // Taken down in reverse: the loss controller was built on the lives, and both on the
        // savings that are replaced next.
        losing.reset();
        lives.reset();
        savings.emplace();
        lives.emplace(config, *savings, Timing{clock, pauses, updates}, canLose);
        Model& model = lives->GetModel();
        // Listeners go in before Initialize, or lives regained while the game was closed would be
        // missing from the list.
        model.OnLivesAdded
            .Subscribe([this](int amount, LifeChangeType, const std::string& placement) {
                changes.push_back("+" + std::to_string(amount) + " " + placement);
            })
            .Detach();
        model.OnLivesRemoved
            .Subscribe([this](int amount, const std::string& placement) {
                changes.push_back("-" + std::to_string(amount) + " " + placement);
            })
            .Detach();
        losing.emplace(pauses, clock, *savings, game, *lives);
        lives->Initialize();
        losing->Initialize();
        return model;
    }
    // The clock moves first and one update follows, so a long jump has to be settled in a single
    // step.
    void Pass(TimeSpan time) {
        clock.now = clock.now + time;
        updates.Update(0.1f, 0);
    }
    void Lose(int count) {
        while (count-- > 0) lives->RemoveLife("test");
        changes.clear();
    }
    int Lives() { return lives->GetModel().Lives(); }
    int MinutesLeft() { return int(lives->GetModel().LeftRecoveringTime.TotalMinutes()); }
};

TEST_F(LivesTest, ALifeComesBackEveryHalfHour) {
    EXPECT_EQ(Lives(), 5);
    Lose(1);
    Pass(minutes(20));
    // Ten minutes were left; this loss puts the wait back to 30, so the next 29 minutes bring
    // nothing and the 30th brings the fourth life.
    Lose(1);
    EXPECT_EQ(MinutesLeft(), 30) << "a loss starts anew";
    Pass(minutes(29));
    EXPECT_EQ(Lives(), 3);
    Pass(minutes(1));
    EXPECT_EQ(Lives(), 4);
    EXPECT_EQ(MinutesLeft(), 30);
    Pass(minutes(1000));
    EXPECT_EQ(Lives(), 5);
}

TEST_F(LivesTest, LivesComeBackWhileTheGameIsClosedOrAway) {
    Lose(4);
    // No update follows: the new start alone sees the 75 minutes, which make two lives and 15
    // minutes towards the third.
    clock.now = clock.now + minutes(75);
    StartGame();
    EXPECT_THAT(changes, ElementsAre("+1 lives_recovery", "+1 lives_recovery"));
    EXPECT_EQ(MinutesLeft(), 15);
    clock.now = clock.now + minutes(15);
    pauses.Resume();
    EXPECT_EQ(Lives(), 4);
}

TEST_F(LivesTest, AClockThatWasWrongForADayDoesNotHoldThemBack) {
    Lose(5);
    const DateTime now = clock.now;
    // Recovery now began 23 hours ahead of the clock. That is still accepted, so the wait is 23
    // hours plus the usual 30 minutes; a beginning 800 days ahead is dropped and the wait starts
    // afresh.
    clock.now = now - minutes(23 * 60);
    StartGame();
    EXPECT_EQ(MinutesLeft(), 23 * 60 + 30);
    clock.now = now.AddDays(-800);
    pauses.Resume();
    EXPECT_EQ(MinutesLeft(), 30);
    QorDateTime::AddTime(minutes(65)); // a tester
    EXPECT_EQ(Lives(), 2);
    // The shift is static, so it has to be undone or later tests would run 65 minutes ahead.
    QorDateTime::AddTime(minutes(-65));
}

TEST_F(LivesTest, RefillsStopAtTheMaximum) {
    Lose(3);
    Pass(minutes(10));
    lives->AddLives(LifeChangeType::Ads, "ad", 1);
    EXPECT_EQ(MinutesLeft(), 30);
    // Two of five are missing, so a billion becomes 2. The next two calls find nothing missing and
    // report nothing.
    lives->AddLives(LifeChangeType::Ads, "ad", 1'000'000'000);
    lives->AddLives(LifeChangeType::Ads, "ad");
    lives->RefillAllLives(LifeChangeType::Coins, "coins");
    EXPECT_THAT(changes, ElementsAre("+1 ad", "+2 ad"));
    Lose(5);
    lives->RefillAllLives(LifeChangeType::Coins, "coins");
    EXPECT_THAT(changes, ElementsAre("+5 coins"));
}

TEST_F(LivesTest, InfiniteLivesLastAcrossStartsAndPostponeTheNextOne) {
    Lose(5);
    // Two minutes are left to the next life. The two gifts add up to 1200 seconds, during which
    // recovery stands still, and those two minutes run on afterwards.
    Pass(minutes(28));
    HasLivesCondition hasLives(lives->GetModel());
    InverseCondition hasNone(hasLives);
    std::string told;
    hasNone.OnPassed.Subscribe([&](ICondition&) { told += "none "; }).Detach();
    hasNone.OnUnPassed.Subscribe([&](ICondition&) { told += "some "; }).Detach();
    lives->AddInfiniteLivesTime(600, "gift");
    lives->AddInfiniteLivesTime(600, "gift");
    lives->RemoveLife("test");
    EXPECT_TRUE(hasLives.IsPassed());
    EXPECT_EQ(lives->GetModel().LeftInfiniteLivesTime, minutes(20));
    Pass(minutes(19));
    EXPECT_EQ(Lives(), 0);
    Pass(minutes(1));
    EXPECT_TRUE(hasNone.IsPassed());
    Pass(minutes(2));
    EXPECT_EQ(Lives(), 1);
    lives->RemoveLife("test");
    // The first gift, its end, the regained life and its loss make the four words; the second gift
    // changes nothing.
    EXPECT_EQ(told, "some none some none ");

    lives->AddInfiniteLivesTime(600, "gift");
    EXPECT_TRUE(StartGame().IsInfiniteLives());
}

TEST_F(LivesTest, ALostLevelCostsOneHoweverItWasLeft) {
    game.level.OnLevelStarted.Raise();
    // Leaving twice and coming back must not add to the one life that the failure costs, nor may
    // the start after it charge again.
    pauses.Pause();
    pauses.Pause();
    pauses.Resume();
    game.level.OnFailed.Raise(FailType::OutOfTime);
    StartGame();
    EXPECT_THAT(changes, ElementsAre("-1 out_of_time"));

    game.level.OnLevelStarted.Raise();
    pauses.Pause();
    game.level.OnWin.Raise();
    pauses.Pause(); // on the windows after it
    StartGame();
    EXPECT_EQ(Lives(), 4);

    game.level.OnLevelStarted.Raise();
    pauses.Pause();
    // The loss is dated to the pause, not to the new start, so 10 of its 30 minutes are already
    // over.
    clock.now = clock.now + minutes(10);
    changes.clear();
    StartGame(); // killed in the background
    EXPECT_THAT(changes, ElementsAre("-1 exit_game"));
    EXPECT_EQ(Lives(), 3);
    EXPECT_EQ(MinutesLeft(), 20) << "since the player went away";
    StartGame();
    EXPECT_EQ(Lives(), 3);
}

TEST_F(LivesTest, DamagedValuesLeaveLivesToPlayWith) {
    using Game::Remote::LivesRemoteConfig;
    // Each saved text meets each remote one, since a bad maximum and a bad count could also go
    // wrong together.
    for (const char* saved :
         {"", "{\"livesCount\":", "{\"livesCount\":-7,\"lastRecoveryStartTime\":\"noon\",\"exitTime\":\"x\"}",
          "{\"livesCount\":0,\"lastRecoveryStartTime\":\"9223372036854775807\"}",
          "{\"livesCount\":1000000000,\"livesCountOnExit\":-1,\"exitTime\":\"0\"}"})
        for (const char* remote :
             {"", "[", "{\"maxLivesCount\":-1,\"secondsToRecoverLive\":0,\"refillLivesCoinsCount\":-1}",
              "{\"maxLivesCount\":1000000000,\"secondsToRecoverLive\":1e9,\"addedLivesByAds\":1000000000}"}) {
            store.SetString("lives_savings", saved);
            const auto parsed = LivesRemoteConfig::Parse(remote);
            EXPECT_GE(parsed.refillLivesCoinsCount, 0);
            config = parsed.CreateConfig();
            StartGame();
            // Zero saved lives are allowed, so the check comes after an ad has added some; this
            // also needs the maximum and the ad's amount to stay above zero.
            lives->AddLives(LifeChangeType::Ads, "ad", parsed.addedLivesByAds);
            EXPECT_GT(Lives(), 0) << saved << " with " << remote;
        }
}

TEST_F(LivesTest, WhatComesAndGoesIsReported) {
    ReportsService api;
    ApiService::Initialize(&api);
    const Game::HealthAnalyticController health(lives->GetModel());
    const Game::LivesAnalyticController infinite(lives->GetModel());
    lives->RemoveLife("bomb");
    lives->AddLives(LifeChangeType::Ads, "refill");
    lives->AddInfiniteLivesTime(61, "debug");
    lives->SetLivesCountAndCustomRecoveringTime(5, LifeChangeType::Auto, "", clock.now);
    EXPECT_THAT(api.Reports(), ElementsAre("health_outcome bomb ", "health_income refill ads",
                                           "lives_obtained lives_2 1 0 debug"));
    // The registered pointer must go before the local service does.
    ApiService::Initialize(nullptr);
}

} // namespace
} // namespace Core::Lives
