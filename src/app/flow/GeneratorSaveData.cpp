/*
 * Keeps two small tables in plain vectors, searched from the front by difficulty: the indexes
 * already used, and the one chosen last. A record is added when its difficulty first needs one, so
 * these methods never make a second for the same difficulty. Changes stay in memory until the
 * owner of the record saves it.
 */
#include "app/flow/GeneratorSaveData.h"

#include <algorithm>

namespace Game {

// The pointer leads into the vector, so adding or removing a record may leave it dangling.
const UsedLevels* SaveData::GetUsedLevels(DifficultyType difficulty) const {
    const auto found = std::ranges::find(usedLevels, difficulty, &UsedLevels::difficulty);
    return found == usedLevels.end() ? nullptr : &*found;
}

void SaveData::AddUsedLevels(DifficultyType difficulty, int index) {
    auto found = std::ranges::find(usedLevels, difficulty, &UsedLevels::difficulty);
    // Inserting can move the vector's storage, so the iterator is taken anew from the insertion.
    if (found == usedLevels.end()) found = usedLevels.insert(found, {.difficulty = difficulty});
    found->usedIndexes.push_back(index);
}

void SaveData::RemoveUsedLevels(DifficultyType difficulty) {
    const auto found = std::ranges::find(usedLevels, difficulty, &UsedLevels::difficulty);
    if (found != usedLevels.end()) usedLevels.erase(found);
}

int SaveData::GetPreviousLevelIndex(DifficultyType difficulty) const {
    const auto found =
        std::ranges::find(previousLevelIndexes, difficulty, &LastCompleteLevelIndex::levelDifficulty);
    return found == previousLevelIndexes.end() ? -1 : found->lastCompleteLevelIndex;
}

void SaveData::SetPreviousLevelIndex(DifficultyType difficulty, int index) {
    const auto found =
        std::ranges::find(previousLevelIndexes, difficulty, &LastCompleteLevelIndex::levelDifficulty);
    if (found == previousLevelIndexes.end())
        previousLevelIndexes.push_back({.levelDifficulty = difficulty, .lastCompleteLevelIndex = index});
    else
        found->lastCompleteLevelIndex = index;
}

} // namespace Game
