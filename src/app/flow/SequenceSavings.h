#pragma once

#include "app/config/LevelSequenceType.h"
#include "app/flow/Generator.h"
#include "app/flow/ILevelSaver.h"

#include <string>

namespace Game {

/// The stored record of a level sequence.
struct SequenceSaveData {
    int currentLevelNumber = 1;
    SaveData generatorSaveData;
    /// The level that `levelSaver` belongs to; empty for none.
    std::string lastLevelSavingData;
    struct LevelSaver {
        std::vector<int> disableKillingUnitIndices;
        BOOST_DESCRIBE_CLASS(LevelSaver, (), (disableKillingUnitIndices), (), ())
    } levelSaver;

    BOOST_DESCRIBE_CLASS(SequenceSaveData, (),
                         (currentLevelNumber, generatorSaveData, lastLevelSavingData, levelSaver), (), ())
};

/// Keeps all progress of a level sequence: each change is on the disk at the end of its frame.
class SequenceSavings final : public IGeneratorSavings, private ILevelSaver {
public:
    SequenceSavings(std::string savingKey, LevelSequenceType levelSequenceType);

    const LevelSequenceType levelSequenceType;

    /// The level that is played next, from 1.
    int GetCurrentLevelNumber() const { return sequenceSaveData.currentLevelNumber; }
    /// Below 1 counts as 1.
    void SetCurrentLevelNumber(int number);

    SaveData Load() override { return sequenceSaveData.generatorSaveData; }
    void Save(const SaveData& saveData) override;

    /// Another key than last time starts afresh.
    ILevelSaver& GetCurrentLevelSaver(const std::string& levelKey);

private:
    const std::vector<int>& DisableKillingUnitIndices() const override;
    void AddDisableKillingUnitIndices(int index) override;
    void Save();

    std::string savingKey;
    SequenceSaveData sequenceSaveData;
};

} // namespace Game
