/*
 * Takes a timed race from waiting through playing to a win or a loss, with the clock, pauses and
 * updates moved by hand. StartGame rebuilds the wallet, the streaks and the race on one store and
 * writes what the model reports into a single string, so a test can compare both the events and
 * their order. Wins and losses reach the race through the streak manager, and time reaches it
 * through updates, resumes and new starts. Further tests repeat the race with many random seeds,
 * wrong clocks and records that make no sense.
 */
#include "foundation/extensions/DateTimeExtensions.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/update/ManualUpdateManager.h"
#include "meta/race/DaduvivorUvavazEventManager.h"
#include "publisher-sdk/sdk/NuviKitGameConfig.h"
#include "tests/app/FakeGameManager.h"

#include <gmock/gmock.h>

#include <boost/describe/enum_to_string.hpp>
#include <cstring>

namespace Core::Events::DaduvivorUvavaz {
namespace {

// Counts beyond a day and below zero are fine, as in hours(25) and hours(-12).
constexpr TimeSpan hours(int count) { return {0, count, 0, 0}; }

/// A race of a day; the next one comes 12 hours after a win, 4 hours after a loss.
struct RaceTest : testing::Test {
    SavedValues store;
    ManualCurrentDateGetter clock;
    ManualApplicationPauseHandler pauses;
    ManualUpdateManager updates;
    Game::FakeGameManager game;
    NuviKitGameConfig remote;
    Game::StreakSavings streakSavings;
    Game::Savings::PlayerCurrencySavings walletSavings;
    std::optional<Items::PlayerCurrencyStorage> wallet;
    std::optional<Game::StreakManager> streaks;
    std::optional<DaduvivorUvavazEventManager> race;
    // Events in the order they came, each ending in "; ". StartGame adds to it, Join clears it.
    std::string told;
    // Times in the expected texts are hours from here. The summer time case moves it.
    DateTime start{2026, 6, 1, 10, 0, 0, DateTime::Kind::Local};

    RaceTest() {
        CustomPlayerPrefs::SetStore(&store);
        // Exactly the level from which the race is available; 13 keeps it locked.
        game.levelNumber = 14;
        // The upper end of the winners' range is not reached: 3 to 4 gives 3 winners for every
        // seed tried below. The waits are 12 and 4 hours, the race 24.
        remote.daduvivor_uvavaz =
            R"({"isEnabled":true,"availableOnLevel":14,"bankRewardAmount":1000,
                "winPlayersRange":{"minValue":3,"maxValue":4},"rechargeAfterWonSeconds":43200,
                "rechargeAfterLoseSeconds":14400,"eventDurationSeconds":86400})";
        clock.now = start;
    }
    ~RaceTest() override {
        CustomPlayerPrefs::SetStore(nullptr);
        // One test sets the time zone of the whole process; tzset makes the C library read it
        // again.
        unsetenv("TZ");
        tzset();
    }

