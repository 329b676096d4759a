/*
 * Checks how the game's setting records are read: damaged ones are replaced by built-in ones,
 * sound ones are kept as text, and the level sequence is turned into its config. The fixture sends
 * Content to a temporary copy that tests may spoil, and counts the errors written to the log. The
 * last three tests read the shipped records without the copy and check that their numbers lie in
 * range.
 */
#include "publisher-sdk/native/GameRecords.h"

#include "app/config/AllLevelsConfig.h"
#include "app/config/LevelSequenceRemoteConfig.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/scene/Content.h"
#include "units/components/PlayerUpgradeConfig.h"

#include <gtest/gtest.h>

using namespace Game;
using Engine::Content, Engine::Json;
namespace fs = std::filesystem;

namespace {

/// A copy of the shipped settings that can be damaged.
class GameRecordsTest : public testing::Test {
protected:
    // Asked for before the constructor's body sends Content elsewhere, so that the destructor can
    // lead it back.
    const fs::path content = Content::File("");
    const fs::path copy = Engine::TemporaryFolder() / "vorta-records";
    const fs::path settings = copy / "config/game_settings";
    // Declared before the subscription, whose listener adds to it: 1 for an error, 0 for other
    // levels of the log.
    int errors = 0;
    Engine::Subscription log = Engine::Log::OnWritten().Subscribe(
        [this](Engine::LogLevel level, const std::string&) { errors += level == Engine::LogLevel::Error; });

    GameRecordsTest() {
        // A run that was broken off may have left its damaged copy behind.
        fs::remove_all(copy);
        fs::create_directories(settings);
        fs::copy(content / "config/game_settings", settings);
        // Comes last, so that Content never points to a half-made copy.
        Content::SetFolder(copy);
    }
    ~GameRecordsTest() override {
        // Content goes back first, and only then is the folder deleted.
        Content::SetFolder(content);
        fs::remove_all(copy);
    }

