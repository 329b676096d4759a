/*
 * Tests how wins and losses in a row are counted, announced and stored. A fake game manager raises
 * the events of a level, StreakManager listens to them and saves through StreakSavings, and the
 * fixture collects what it announces. Making a second manager over the same store plays the part
 * of restarting the game. The revives left for a day are checked as well, stored under a key for
 * each way of losing.
 */
#include "app/flow/StreakManager.h"

#include "app/flow/LoseWindowSavings.h"
#include "app/level/Level.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/update/ManualUpdateManager.h"
#include "tests/app/FakeGameManager.h"
#include "units/systems/SystemsContainer.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

// Keeps plain messages only; warnings and errors are swallowed, so they can't upset a comparison
// of the lines.
struct NotingLogger final : IQorLogger {
    std::vector<std::string> lines;

private:
    void Log(std::string_view message) override { lines.emplace_back(message); }
    void LogWarning(std::string_view) override {}
    void LogError(std::string_view) override {}
};

class StreakManagerTest : public testing::Test {
protected:
    SavedValues store;
    ManualUpdateManager updates;
    SystemsContainer systems{{}};
    std::unique_ptr<Level> level;
    FakeGameManager game;
    // One savings object serves each manager that Start makes. Tests that write to the store
    // directly depend on its reading the record again for a new manager.
    StreakSavings savings;
    std::shared_ptr<NotingLogger> logger = std::make_shared<NotingLogger>();
    std::unique_ptr<StreakManager> streaks;
    std::vector<std::string> events;
    std::vector<Subscription> subscriptions;

    StreakManagerTest() {
        CustomPlayerPrefs::SetStore(&store);
        Start();
    }
    ~StreakManagerTest() override { CustomPlayerPrefs::SetStore(nullptr); }

    // Replaces the manager as a restart of the game would, while the store and the collected
    // events remain. The subscriptions follow the construction, so anything raised within the
    // constructor isn't collected.
    void Start() {
        streaks = std::make_unique<StreakManager>(game, savings, logger);
        subscriptions.clear();
        subscriptions.push_back(streaks->OnWinStreakUp.Subscribe([this] { events.push_back("win up"); }));
        subscriptions.push_back(
            streaks->OnWinStreakReset.Subscribe([this] { events.push_back("win reset"); }));
        subscriptions.push_back(streaks->OnLoseStreakUp.Subscribe([this] { events.push_back("lose up"); }));
        subscriptions.push_back(
            streaks->OnLoseStreakReset.Subscribe([this] { events.push_back("lose reset"); }));
    }
    void StartLevel(DifficultyType difficulty = DifficultyType::Easy) {
        LevelConfig config;
        config.difficulty = difficulty;
        level = std::make_unique<Level>(std::move(config), updates, systems,
                                        std::vector<std::unique_ptr<ILevelController>>());
        // The game has to point to the new level before the start is announced, as listeners may
        // look at its difficulty. Between the assignment above and this line the pointer still
        // leads to the level just destroyed.
        game.level.level = level.get();
        game.level.OnLevelStarted.Raise();
    }
    std::pair<int, int> Streaks() const {
        return {streaks->CurrentWinStreak(), streaks->CurrentLoseStreak()};
    }
};

TEST_F(StreakManagerTest, CountsWinsAndLosses) {
    StartLevel();
    game.level.CompleteLevel();
    StartLevel();
    // A failure that offers a revive doesn't end the level, so it changes neither streak, and the
    // win that follows makes two.
    game.level.OnFailWithRevive.Raise(FailType::Bomb); // revived
    game.level.CompleteLevel();
    EXPECT_EQ(Streaks(), std::pair(2, 0));
    StartLevel();
    game.level.OnFailed.Raise(FailType::OutOfTime);
    EXPECT_EQ(Streaks(), std::pair(0, 1));
    EXPECT_EQ(events, (std::vector<std::string>{"win up", "lose reset", "win up", "lose reset", "win reset",
                                                "lose up"}));
    EXPECT_EQ(store.GetString("win_streak"),
              R"({"streak":0,"loseStreak":1,"wasLevelStartedAndNotEnded":false})");

    // Leaving the scene ends the listening, so a completion raised afterwards no longer counts as
    // a win or clears the lost streak.
    game.exited.Raise(game.level);
    game.level.CompleteLevel();
    EXPECT_EQ(Streaks(), std::pair(0, 1)) << "the level scene was left";
}

TEST_F(StreakManagerTest, LeavesBonusLevelsOut) {
    StartLevel();
    game.level.CompleteLevel();
    events.clear();
    const std::string stored = store.GetString("win_streak");
    StartLevel(DifficultyType::Bonus);
    game.level.CompleteLevel();
    game.level.OnFailed.Raise(FailType::GoToMenu);
    EXPECT_TRUE(events.empty());
    // Comparing the whole record shows that a bonus level doesn't even set the mark for a started
    // level. Otherwise quitting during one would count as a loss at the next start.
    EXPECT_EQ(store.GetString("win_streak"), stored);
}

TEST_F(StreakManagerTest, CountsAnUnfinishedLevelAsLost) {
    store.SetString("win_streak", R"({"streak":4,"loseStreak":0,"wasLevelStartedAndNotEnded":false})");
    Start();
    // Starting a level stores the mark that it hasn't ended. The next Start finds it, turns the
    // streaks from 4 and 0 into 0 and 1, and clears it, so a further Start changes nothing.
    StartLevel();
    EXPECT_EQ(Streaks(), std::pair(4, 0));
    logger->lines.clear();
    Start();
    EXPECT_EQ(Streaks(), std::pair(0, 1));
    EXPECT_EQ(logger->lines, (std::vector<std::string>{"Reset on start level"}));
    EXPECT_TRUE(events.empty());
    Start();
    EXPECT_EQ(Streaks(), std::pair(0, 1)) << "only once";

    // A record cut off in the middle gives no streak at all; the 4 that can still be seen in it
    // isn't used.
    store.SetString("win_streak", R"({"streak":4,"lose)");
    Start();
    EXPECT_EQ(Streaks(), std::pair(0, 0));
}

TEST_F(StreakManagerTest, KeepsTheRevivesOfADay) {
    LoseWindowSavings revives;
    // A day of -1 means that nothing was stored, since no day of a year has that number.
    EXPECT_EQ(revives.GetAdsReviveInfo("time_lose_type").dayOfTheYear, -1);
    revives.SetAdsReviveInfo("time_lose_type", {357, 2});
    EXPECT_EQ(revives.GetAdsReviveInfo("time_lose_type").adsRevivesLeft, 2);
    EXPECT_EQ(revives.GetAdsReviveInfo("death_lose_type").adsRevivesLeft, 0);
    EXPECT_EQ(store.GetString("ads_revive_info_time_lose_type"),
              R"({"dayOfTheYear":357,"adsRevivesLeft":2})");
}

} // namespace
} // namespace Game