    /// What ran until then was killed.
    Model& StartGame() {
        // Goes first because it was built on the wallet and the streaks that are replaced next.
        race.reset();
        streaks.emplace(game, streakSavings, nullptr);
        wallet.emplace(walletSavings);
        race.emplace(Config::Create(remote, game),
                     DaduvivorUvavazEventManager::Services{*wallet, pauses, *streaks, clock, updates});
        Model& model = race->GetModel();
        // Listening starts before Initialize, which may already end a race that ran out or was
        // abandoned while the game was closed.
        model.OnStateChanged.Subscribe([this] { told += GetState() + "; "; }).Detach();
        model.OnProgressChanged
            .Subscribe(
                [this](const auto& step) { told += "step " + std::to_string(step.newProgress) + "; "; })
            .Detach();
        model.OnLose
            .Subscribe([this](LoseType type, const auto& step, DateTime end) {
                // The step is that of the level being played, one more than the levels won: a loss
                // after four wins is in step 5.
                told += std::string("lost by ") + boost::describe::enum_to_string(type, "?") + " in step " +
                        std::to_string(step.newProgress) + ", over at " + HoursFromStart(end) + "; ";
            })
            .Detach();
        model.OnWin
            .Subscribe([this](int prize, int winners) {
                told += "won " + std::to_string(prize) + " of " + std::to_string(winners) + "; ";
            })
            .Detach();
        race->Initialize();
        return model;
    }
    /// Such as "waits until 4".
    std::string GetState() {
        const Model& model = race->GetModel();
        // Indexed by the number of the state, so the order must follow the enum. A state without a
        // date, such as locked, gets no hours.
        constexpr const char* names[] = {"none", "waits until ", "plays until ", "locked"};
        const auto date = model.GetDate();
        return names[int(model.CurrentState())] + (date ? HoursFromStart(*date) : "");
    }
    std::string HoursFromStart(DateTime date) {
        // Rounded to whole hours, so a difference of minutes does not show in the texts.
        return std::to_string(int(std::round((date - start).TotalHours())));
    }
    void Join() {
        StartGame().RequestToJoin();
        told.clear();
    }
    void Win(int levels) {
        while (levels-- > 0) streaks->AddWinStreak();
    }
    void Pass(TimeSpan time) {
        clock.now = clock.now + time;
        updates.Update(0.1f, 0);
    }
    /// The game goes away in a level, and is killed there.
    void LeaveLevel() {
        // The pause marks when the player went away, and the saved streak says that a level was
        // begun and not ended. The caller then moves the clock and starts the game again.
        game.level.OnLevelStarted.Raise();
        pauses.Pause();
        streakSavings.Save({streaks->CurrentWinStreak(), 0, true});
    }
    float Coins() { return wallet->GetAmount("coins"); }
};