    // Dereferences the result unchecked, so the record must be there.
    std::string Read(const std::string& key) { return *Engine::ReadFile(settings / (key + ".json")); }
    void Write(const std::string& key, std::string_view text) {
        Engine::WriteFile(settings / (key + ".json"), text);
    }
};

/// What the game can't start without.
void ExpectPlayable(const NuviKitGameConfig& config, const std::string& what) {
    std::vector<RewardCoinsByDifficulty> coins;
    const GeneratorConfig sequence =
        LevelRemoteUtilities::CreateGeneratorConfig(config.levels_general_sequence, coins);
    // An assertion that fails leaves only this function, not the calling test, and it guards the
    // [0] below.
    ASSERT_FALSE(sequence.levelSequence.empty()) << what;
    EXPECT_FALSE(sequence.levelSequence[0].levelKey.key.empty()) << what;
    EXPECT_GT(sequence.levelSequence[0].time, 0) << what;
    std::string fault;
    EXPECT_TRUE(Engine::ParseJson(config.revives_remote_config, fault).contains("timerReviveInfo")) << what;
    EXPECT_GT(config.open_menu_level_number, 0) << what;
}

TEST_F(GameRecordsTest, AnyDamagedRecordStillStartsTheGame) {
    const NuviKitGameConfig whole = LoadShippedGameConfig();
    EXPECT_EQ(errors, 0);
    ExpectPlayable(whole, "whole");
    // Without a least number of records the loop below could pass by checking nothing.
    ASSERT_GE(GetBuiltInRecords().size(), 8u);

    for (const auto& [key, builtIn] : GetBuiltInRecords()) {
        const std::string sound = Read(key);
        // No text, half a record, and then sound JSON of the wrong kind: a list, a number, null
        // and a string that merely contains braces.
        for (const std::string& damaged :
             {std::string(), sound.substr(0, sound.size() / 2), std::string("[]"), std::string("7"),
              std::string("null"), std::string("\"{}\"")}) {
            Write(key, damaged);
            // Reset for each damage, since exactly one error is expected for the one bad record.
            errors = 0;
            ExpectPlayable(LoadShippedGameConfig(), key + ": " + damaged);
            EXPECT_EQ(errors, 1) << key << ": " << damaged;
        }
        // For a missing file only the fallback is checked, not the number of errors.
        fs::remove(settings / (key + ".json"));
        ExpectPlayable(LoadShippedGameConfig(), key + " missing");
        // Mended before the next record's turn, so that one fault at a time is tested.
        Write(key, sound);
    }
}

TEST_F(GameRecordsTest, TellsOfAMisspeltFieldAndKeepsTheRest) {
    const std::string key = "revives_remote_config";
    // "coinsPirce" is no known field: it costs one error, but the text stays in use unchanged.
    const std::string text = R"({"timerReviveInfo": {"coinsPirce": 60}, "bombReviveInfo": {}})";
    Write(key, text);
    EXPECT_EQ(LoadShippedGameConfig().revives_remote_config, text);
    EXPECT_EQ(errors, 1);
}

TEST_F(GameRecordsTest, ReplacesARecordWholeThatLacksOrConfusesSomething) {
    const std::string builtIn = GetBuiltInRecords().at("levels_general_sequence");
    // From no levels at all to one bad entry beside a good one: a single fault replaces the whole
    // record, and no part of it is kept. The last case fails because a key in this list must be a
    // plain string.
    for (const char* faulty :
         {R"({})", R"({"levels":[]})", R"({"levels":[{"timer":5}]})", R"({"levels":{"levelKey":"Meadow1"}})",
          R"({"levels":[{"levelKey":"Meadow1","timer":"long"}]})",
          R"({"levels":[{"levelKey":"Meadow1"},{"levelKey":{"key":"Meadow1"}}]})"})
        EXPECT_EQ(GetSoundRecord("levels_general_sequence", faulty), builtIn) << faulty;

    // One level with a key is enough, and the unknown field isNewer doesn't make the record
    // faulty.
    const std::string least = R"({"levels":[{"levelKey":"Meadow1"}],"isNewer":true})";
    EXPECT_EQ(GetSoundRecord("levels_general_sequence", least), least) << "the rest may be absent";
    // It lacks timerReviveInfo, so the built-in record takes its place.
    EXPECT_EQ(GetSoundRecord("revives_remote_config", R"({"bombReviveInfo":{}})"),
              GetBuiltInRecords().at("revives_remote_config"));
    // There is no built-in record of that name to fall back on, so even text that isn't JSON
    // passes through.
    EXPECT_EQ(GetSoundRecord("unknown", "?"), "?");
}

TEST_F(GameRecordsTest, ReadsTheSequence) {
    // Starts with one entry, to show that the function empties the list when the record has no
    // rewards.
    std::vector<RewardCoinsByDifficulty> coins{{}};
    const GeneratorConfig least = LevelRemoteUtilities::CreateGeneratorConfig(
        R"({"levels":[{"levelKey":"A","difficultyType":5}]})", coins);
    // The number 5 in the record is Easy; fields that are absent take their defaults.
    EXPECT_EQ(least.levelSequence.at(0).difficulty, DifficultyType::Easy);
    EXPECT_EQ(least.levelSequence[0].randomLevelRemoteInfo, RandomLevelRemoteInfo());
    EXPECT_TRUE(least.randomLevelsDifficulties.empty());
    EXPECT_EQ(least.insertionRandomLevels.everyLevelAfterLastBonus, 0);
    EXPECT_TRUE(coins.empty());

    // Sets each field to something other than its default, so one that isn't read shows up. The
    // numbers map as the checks tell: 35 is SuperHard, 20 Hard, 100 Bonus, and the random types 1
    // and 4 are RotateByY and MirrorByXZ.
    const GeneratorConfig full = LevelRemoteUtilities::CreateGeneratorConfig(
        R"({"levels":[{"levelKey":"A","difficultyType":35,"timer":75.5,"isBombsEnabled":true,
                       "randomLevelRemoteInfo":{"isDisabledInRandom":true,"overrideTimer":60,
                                                "availableRandomTypes":[1,4],"availableRotateYAngles":[90]}}],
            "randomSequences":[5,100],
            "insertionRandomLevelsRemoteConfig":{"everyLevelAfterLastBonus":10,
                                                 "levelInfos":[{"levelKey":{"key":"B"},"timer":30}]},
            "coinsRewardByDifficulty":[{"difficulty":20,"amount":25}]})",
        coins);
    const GeneratorLevelData& level = full.levelSequence.at(0);
    EXPECT_EQ(level.difficulty, DifficultyType::SuperHard);
    EXPECT_EQ(level.time, 75.5f);
    EXPECT_TRUE(level.isBombsEnabled);
    EXPECT_EQ(
        level.randomLevelRemoteInfo,
        (RandomLevelRemoteInfo{true, 60, {RandomLevelType::RotateByY, RandomLevelType::MirrorByXZ}, {90}}));
    EXPECT_EQ(full.randomLevelsDifficulties, (std::vector{DifficultyType::Easy, DifficultyType::Bonus}));
    EXPECT_EQ(full.insertionRandomLevels.everyLevelAfterLastBonus, 10);
    // Here the key was written as an object with "key" inside, unlike the plain string in the main
    // list.
    EXPECT_EQ(full.insertionRandomLevels.levelDatas.at(0).levelKey.key, "B");
    EXPECT_EQ(coins, (std::vector<RewardCoinsByDifficulty>{{DifficultyType::Hard, 25}}));
}

