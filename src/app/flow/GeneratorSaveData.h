#pragma once

#include "foundation/types/DifficultyType.h"

#include <boost/describe/class.hpp>
#include <vector>

namespace Game {

/// The entries of one difficulty that were served since its pack was last full.
struct UsedLevels {
    DifficultyType difficulty = DifficultyType::None;
    std::vector<int> usedIndexes;

    BOOST_DESCRIBE_CLASS(UsedLevels, (), (difficulty, usedIndexes), (), ())
};

/// The entry of a difficulty that was chosen last.
struct LastCompleteLevelIndex {
    DifficultyType levelDifficulty = DifficultyType::None;
    int lastCompleteLevelIndex = 0;

    BOOST_DESCRIBE_CLASS(LastCompleteLevelIndex, (), (levelDifficulty, lastCompleteLevelIndex), (), ())
};

/// What the choice of levels remembers from run to run. Indexes are places in a difficulty's pack, or in the
/// insertion list.
struct SaveData {
    /// The choice for the current level; None and -1 while there is none.
    DifficultyType currentRandomLevelDifficulty = DifficultyType::None;
    int currentRandomLevelIndex = 0;
    /// Where the rotation of difficulties goes on.
    int nextSequenceDifficultyIndex = 0;
    std::vector<UsedLevels> usedLevels;
    std::vector<LastCompleteLevelIndex> previousLevelIndexes;
    /// The inserted choice for the current level; -1 while there is none.
    int currentInsertRandomLevelIndex = -1;
    std::vector<int> usedInsertRandomLevelsIndices;
    /// From then on the bonus levels of the sequence are inserted too.
    bool isAllInsertLevelsCompletedOnce = false;

    /// Null when nothing is remembered of that difficulty.
    const UsedLevels* GetUsedLevels(DifficultyType difficulty) const;
    void AddUsedLevels(DifficultyType difficulty, int index);
    void RemoveUsedLevels(DifficultyType difficulty);
    /// -1 when there was none.
    int GetPreviousLevelIndex(DifficultyType difficulty) const;
    void SetPreviousLevelIndex(DifficultyType difficulty, int index);

    BOOST_DESCRIBE_CLASS(SaveData, (),
                         (currentRandomLevelDifficulty, currentRandomLevelIndex, nextSequenceDifficultyIndex,
                          usedLevels, previousLevelIndexes, currentInsertRandomLevelIndex,
                          usedInsertRandomLevelsIndices, isAllInsertLevelsCompletedOnce),
                         (), ())
};

} // namespace Game
