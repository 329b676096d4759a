/*
 * Turns changes of level numbers into pass events, raised just when the answer of `IsPassed`
 * flips.
 */
#include "app/flow/LevelReachedCondition.h"

namespace Game {

LevelReachedCondition::LevelReachedCondition(LevelSequenceType type, IGameManager& gameManager,
                                             int targetLevelNumber)
    : targetLevelNumber(targetLevelNumber), type(type), gameManager(gameManager), wasPassed(IsPassed()),
      changes(gameManager.OnLevelNumberChanged.Subscribe(
          [this](LevelSequenceType, int) { GameManager_OnLevelNumberChanged(); })) {}

void LevelReachedCondition::GameManager_OnLevelNumberChanged() {
    // Changes of other sequences arrive here too. With target 5, going from 4 to 5 raises
    // `OnPassed`, from 5 to 6 nothing.
    if (IsPassed() == wasPassed) return;
    wasPassed = !wasPassed;
    (wasPassed ? OnPassed : OnUnPassed).Raise(*this);
}

} // namespace Game
