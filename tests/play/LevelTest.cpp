/*
 * Starts the game, and the bot that finds winning touches for it, and judges them by what they
 * leave: the event log, the reports to services, the profile, the exit code and what was said.
 * Each Playthrough has its folder, so runs of the same one can go on from each other's profile,
 * while a new one begins without any. Some runs are killed midway, to see that the profile
 * survives it and that the next start isn't held up.
 */
#include "tests/play/Playthrough.h"

#include <gmock/gmock.h>

#include <future>
#include <random>
#include <regex>
#include <thread>

using testing::ContainsRegex, testing::EndsWith, testing::HasSubstr, testing::StartsWith;

namespace {

/// The names of the events, each once for any number in a row.
std::string Story(const std::string& events) {
    std::istringstream lines(events);
    std::string story, last;
    for (std::string line; std::getline(lines, line);) {
        const std::size_t start = line.find("\"event\":\"") + 9;
        const std::string name = line.substr(start, line.find('"', start) - start);
        // Each name is followed by a space, the last one too: a, a, b gives "a b ", which patterns
        // with EndsWith must allow for.
        if (name != last) story += name + " ";
        last = name;
    }
    return story;
}

/// What was reported of levels, with their numbers.
std::string LevelReports(const std::string& services) {
    // The delimiter re is needed because the pattern contains a parenthesis followed by a quote,
    // which would end a plain raw string.
    static const std::regex report(R"re("call":"(trackLevel\w+)","level":(\d+))re");
    std::string reports;
    for (std::sregex_iterator found(services.begin(), services.end(), report), end; found != end; ++found)
        reports += (reports.empty() ? "" : ", ") + (*found)[1].str() + ' ' + (*found)[2].str();
    return reports;
}

std::string PlayFirstLevel(const std::string& touches, int seconds, std::string* reports = nullptr) {
    // A new folder on each call, so no run sees the profile of another.
    Playthrough run;
    std::ofstream(run.Path("touches")) << touches;
    EXPECT_EQ(run.Start("--offscreen --seed 1 --level 1 --profile " + run.Path("profile") + " --touch " +
                        run.Path("touches") + " --events " + run.Path("events") + " --quit-after " +
                        std::to_string(seconds)),
              0)
        << run.said;
    if (reports) *reports = run.Read("profile/services.jsonl");
    return run.Read("events");
}

TEST(Level, LeadsToTheNextOneWhenItIsWon) {
    Playthrough bot;
    ASSERT_EQ(bot.Start("--from 1 --to 1 --seeds 1 --touches " + bot.folder.string(), "level-bot"), 0)
        << bot.said;
    const std::string touches = bot.Read("1-1.touches");
    std::string reports, again;
    const std::string events = PlayFirstLevel(touches, 60, &reports);
    EXPECT_THAT(Story(events),
                ContainsRegex(
                    "level_started first_input .*goal_progress .*player_level .*level_won .*level_started"));
    EXPECT_THAT(events, HasSubstr(R"("event":"level_started","key":"flowers_1")"));
    EXPECT_THAT(LevelReports(reports),
                StartsWith("trackLevelStarted 1, trackLevelCompleted 1, trackLevelStarted 2"));
    // The whole log is compared, so what it records must depend on nothing but the touches and the
    // seed.
    EXPECT_EQ(PlayFirstLevel(touches, 60, &again), events) << "the same touches give the same game";
    EXPECT_EQ(again, reports);
}

void Rest(int milliseconds) { std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds)); }

/// The bonus level, which is won by itself after half a minute of the game's time. "Next" leads to the menu.
constexpr char Start[] = " --level 5", Menu[] = "\"window\":\"HomeWindow\"";
// Reads the file anew on each call, so it can be polled while the game writes.
bool HasNoted(const Playthrough& run, const std::string& file, const std::string& text) {
    return run.Read(file).find(text) != std::string::npos;
}

