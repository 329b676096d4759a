/*
 * Checks two ways into the level sequence: rows pasted from a spreadsheet, and JSON. The sheet
 * test parses tab-separated text into level records and hands them to the config, then tries rows
 * that must be refused. The JSON test reads the built-in record, writes it, reads the result again
 * and expects the same text.
 */
#include "app/config/LevelsSequenceConfig.h"

#include "engine/data/Json.h"
#include "publisher-sdk/native/GameRecords.h"

#include <gtest/gtest.h>

using namespace Game;
using RandomLevelType::RotateByY;

namespace {

const auto Parse = LevelFromSheetToSequenceParser::ProcessParse;

TEST(LevelsSequenceConfigTest, ReadsASpreadsheet) {
    // In the first row the spaces around the name go, "60,5" is read as 60.5, and of "90, 180, 90,
    // ?" only 90 and 180 remain: the repeated angle and the question mark are dropped.
    const auto levels = Parse("1\t Meadow1 \t\t75\t60,5\tTRUE\t\tSuper Hard\ty, 90, 180, 90, ?\r\n"
                              "2\tPond1\t\t\t\t\t\tEasy\t\r\n"
                              "3\tBonus1\t\t30\t20\tfalse\t\tBonus\tx, -----\r\n\r\n");
    ASSERT_TRUE(levels);
    ASSERT_EQ(levels->size(), 3u);
    const LevelInfo &meadow = levels->at(0), &pond = levels->at(1), &bonus = levels->at(2);
    EXPECT_EQ(meadow.levelKey.key, "Meadow1");
    EXPECT_EQ(meadow.timer, 75);
    EXPECT_TRUE(meadow.isBombsEnabled);
    EXPECT_EQ(meadow.difficultyType, DifficultyType::SuperHard);
    EXPECT_EQ(meadow.randomLevelRemoteInfo, (RandomLevelRemoteInfo{false, 60.5f, {RotateByY}, {90, 180}}));
    // An empty timer cell gives -1, so it can be told from a timer of 0.
    EXPECT_EQ(pond.timer, -1);
    EXPECT_EQ(pond.randomLevelRemoteInfo, RandomLevelRemoteInfo());
    // The dashes switch the level off for random use, and the 20 and the x of that row are not
    // kept.
    EXPECT_EQ(bonus.randomLevelRemoteInfo, (RandomLevelRemoteInfo{.isDisabledInRandom = true}));

    LevelsSequenceConfig config;
    config.insertionRandomLevelsRemoteConfig = {5, {}};
    // Only the level list is replaced; the 5 that was set before stays.
    config.ApplyInsertRandomLevelsFromSheet(*levels);
    EXPECT_EQ(config.insertionRandomLevelsRemoteConfig.everyLevelAfterLastBonus, 5);
    EXPECT_EQ(config.insertionRandomLevelsRemoteConfig.levelInfos.size(), 3u);

    // One fault in each row: the last tab is missing, which leaves eight cells for nine; the
    // difficulty is unknown; the timer is no number.
    EXPECT_FALSE(Parse("1\tMeadow1\t\t75\t60\tTRUE\t\tEasy"));
    EXPECT_FALSE(Parse("1\tMeadow1\t\t75\t60\tTRUE\t\tVery Hard\t"));
    EXPECT_FALSE(Parse("1\tMeadow1\t\tlong\t60\tTRUE\t\tEasy\t"));
}

TEST(LevelsSequenceConfigTest, WritesWhatItHasRead) {
    const std::string& shipped = GetBuiltInRecords().at("levels_general_sequence");
    LevelsSequenceConfig config;
    EXPECT_EQ(config.GetTextValue(), "{}");
    config.CreateObject(shipped);
    const std::string written = config.GetTextValue();
    // Broken JSON must leave the earlier content as it was.
    config.CreateObject("{\"levels\":");
    EXPECT_EQ(config.GetTextValue(), written);
    // Emptied first, so the text compared next can come only from what was written.
    config = {};
    config.CreateObject(written);
    EXPECT_EQ(config.GetTextValue(), written);

    std::string fault;
    const auto json = Engine::ParseJson(written, fault), expected = Engine::ParseJson(shipped, fault);
    EXPECT_EQ(json["levels"].size(), expected["levels"].size());
    EXPECT_EQ(json["levels"][2]["levelKey"], expected["levels"][2]["levelKey"]);
    EXPECT_EQ(json["insertionRandomLevelsRemoteConfig"]["levelInfos"][0]["levelKey"],
              expected["insertionRandomLevelsRemoteConfig"]["levelInfos"][0]["levelKey"]);
    EXPECT_EQ(json["coinsRewardByDifficulty"], expected["coinsRewardByDifficulty"]);
}

} // namespace
