/*
 * Starts the program several times on one profile and reads from the values it saved how many
 * lives are left.
 */
#include "tests/play/Playthrough.h"

#include <gmock/gmock.h>

#include <regex>

namespace {

/// Starts the game for a few seconds; gives the lives that are left then.
std::string Play(Playthrough& run, const std::string& switches) {
    EXPECT_EQ(run.Start("--offscreen --quit-after 4 --profile " + run.Path("") + " --events " +
                        run.Path("events") + switches),
              0)
        << run.said;
    // Keeps iterators into `values`, which must therefore outlive it. `\W+` skips quotes,
    // backslashes and the colon, so the number is also found in JSON that is nested as a string.
    std::smatch lives;
    const std::string values = run.Read("values.json");
    return std::regex_search(values, lives, std::regex(R"(livesCount\W+(\d+))")) ? lives.str(1) : "none";
}

TEST(Lives, GoWithLevelsThatThePlayerLeftAndComeBackByTheCalendar) {
    Playthrough early, run;
    for (const char* switches : {" --level 4", ""})
        EXPECT_EQ(Play(early, switches), "5") << "there is no menu yet";
    run.BeginTaught("", 7);
    // Each run quits in the middle of level 7, and the next one finds a life less.
    for (const char* lives : {"5", "4", "3", "2", "1"}) EXPECT_EQ(Play(run, " --level 7"), lives);
    EXPECT_EQ(Play(run, ""), "0");
    EXPECT_THAT(run.Read("events"), testing::HasSubstr("LivesRefillWindow"));
    EXPECT_EQ(Play(run, " --date 2026-06-01T13:40"), "3");
    EXPECT_THAT(run.Read("events"), testing::Not(testing::HasSubstr("LivesRefillWindow")));
}

} // namespace
