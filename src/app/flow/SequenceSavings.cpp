#include "app/flow/SequenceSavings.h"

#include "foundation/prefs/SavedObjects.h"

#include <regex>

namespace Game {

namespace {

SequenceSaveData ReadSaved(const std::string& key) {
    auto [record, isSound] = CustomPlayerPrefs::ReadObjectValue<SequenceSaveData>(key);
    static const std::regex number(R"(currentLevelNumber[^\d,]*(\d{1,9}))");
    const std::string text = CustomPlayerPrefs::GetString(key);
    std::smatch found;
    if (!isSound && std::regex_search(text, found, number)) record.currentLevelNumber = std::stoi(found[1]);
    record.currentLevelNumber = std::max(record.currentLevelNumber, 1);
    return record;
}

} // namespace

SequenceSavings::SequenceSavings(std::string key, LevelSequenceType levelSequenceType)
    : levelSequenceType(levelSequenceType), savingKey(std::move(key)),
      sequenceSaveData(ReadSaved(savingKey)) {}

void SequenceSavings::SetCurrentLevelNumber(int number) {
    number = std::max(number, 1);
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
    if (std::exchange(sequenceSaveData.lastLevelSavingData, levelKey) != levelKey)
        sequenceSaveData.levelSaver = {};
    return *this;
}

const std::vector<int>& SequenceSavings::DisableKillingUnitIndices() const {
    return sequenceSaveData.levelSaver.disableKillingUnitIndices;
}

void SequenceSavings::AddDisableKillingUnitIndices(int index) {
    std::vector<int>& indices = sequenceSaveData.levelSaver.disableKillingUnitIndices;
    if (std::ranges::count(indices, index)) return;
    indices.push_back(index);
    Save();
}

} // namespace Game
