#pragma once

#include "app/config/GeneratorConfig.h"
#include "app/config/RewardCoinsByDifficulty.h"

#include <string>

namespace Game {

/// A level of the authored sequence, as it is delivered.
struct LevelRemoteConfig {
    std::string levelKey;
    DifficultyType difficultyType = DifficultyType::None;
    float timer = 0; // seconds
    bool isBombsEnabled = false;
    RandomLevelRemoteInfo randomLevelRemoteInfo;

    BOOST_DESCRIBE_CLASS(LevelRemoteConfig, (),
                         (levelKey, difficultyType, timer, isBombsEnabled, randomLevelRemoteInfo), (), ())
};

/// A level of the insertion list: the same, but for the form of its key.
struct LevelInfo {
    LevelKey levelKey;
    DifficultyType difficultyType = DifficultyType::None;
    float timer = 0; // seconds
    bool isBombsEnabled = false;
    RandomLevelRemoteInfo randomLevelRemoteInfo;

    BOOST_DESCRIBE_CLASS(LevelInfo, (),
                         (levelKey, difficultyType, timer, isBombsEnabled, randomLevelRemoteInfo), (), ())
};

struct InsertionRandomLevelsRemoteConfig {
    int everyLevelAfterLastBonus = 0;
    std::vector<LevelInfo> levelInfos;

    GeneratorInsertionRandomLevels CreateGeneratorData() const;

    BOOST_DESCRIBE_CLASS(InsertionRandomLevelsRemoteConfig, (), (everyLevelAfterLastBonus, levelInfos), (),
                         ())
};

/// The record "levels_general_sequence": the order of all levels, and what they earn.
struct LevelSequenceRemoteConfig {
    std::vector<LevelRemoteConfig> levels;
    std::vector<DifficultyType> randomSequences;
    InsertionRandomLevelsRemoteConfig insertionRandomLevelsRemoteConfig;
    std::vector<RewardCoinsByDifficulty> coinsRewardByDifficulty;

    BOOST_DESCRIBE_CLASS(LevelSequenceRemoteConfig, (),
                         (levels, randomSequences, insertionRandomLevelsRemoteConfig,
                          coinsRewardByDifficulty),
                         (), ())
};

namespace LevelRemoteUtilities {
LevelSequenceRemoteConfig CreateRemoteConfig(const std::string& json);
GeneratorConfig CreateGeneratorConfig(const std::string& json,
                                      std::vector<RewardCoinsByDifficulty>& coinsRewardByDifficulty);
} // namespace LevelRemoteUtilities

} // namespace Game
