/*
 * Hands the level due under the current number to the level manager, and moves that number on at
 * the post-win event. The number is read from the savings once, in the constructor. From then on
 * this copy leads and is written back after each win.
 */
#include "app/flow/LevelLauncherController.h"

namespace Game {

LevelLauncherController::LevelLauncherController(ILevelManager& levelManager, SequenceSavings& savings,
                                                 Generator& generator)
    : levelManager(levelManager), savings(savings), generator(generator),
      currentLevelNumber(savings.GetCurrentLevelNumber()),
      wins(levelManager.OnPostWin.Subscribe(this, &LevelLauncherController::LevelManager_OnPostWin)) {}

void LevelLauncherController::StartLevel(const LevelLoadout& loadout,
                                         const std::optional<RandomLevelData>& otherVariant) {
    const auto [entry, variant] = ChooseLevel(generator, currentLevelNumber);
    levelManager.StartLevel(entry, otherVariant.value_or(variant),
                            savings.GetCurrentLevelSaver(entry.levelKey.key), savings.levelSequenceType,
                            currentLevelNumber, loadout);
}

void LevelLauncherController::LevelManager_OnPostWin() {
    // The generator needs the number just won, so this comes before the increment. Listeners come
    // last and find the new number already in the savings.
    generator.ResetRandomSavings(currentLevelNumber);
    savings.SetCurrentLevelNumber(++currentLevelNumber);
    OnLevelNumberChanged.Raise(currentLevelNumber);
    OnWin.Raise();
}

} // namespace Game
