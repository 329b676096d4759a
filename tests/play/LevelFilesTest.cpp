/*
 * Checks each level file for problems, for blades or units, and for a goal, which only levels
 * whose names begin with Bonus may lack.
 */
#include "level-content/templates/LevelSummary.h"

#include <gmock/gmock.h>

using testing::IsEmpty;

TEST(LevelFiles, AreInOrderAndHaveWhatALevelNeeds) {
    for (const auto& entry : std::filesystem::directory_iterator("content/levels")) {
        std::vector<std::string> problems;
        const auto level = View::Level::CheckLevel(entry.path(), problems);
        EXPECT_THAT(problems, IsEmpty()) << entry.path();
        // Ends the test, as level is dereferenced below.
        ASSERT_TRUE(level) << entry.path();
        EXPECT_GT(level->blades + level->units, 0) << entry.path();
        EXPECT_TRUE(level->goals > 0 || entry.path().stem().string().starts_with("Bonus")) << entry.path();
    }
}