TEST_F(RaceTest, EachStateLeadsToTheNextOne) {
    // Each case begins with an empty store at level 14, and its text must match everything told
    // since the last clearing.
    struct Case {
        const char* name;
        std::function<void()> happens;
        const char* expected;
    };
    const Case cases[] = {
        {"the first start", [&] { StartGame(); }, "waits until 0; "},
        {"before its level",
         [&] {
             game.levelNumber = 13;
             StartGame();
             game.levelNumber = 14;
             // Reaching level 14 two hours later opens the race at that moment, not at the time of
             // the start.
             clock.now = start + hours(2);
             game.OnLevelNumberChanged.Raise(Game::LevelSequenceType::General, 14);
         },
         "locked; waits until 2; "},
        {"joined", [&] { StartGame().RequestToJoin(); }, "waits until 0; plays until 24; "},
        {"joined twice",
         [&] {
             Join();
             race->GetModel().RequestToJoin();
         },
         ""},
        {"a level won",
         [&] {
             Join();
             Win(1);
         },
         "step 1; "},
        {"the tenth level won",
         [&] {
             Join();
             Win(9);
             told.clear();
             clock.now = start + hours(5);
             // The tenth win pays and ends the race at hour 5, so the wait lasts until 5 + 12 =
             // 17.
             Win(2); // the eleventh is nothing to the race
         },
         "step 10; won 334 of 3; waits until 17; "},
        {"a level lost",
         [&] {
             Join();
             Win(4);
             told.clear();
             clock.now = start + hours(5);
             streaks->ResetWinStreak();
             // The second loss finds no race and tells nothing. The wait counts from the loss, 5 +
             // 4 = 9, although the race would have run until 24.
             streaks->ResetWinStreak();
         },
         "lost by Fail in step 5, over at 24; waits until 9; "},
        {"out of time",
         [&] {
             Join();
             // One tick before the end nothing may happen; the next tick ends the race, and the
             // hour after it must not report a second loss.
             Pass(hours(24) - TimeSpan(1));
             Pass(TimeSpan(1));
             Pass(hours(1));
         },
         "lost by Timeout in step 1, over at 24; waits until 28; "},
        {"started again in time",
         [&] {
             Join();
             Win(2);
             told.clear();
             clock.now = start + hours(23);
             StartGame();
             Win(1);
         },
         "step 3; "},
        {"started again after a level was abandoned",
         [&] {
             Join();
             Win(2);
             clock.now = start + hours(3);
             LeaveLevel();
             told.clear();
             // The race would be over by now, but the loss is a failed level dated to hour 3, when
             // the player left. The wait until 7 has therefore passed already.
             clock.now = start + hours(30);
             StartGame();
         },
         "lost by Fail in step 3, over at 3; waits until 7; "},
        {"started again too late",
         [&] {
             Join();
             // The loss is dated to the end of the race, so the wait runs from 24 and not from the
             // start at 25.
             clock.now = start + hours(25);
             StartGame();
         },
         "lost by Timeout in step 1, over at 24; waits until 28; "},
        {"started again while it waits",
         [&] {
             Join();
             streaks->ResetWinStreak();
             told.clear();
             clock.now = start + hours(3);
             // Lost at hour 0, so a request at 3 is refused without a word and one at 4 is taken:
             // 4 + 24 = 28.
             StartGame().RequestToJoin();
             clock.now = start + hours(4);
             StartGame().RequestToJoin();
         },
         "plays until 28; "},
        {"switched off during a race",
         [&] {
             Join();
             const std::string kept = std::exchange(remote.daduvivor_uvavaz, R"({"isEnabled":false})");
             StartGame();
             EXPECT_TRUE(race->IsSwitchedOff());
             Win(1);
             // The cases share this record, so it has to be put back for those that follow.
             remote.daduvivor_uvavaz = kept;
         },
         "locked; "},
        {"in the night in which summer time begins",
         [&] {
             // The clock skips an hour that night, so 24 real hours from noon end at 13:00 local
             // time. The zone and the start stay changed afterwards, which is why this case has to
             // remain the last.
             setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
             clock.now = start = DateTime(2026, 3, 28, 12, 0, 0, DateTime::Kind::Local);
             Join();
             clock.now = DateTime(2026, 3, 29, 12, 59, 0, DateTime::Kind::Local);
             // No time is added; this just runs an update at the clock set above.
             Pass(TimeSpan());
             EXPECT_EQ(told, "");
             clock.now = DateTime(2026, 3, 29, 13, 0, 0, DateTime::Kind::Local);
             Pass(TimeSpan());
         },
         "lost by Timeout in step 1, over at 24; waits until 28; "},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        // Removes the last race, or the case would go on from it.
        store.DeleteAll();
        clock.now = start;
        game.levelNumber = 14;
        told.clear();
        one.happens();
        EXPECT_EQ(told, one.expected);
    }
}

TEST_F(RaceTest, PlayersBecomeFewerWithEachStepAndThePrizeIsPaidOnce) {
    for (int seed = 0; seed < 50; ++seed) {
        Random::Shared().Seed(std::uint64_t(seed));
        // Also takes the coins away, so each seed must end with 334 and not with a growing sum.
        store.DeleteAll();
        Join();
        int left = Model::PLAYERS_COUNT;
        const Subscription steps =
            race->GetModel().OnProgressChanged.Subscribe([&](const Model::ChangeProgressData& step) {
                // Compares with the count left by the step before and stores the new one, so the
                // steps have to join without a gap.
                EXPECT_EQ(step.wasPlayersCount, std::exchange(left, step.newPlayersCount));
                EXPECT_LT(step.newPlayersCount, step.wasPlayersCount);
                if (step.newProgress == 1) {
                    EXPECT_GE(left, 100 - 17);
                    EXPECT_LE(left, 100 - 6);
                }
            });
        Win(10);
        EXPECT_EQ(left, 3);
        // A prize of 1000 shared by 3 is rounded up from 333.3.
        EXPECT_EQ(Coins(), 334);
        // A new start finds the race won and must not pay again.
        StartGame();
        EXPECT_EQ(Coins(), 334);
    }
}