TEST(Level, LeadsToTheMenuFromWhichTheGameGoesOn) {
    Playthrough bot;
    ASSERT_EQ(bot.Start("--from 4 --to 4 --seeds 1 --touches " + bot.folder.string(), "level-bot"), 0)
        << bot.said;
    const std::string always = "--offscreen --seed 1 --profile " + bot.Path("profile") + " --events ";
    bot.BeginTaught();
    bot.Start(always + bot.Path("won") + " --level 4 --touch " + bot.Path("4-1.touches") +
              " --quit-after 90");
    EXPECT_THAT(Story(bot.Read("won")), EndsWith("level_won window_shown window_hidden window_shown "));
    EXPECT_TRUE(HasNoted(bot, "won", Menu));

    std::ofstream(bot.Path("play"))
        << "5 down 0.5 0.77\n5.1 up 0.5 0.77\n6 down 0.5 0.685\n6.1 up 0.5 0.685\n";
    // Without --level the game goes on from the profile that the first run left, and two taps lead
    // from the menu into the next level.
    bot.Start(always + bot.Path("again") + " --touch " + bot.Path("play") + " --quit-after 8");
    EXPECT_THAT(bot.Read("again"), HasSubstr(R"("event":"level_started","key":"bonus_1")"));
}

TEST(Level, IsTriedAgainWhenItsTimeIsUp) {
    // The offer to go on is declined; "Try again" follows.
    const std::string taps =
        "95 down 0.911 0.065\n95.1 up 0.911 0.065\n97.5 down 0.5 0.708\n97.6 up 0.5 0.708\n";
    // The finger lifts at 6 s and leaves the level unfinished, so that the time runs out before
    // the tap at 95 s.
    EXPECT_THAT(Story(PlayFirstLevel("1 down 0.5 0.7\n1.1 move 0.5 0.62\n6 up 0.5 0.62\n" + taps, 115)),
                ContainsRegex("level_started .*first_input .*goal_progress .*level_lost .*level_started "));
}

TEST(Level, IsReportedOnceWhereverThePlayerLeaves) {
    Playthrough run;
    const std::string always = "--offscreen --profile " + run.Path("profile");
    run.BeginTaught();
    std::ofstream(run.Path("touches")) << "1 down 0.5 0.7\n1.1 move 0.5 0.6\n";
    // The bonus level is won by itself, so that the second run ends on the win.
    const std::pair<std::string, std::string> runs[]{
        {" --level 1 --quit-after 1", "trackLevelStarted 1"},
        {" --level 5 --quit-after 32 --touch " + run.Path("touches"),
         "trackLevelFailed 1, trackLevelStarted 5, trackLevelCompleted 5"},
        {" --level 1 --quit-after 1", "trackLevelStarted 1"}};
    // The profile carries over from run to run. The second one first reports level 1 as failed,
    // because the first run left it unfinished; the third reports no failure, since level 5 was
    // won.
    for (const auto& [switches, reports] : runs) {
        // Otherwise the reports of the earlier runs would be compared again.
        std::filesystem::remove(run.Path("profile/services.jsonl"));
        ASSERT_EQ(run.Start(always + switches), 0) << run.said;
        EXPECT_EQ(LevelReports(run.Read("profile/services.jsonl")), reports);
    }
}

/// Kills the game some time after an event, and starts it again: a win counts wholly or not at all.
void KillAndStartAgain(const std::string& event, int milliseconds) {
    Playthrough run;
    const std::string always = "--offscreen --profile " + run.Path("profile");
    run.BeginTaught("profile", 5);
    std::ofstream(run.Path("touches")) << "0.6 down 0.5 0.7\n0.7 move 0.5 0.6\n33 up 0.5 0.6\n"
                                          "33.5 down 0.5 0.82\n33.6 up 0.5 0.82\n";
    run.Start(always + Start + " --quit-after 0.1");
    run.StartAndKill(always + Start + " --touch " + run.Path("touches") + " --events " + run.Path("events"),
                     [&] {
                         // Gives up after 5000 tries of 5 ms, at least 25 s, and lets the game be
                         // killed all the same; the last check tells of it when the menu was
                         // awaited.
                         for (int i = 0; i < 5000 && !HasNoted(run, "events", event); ++i) Rest(5);
                         Rest(milliseconds);
                     });
    ASSERT_EQ(run.Start(always + " --events " + run.Path("again") + " --quit-after 3.5"), 0) << run.said;
    EXPECT_TRUE(HasNoted(run, "again", Menu)) << "from this level on the game opens there";
    // The profile keeps JSON within strings, hence the backslash; the coins lie one string deeper
    // and need three.
    const bool isWon = HasNoted(run, "profile/values.json", R"(currentLevelNumber\":6)");
    // Level and coins must change together: either level 6 is reached and the coins are no longer
    // 100, or both are as before.
    EXPECT_NE(isWon, HasNoted(run, "profile/values.json", R"(coins\\\",\\\"amount\\\":100.0)"))
        << milliseconds << " ms after " << event;
    // Once the menu was noted before the kill, the win must be on disk.
    EXPECT_TRUE(isWon || !HasNoted(run, "events", Menu)) << "the game had gone on";
    EXPECT_TRUE(isWon || event != Menu) << "the event never came";
}