TEST_F(GameRecordsTest, LeavesOutLevelsThatDoNotExistOrCantBeRead) {
    fs::create_directories(copy / "levels");
    // An empty object is enough for a level to count as readable, while the text file is passed
    // over for its ending.
    for (const char* file : {"Meadow1.json", "Pond1.json", "notes.txt"})
        Engine::WriteFile(copy / "levels" / file, "{}");
    // Breaks off in the middle of a list, so it can't be parsed and its key must not appear.
    Engine::WriteFile(copy / "levels/Torn1.json", R"({"playerPosition": [0, )");
    const VortaConfigs::AllLevelsConfig levels;
    EXPECT_EQ(levels.GetLevelKeys(), (std::set<std::string>{"Meadow1", "Pond1"}));

    std::vector<RewardCoinsByDifficulty> coins;
    const auto getKeys = [&](const char* json) {
        std::vector<std::string> keys;
        for (const auto& level : levels.CreateGeneratorConfig(json, coins).levelSequence)
            keys.push_back(level.levelKey.key);
        return keys;
    };
    // Seven entries go in and two come out, in the order of the record and not of the alphabet.
    // The one with "../levels/" is left out although its path would lead to an existing file: keys
    // are matched as names.
    EXPECT_EQ(getKeys(R"({"levels":[{"levelKey":"Gone"},{"levelKey":"Pond1"},{"levelKey":"../levels/Meadow1"},
                                    {"levelKey":"notes"},{"levelKey":"Torn1"},{},{"levelKey":"Meadow1"}]})"),
              (std::vector<std::string>{"Pond1", "Meadow1"}));
    // With no entry left the result must still hold levels, or there would be nothing to play.
    EXPECT_FALSE(getKeys(R"({"levels":[{"levelKey":"OfNextYear1"}]})").empty())
        << "the built-in ones instead";
}

