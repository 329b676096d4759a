#include "tests/play/Playthrough.h"

#include <gmock/gmock.h>

#include <future>
#include <random>
#include <thread>

using namespace testing;

namespace {

/// The names of the events, each once for any number in a row.
std::string Story(const std::string& events) {
    std::istringstream lines(events);
    std::string story, last;
    for (std::string line; std::getline(lines, line);) {
        const std::size_t start = line.find("\"event\":\"") + 9;
        const std::string name = line.substr(start, line.find('"', start) - start);
        if (name != last) story += name + " ";
        last = name;
    }
    return story;
}

std::string PlayFirstLevel(const std::string& touches, int seconds) {
    Playthrough run;
    std::ofstream(run.Path("touches")) << touches;
    EXPECT_EQ(run.Start("--offscreen --seed 1 --profile " + run.Path("profile") + " --touch " +
                        run.Path("touches") + " --events " + run.Path("events") + " --quit-after " +
                        std::to_string(seconds)),
              0)
        << run.said;
    return run.Read("events");
}

TEST(Level, LeadsToTheNextOneWhenItIsWon) {
    Playthrough bot;
    ASSERT_EQ(bot.Start("--from 1 --to 1 --seeds 1 --touches " + bot.folder.string(), "level-bot"), 0)
        << bot.said;
    const std::string touches = bot.Read("1-1.touches");
    const std::string events = PlayFirstLevel(touches, 60);
    EXPECT_THAT(Story(events),
                ContainsRegex(
                    "level_started first_input .*goal_progress .*player_level .*level_won .*level_started"));
    EXPECT_THAT(events, HasSubstr(R"("event":"level_started","key":"flowers_1")"));
    EXPECT_EQ(PlayFirstLevel(touches, 60), events) << "the same touches give the same game";
}

TEST(Level, IsTriedAgainWhenItsTimeIsUp) {
    EXPECT_THAT(Story(PlayFirstLevel("1 down 0.5 0.7\n1.1 move 0.5 0.62\n6 up 0.5 0.62\n", 80)),
                ContainsRegex("level_started .*first_input .*goal_progress .*level_lost .*level_started "));
}

/// The bonus level, which is won by itself after half a minute of the game's time.
constexpr int BonusLevel = 5;
bool IsWon(const Playthrough& run) { return run.Read("events").find("level_won") != std::string::npos; }
void Rest(int milliseconds) { std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds)); }

/// Kills the game, and gives the level that it starts with again, or 0 if it doesn't start.
int KillAndStartAgain(const std::function<void(const Playthrough&)>& wait, bool& wasWon) {
    Playthrough run;
    const std::string always = "--offscreen --profile " + run.Path("profile");
    std::ofstream(run.Path("touches")) << "0.1 down 0.5 0.7\n0.2 move 0.5 0.6\n";
    run.Start(always + " --level " + std::to_string(BonusLevel) + " --quit-after 0.1");
    run.StartAndKill(always + " --touch " + run.Path("touches") + " --events " + run.Path("events"), [&] {
        wait(run);
        wasWon = IsWon(run);
        if (wasWon) Rest(30); // it is being written
    });
    if (run.Start(always + " --events " + run.Path("again") + " --quit-after 0.1") != 0) return 0;
    const std::string events = run.Read("again");
    const std::size_t started = events.find("level_started"), level = events.find("\"level\":", started);
    return level == std::string::npos ? 0 : std::atoi(events.c_str() + level + 8);
}

TEST(Program, StartsAgainAfterItWasKilledAndKeepsWhatWasWon) {
    std::mt19937 random(1);
    std::atomic<int> wonCount = 0;
    const auto killOne = [&](int milliseconds, bool isAfterWin) {
        const auto wait = [=](const Playthrough& run) {
            for (int i = 0; isAfterWin && i < 2000 && !IsWon(run); ++i) Rest(5);
            Rest(milliseconds);
        };
        bool wasWon = false;
        const int level = KillAndStartAgain(wait, wasWon);
        wonCount += wasWon;
        EXPECT_GE(level, wasWon ? BonusLevel + 1 : BonusLevel) << "killed after " << milliseconds << " ms";
    };
    for (int round = 0; round < 5; ++round) {
        std::vector<std::future<void>> runs;
        for (int i = 0; i < 10; ++i) {
            const bool isAfterWin = i < 2;
            const int milliseconds = int(random() % (isAfterWin ? 20 : 1000));
            runs.push_back(std::async(std::launch::async, killOne, milliseconds, isAfterWin));
        }
    }
    EXPECT_GE(wonCount, 10);
}

TEST(Program, SpeaksTheLanguageThatWasChosen) {
    Playthrough run;
    std::ofstream(run.folder / "values.json") << R"({"qor_app_language": 15})";
    ASSERT_EQ(run.Start("--offscreen --quit-after 0.1 --profile " + run.folder.string()), 0) << run.said;
    EXPECT_THAT(run.said, HasSubstr("German"));
}

} // namespace
