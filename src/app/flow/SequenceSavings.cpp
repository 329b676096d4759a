/*
 * Holds the record of one sequence in memory and writes it back whole under its key. The
 * generator's state, the level number and the per-level notes share that record, so saving one of
 * them saves the others as well. The constructor loads it through `savingKey`, which must
 * therefore stay declared before the record.
 */
#include "app/flow/SequenceSavings.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game {

SequenceSavings::SequenceSavings(std::string key, LevelSequenceType levelSequenceType)
    : levelSequenceType(levelSequenceType), savingKey(std::move(key)),
      sequenceSaveData(CustomPlayerPrefs::GetObjectValue<SequenceSaveData>(savingKey)) {
    // A stored number below 1 is lifted, so callers can rely on numbers from 1.
    sequenceSaveData.currentLevelNumber = std::max(sequenceSaveData.currentLevelNumber, 1);
}

void SequenceSavings::SetCurrentLevelNumber(int number) {
    number = std::max(number, 1);
    // Setting the same number again writes nothing.
    if (std::exchange(sequenceSaveData.currentLevelNumber, number) != number) Save();
}

void SequenceSavings::Save(const SaveData& saveData) {
    sequenceSaveData.generatorSaveData = saveData;
    Save();
}

/// Progress is kept even while saving is switched off for the rest.
void SequenceSavings::Save() {
    CustomPlayerPrefs::GetStore().SetString(savingKey, QorJson::ToJson(sequenceSaveData));
    CustomPlayerPrefs::Save();
}

ILevelSaver& SequenceSavings::GetCurrentLevelSaver(const std::string& levelKey) {
    // A new key empties the notes in memory only; both reach the store with the next save. The
    // result is this object itself, so a saver obtained earlier shows the new level's notes too.
    if (std::exchange(sequenceSaveData.lastLevelSavingData, levelKey) != levelKey)
        sequenceSaveData.levelSaver = {};
    return *this;
}

const std::vector<int>& SequenceSavings::DisableKillingUnitIndices() const {
    return sequenceSaveData.levelSaver.disableKillingUnitIndices;
}

void SequenceSavings::AddDisableKillingUnitIndices(int index) {
    std::vector<int>& indices = sequenceSaveData.levelSaver.disableKillingUnitIndices;
    // A place already noted is neither added twice nor saved again.
    if (std::ranges::count(indices, index)) return;
    indices.push_back(index);
    Save();
}

} // namespace Game
