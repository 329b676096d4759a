#include "level-content/templates/LevelSummary.h"

#include <gmock/gmock.h>

using namespace testing;

TEST(LevelFiles, AreInOrderAndHaveWhatALevelNeeds) {
    for (const auto& entry : std::filesystem::directory_iterator("content/levels")) {
        std::vector<std::string> problems;
        const auto level = View::Level::ReadLevelFile(entry.path(), problems);
        ASSERT_TRUE(level) << entry.path();
        const auto summary = View::Level::Summarize(*level, problems);
        EXPECT_THAT(problems, IsEmpty()) << entry.path();
        EXPECT_GT(summary.blades + summary.units, 0) << entry.path();
        EXPECT_TRUE(summary.goals > 0 || level->key.starts_with("Bonus")) << entry.path();
        EXPECT_TRUE(level->environment.FindWalkableIsland()) << entry.path();
    }
}