TEST(Program, StartsAgainAfterItWasKilledAndKeepsWhatWasWon) {
    std::mt19937 random(1);
    for (int round = 0; round < 5; ++round) {
        // Futures of std::async wait in their destructor, so a round ends before the next begins
        // and at most ten games run at a time.
        std::vector<std::future<void>> runs;
        for (int i = 0; i < 10; ++i) {
            const std::string event = i < 2 ? "level_won" : i == 2 ? Menu : "";
            // Drawn on this thread from a fixed seed, so the delays are the same on each
            // execution, whichever run goes first.
            runs.push_back(std::async(std::launch::async, KillAndStartAgain, event,
                                      int(random() % (event.empty() ? 1000 : 20))));
        }
    }
}

TEST(Program, KeepsThePlaceOfWhoOnlyLooksAtALevel) {
    Playthrough run;
    run.BeginTaught("profile", 12);
    for (const char* level : {"3", "60"}) {
        const std::string look = " --quit-after 0.5 --level ";
        ASSERT_EQ(run.Start("--offscreen --profile " + run.Path("profile") + look + level), 0) << run.said;
        EXPECT_TRUE(HasNoted(run, "profile/values.json", R"(currentLevelNumber\":12)")) << level;
    }
}

TEST(Program, RunsOnceForEachProfile) {
    Playthrough first, second;
    const std::string switches = "--offscreen --quit-after 0.1 --profile " + first.Path("profile");
    first.StartAndKill("--offscreen --profile " + first.Path("profile") + " --events " + first.Path("events"),
                       [&] {
                           for (int i = 0; i < 2000 && !HasNoted(first, "events", "level_started"); ++i)
                               Rest(5);
                           // The first game is still alive here, since it is killed only after
                           // this callback.
                           EXPECT_EQ(second.Start(switches), 2);
                           EXPECT_EQ(second.said, "The game is already running.\n");
                       });
    EXPECT_EQ(second.Start(switches), 0) << "a killed game is in nobody's way";
}

TEST(Program, TellsThatItCouldntSave) {
    Playthrough run;
    std::ofstream(run.Path("profile")) << "a file where the folder should be";
    EXPECT_EQ(run.Start("--offscreen --quit-after 0.1 --profile " + run.Path("profile")), 1);
    EXPECT_THAT(run.said, HasSubstr("Nothing can be saved"));
}

TEST(Program, TellsThatItsEventsCouldntBeWritten) {
    Playthrough run;
    // Every write to /dev/full fails as if the disk were full.
    EXPECT_EQ(run.Start("--offscreen --level 1 --quit-after 0.1 --events /dev/full --profile " +
                        run.Path("profile")),
              1);
    EXPECT_THAT(run.said, HasSubstr("error: /dev/full: can't be written"));
}

TEST(Program, SpeaksTheLanguageThatWasChosen) {
    Playthrough run;
    // The folder itself serves as the profile, so this is the values file the game finds at its
    // start.
    std::ofstream(run.folder / "values.json") << R"({"NUVIKIT_VORTA_OVERRIDE_SYSTEM_LANGUAGES": "de"})";
    ASSERT_EQ(run.Start("--offscreen --quit-after 0.1 --profile " + run.folder.string()), 0) << run.said;
    EXPECT_THAT(run.said, HasSubstr("German"));
}

} // namespace