/// The shipped numbers make sense.
TEST(ShippedRecordsTest, AreInTheirRanges) {
    const NuviKitGameConfig config = LoadShippedGameConfig();
    std::vector<RewardCoinsByDifficulty> coins;
    const GeneratorConfig sequence =
        LevelRemoteUtilities::CreateGeneratorConfig(config.levels_general_sequence, coins);
    // Besides 20 to 180 seconds, -1 is the one value let through.
    const auto isTime = [](float seconds) { return seconds == -1 || (seconds >= 20 && seconds <= 180); };
    // A copy, so that the inserted levels can be added for the checks while the sequence stays as
    // it was read.
    std::vector<GeneratorLevelData> levels = sequence.levelSequence;
    const auto& insertions = sequence.insertionRandomLevels;
    levels.insert(levels.end(), insertions.levelDatas.begin(), insertions.levelDatas.end());
    for (const GeneratorLevelData& level : levels) {
        EXPECT_TRUE(isTime(level.time)) << level.levelKey.key;
        EXPECT_TRUE(isTime(level.randomLevelRemoteInfo.overrideTimer)) << level.levelKey.key;
        // Reads as "if it is a bonus level, it has a time", so the -1 allowed above isn't enough
        // there.
        EXPECT_TRUE(level.difficulty != DifficultyType::Bonus || level.time > 0) << level.levelKey.key;
    }
    for (DifficultyType difficulty : sequence.randomLevelsDifficulties)
        EXPECT_TRUE(std::ranges::any_of(sequence.levelSequence, [&](const GeneratorLevelData& level) {
            // A difficulty named for random levels needs at least one authored level that may be
            // used for them, or the choice would have nothing to take.
            return level.difficulty == difficulty && !level.randomLevelRemoteInfo.isDisabledInRandom;
        })) << int(difficulty);
    EXPECT_GE(insertions.everyLevelAfterLastBonus, 0);
    EXPECT_LE(insertions.everyLevelAfterLastBonus, 50);
    for (const RewardCoinsByDifficulty& reward : coins)
        EXPECT_TRUE(reward.amount >= 0 && reward.amount <= 10000);
}

TEST(ShippedRecordsTest, MakeTheSawBetterLevelByLevel) {
    const auto table =
        Core::Units::PlayerUpgradeConfig::Load(LoadShippedGameConfig().player_upgrades_config, "");
    // An empty fault means that the table was found sound; the rows are looked at only then.
    ASSERT_EQ(table->FindFault(), "");
    // The least radius for the first row; after that each row is held against the one before it,
    // and an equal radius is allowed.
    double radiusBefore = 0.5;
    for (const auto& row : table->configs) {
        EXPECT_TRUE(row.moveSpeed >= 1 && row.moveSpeed <= 15) << row.moveSpeed;
        EXPECT_TRUE(row.cutRadius >= radiusBefore && row.cutRadius <= 8) << row.cutRadius;
        EXPECT_GE(row.damageDelay, 0.05);
        // The two lists belong together by position, so their lengths must match.
        const auto& [kinds, factors] = row.speedCoefficientsOnSlowDown;
        EXPECT_EQ(kinds.size(), factors.size()) << "nothing would slow the saw down";
        // A factor of 1 leaves the speed as it is, and 0 is refused because it would stop the saw.
        for (float factor : factors) EXPECT_TRUE(factor > 0 && factor <= 1) << factor;
        radiusBefore = row.cutRadius;
    }
}

TEST(ShippedRecordsTest, AskForSoundPrices) {
    const NuviKitGameConfig config = LoadShippedGameConfig();
    std::string fault;
    // Flattening turns nested fields into one level with paths as names, such as "/maxLivesCount",
    // so the loop reaches each number however deep it lies.
    const Json revives = Engine::ParseJson(config.revives_remote_config, fault).flatten();
    const Json lives = Engine::ParseJson(config.lives_remote_config, fault).flatten();
    for (const Json* record : {&revives, &lives})
        for (const auto& [name, value] : record->items()) {
            // The path ends with the field's own name, so the lower limit of 10 applies to the
            // daily counts wherever they are nested.
            const int most = name.ends_with("PerDay") ? 10 : 10000;
            EXPECT_TRUE(value >= 0 && value <= most) << name << ": " << value;
        }
    // Stricter than the loop, which lets 0 through: there must be a life to play with and a time
    // to wait for it.
    EXPECT_GE(lives["/maxLivesCount"], 1);
    EXPECT_GE(lives["/secondsToRecoverLive"], 1);
}

} // namespace
