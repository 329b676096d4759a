#include "tests/play/Playthrough.h"

#include <gmock/gmock.h>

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

std::string PlayFirstLevel() {
    Playthrough run;
    std::ofstream(run.Path("touches")) << "1 down 0.5 0.7\n1.1 move 0.5 0.62\n6 up 0.5 0.62\n";
    EXPECT_EQ(run.Start("--offscreen --seed 1 --profile " + run.Path("profile") + " --level 1 --touch " +
                        run.Path("touches") + " --events " + run.Path("events") + " --quit-after 100"),
              0)
        << run.said;
    return run.Read("events");
}

TEST(Level, RunsByItsTouchesAloneAndIsTriedAgainWhenItsTimeIsUp) {
    const std::string events = PlayFirstLevel();
    EXPECT_THAT(Story(events),
                testing::ContainsRegex("level_started .*first_input .*goal_progress .*level_lost "
                                       ".*level_started "));
    EXPECT_EQ(PlayFirstLevel(), events) << "the same touches give the same game";
}

} // namespace
