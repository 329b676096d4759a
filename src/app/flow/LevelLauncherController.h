#pragma once

#include "app/flow/ILevelManager.h"
#include "app/flow/RandomLevelDataCreator.h"
#include "app/flow/SequenceSavings.h"

namespace Game {

/// Starts the current level of a sequence in the level scene, and moves on to the next number after a win.
class LevelLauncherController final {
public:
    /// Both follow the win: first the new number, then the win itself.
    Event<int> OnLevelNumberChanged;
    Event<> OnWin;

    /// All must outlive it.
    LevelLauncherController(ILevelManager& levelManager, SequenceSavings& savings, Generator& generator);

    /// The variant takes the place of the one that is due.
    void StartLevel(const LevelLoadout& loadout, const std::optional<RandomLevelData>& otherVariant = {});
    void DestroyCurrentLevel() { levelManager.DestroyCurrentLevel(); }

    LevelSequenceType GetLevelSequenceType() const { return savings.levelSequenceType; }
    ILevelManager& GetLevelManager() const { return levelManager; }

private:
    void LevelManager_OnPostWin();

    ILevelManager& levelManager;
    SequenceSavings& savings;
    Generator& generator;
    int currentLevelNumber;
    Subscription wins;
};

} // namespace Game
