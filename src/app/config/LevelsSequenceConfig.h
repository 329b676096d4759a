#pragma once

#include "app/config/LevelSequenceRemoteConfig.h"

#include <optional>
#include <string_view>

namespace Game {

/// The order of the levels in the hands of its author, who may keep it in a spreadsheet.
struct LevelsSequenceConfig {
    std::vector<LevelInfo> levels;
    std::vector<DifficultyType> randomLevelsSequence;
    InsertionRandomLevelsRemoteConfig insertionRandomLevelsRemoteConfig;
    std::vector<RewardCoinsByDifficulty> coinsRewardByDifficulty;

    /// The record "levels_general_sequence"; "{}" without levels.
    std::string GetTextValue() const;
    /// What can't be read changes nothing.
    void CreateObject(const std::string& value);
    void ApplyFromSheet(std::vector<LevelInfo> parsed) { levels = std::move(parsed); }
    /// The levels that come in between; their interval stays.
    void ApplyInsertRandomLevelsFromSheet(std::vector<LevelInfo> parsed) {
        insertionRandomLevelsRemoteConfig.levelInfos = std::move(parsed);
    }
};

/// Reads levels from the rows that a spreadsheet copies: text between tabs. The columns, from 0: 1 key,
/// 3 seconds, 4 seconds when it comes again, 5 bombs (TRUE), 7 difficulty ("Super Hard"), 8 variants, such as
/// "x, z, y, 90, 180"; "-----" there for a level that never comes again.
class LevelFromSheetToSequenceParser final {
public:
    /// Nothing, and a log line, when a row is no level.
    static std::optional<std::vector<LevelInfo>> ProcessParse(std::string_view data);
};

} // namespace Game