TEST_F(RaceTest, AClockThatWasWrongKeepsNobodyWaitingForLong) {
    // Joined in 2100, the race would end decades ahead of the true clock. The new start cuts that
    // down to one full race from now.
    const DateTime now = std::exchange(clock.now, DateTime(2100, 1, 1, 0, 0, 0, DateTime::Kind::Local));
    Join();
    clock.now = now;
    StartGame();
    EXPECT_EQ(GetState(), "plays until 24");
    clock.now = now.AddDays(10'000);
    Join();
    streaks->ResetWinStreak();
    clock.now = now;
    // The saved wait lies some 27 years ahead. It is cut to 12 hours, the longer of the two waits,
    // even though this one followed a loss.
    pauses.Resume();
    EXPECT_EQ(GetState(), "waits until 12");
    QorDateTime::AddTime(hours(12)); // a tester
    EXPECT_TRUE(race->GetModel().CanJoin());
    QorDateTime::AddTime(hours(-12));
    store.DeleteAll();
    Join();
    Win(2);
    // The player left at an hour still to come once the clock is right. The wait counts from now
    // and ends at 4; counted from the leaving it would end at 24.
    clock.now = now + hours(20);
    LeaveLevel();
    clock.now = now;
    StartGame();
    EXPECT_EQ(GetState(), "waits until 4");
}

TEST_F(RaceTest, RecordsThatMakeNoSenseNeitherStopTheGameNorTakeCoins) {
    const std::string sound = remote.daduvivor_uvavaz;
    for (const char* field : {"bankRewardAmount", "minValue", "maxValue", "rechargeAfterWonSeconds",
                              "rechargeAfterLoseSeconds", "eventDurationSeconds"})
        for (const char* number : {"-1", "0", "1000000000"}) {
            remote.daduvivor_uvavaz = sound;
            // Skips the name, its closing quote and the colon; the value then runs up to the next
            // comma or brace. Starting from the sound record each time leaves one field wrong at
            // once.
            const auto value = remote.daduvivor_uvavaz.find(field) + std::strlen(field) + 2;
            remote.daduvivor_uvavaz.replace(value, remote.daduvivor_uvavaz.find_first_of(",}", value) - value,
                                            number);
            StartGame();
            EXPECT_TRUE(race->IsSwitchedOff()) << remote.daduvivor_uvavaz;
        }
    for (const char* cut : {"", "{", "[]"}) {
        remote.daduvivor_uvavaz = cut;
        StartGame();
        EXPECT_TRUE(race->IsSwitchedOff()) << cut;
    }
    remote.daduvivor_uvavaz = sound;
    // An end of play that makes sense, so that the race is also tried as still running while its
    // other fields are nonsense.
    const std::string inTime = std::to_string((start + hours(1)).ToBinary());
    for (const std::string state : {"-1", "0", "1", "2", "3", "1000000000"})
        for (const std::string number : {"-1", "0", "1000000000", "\"x\""})
            for (const std::string& date : {number, inTime}) {
                std::string saved = R"({"currentState":)" + state + R"(,"playUntil":)" + date;
                for (const char* field : {"currentProgress", "leftPlayersCount", "playerWonAmount",
                                          "joinAfter", "closeTime", "currentPlayersCount"})
                    saved += std::string(",\"") + field + "\":" + number;
                // The first text lacks its closing brace and is a broken record; the second is
                // complete but holds bad values.
                for (const std::string& text : {saved, saved + "}"}) {
                    SCOPED_TRACE(text);
                    store.DeleteAll();
                    store.SetString("daduvivor_uvavaz_event", text);
                    StartGame().RequestToJoin();
                    const auto* playing = race->GetModel().TryGet<PlayingState>();
                    // Whatever was saved, the player must end up in a race. TryGet gives null in
                    // any other state, so the test stops here before the pointer is used.
                    ASSERT_TRUE(playing);
                    EXPECT_GE(playing->currentLeftPlayersCount, playing->playersLeftOnEndCount);
                    EXPECT_LE(playing->currentLeftPlayersCount, Model::PLAYERS_COUNT);
                    Win(10);
                    // A saved prize of -1 must not be taken out of the wallet.
                    EXPECT_GE(Coins(), 0);
                }
            }
}

} // namespace
} // namespace Core::Events::DaduvivorUvavaz
