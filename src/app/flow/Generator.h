#pragma once

#include "app/config/GeneratorConfig.h"
#include "app/flow/GeneratorSaveData.h"

#include <optional>
#include <string_view>

namespace Game {

/// Where a generator keeps its state.
class IGeneratorSavings {
public:
    virtual ~IGeneratorSavings() = default;
    virtual SaveData Load() = 0;
    virtual void Save(const SaveData& saveData) = 0;
};

/// Tells which level is played under which number. The authored sequence comes first. Behind it levels are
/// drawn by a rotation of difficulties, none twice before all of its difficulty were played, and every so
/// many levels one of the insertion list. A choice stays until its level is won, also from run to run.
class Generator final {
public:
    /// The savings must outlive it.
    Generator(IGeneratorSavings& savings, GeneratorConfig config);

    int PregeneratedLevelsCount() const { return int(config.levelSequence.size()); }
    /// How many different levels the rotation can draw.
    int AllAvailableRandomsLevelsCount() const;
    const std::vector<GeneratorLevelData>& InsertRandomLevels() const {
        return config.insertionRandomLevels.levelDatas;
    }

    /// `isRandomLevel` tells a drawn or repeated level from one in its authored place.
    GeneratorLevelData GetLevelDataByNumber(int levelNumber, bool& isRandomLevel);
    /// To be called when that level has been won: the next one draws anew.
    void ResetRandomSavings(int levelNumber);

private:
    /// The entries of one difficulty, and the places of those that have not yet been served.
    struct RandomLevelPack {
        DifficultyType difficulty;
        std::vector<GeneratorLevelData> levels;
        std::vector<int> left;

        void Refill();
    };

    void CreatePacks();
    void RemoveUsed(RandomLevelPack& pack);
    void AddBonusLevelsToInsertions();
    RandomLevelPack* FindPack(DifficultyType difficulty);

    const GeneratorLevelData* GetCurrentRandomLevel(int levelNumber);
    const GeneratorLevelData* TryInsertLevel(int levelNumber);
    const GeneratorLevelData* GetNextRandomLevel();
    const GeneratorLevelData& Draw(RandomLevelPack& pack);

    IGeneratorSavings& savings;
    GeneratorConfig config;
    SaveData saveData;
    std::vector<RandomLevelPack> randomLevelPacks;
    int lastPregeneratedBonusLevelNumber = -1;
};

} // namespace Game
