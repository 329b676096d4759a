#pragma once

#include "app/config/LevelKey.h"
#include "app/config/RandomLevelData.h"
#include "foundation/types/DifficultyType.h"

#include <vector>

namespace Game {

/// One entry of a level sequence: which level, and under which conditions it is played.
struct GeneratorLevelData {
    LevelKey levelKey;
    DifficultyType difficulty = DifficultyType::None;
    float time = 0; // seconds
    bool isBombsEnabled = false;
    RandomLevelRemoteInfo randomLevelRemoteInfo;
};

/// Levels that are put in between, every so many levels behind the last bonus level of the sequence.
struct GeneratorInsertionRandomLevels {
    int everyLevelAfterLastBonus = 0; // 0 for never
    std::vector<GeneratorLevelData> levelDatas;
};

/// The order of the levels: first as authored, then by a rotation of difficulties.
struct GeneratorConfig {
    std::vector<GeneratorLevelData> levelSequence;
    /// Without any, the authored sequence repeats.
    std::vector<DifficultyType> randomLevelsDifficulties;
    GeneratorInsertionRandomLevels insertionRandomLevels;
};

} // namespace Game
