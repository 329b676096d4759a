#pragma once

#include "app/flow/IGameManager.h"

namespace Game {

/// Passed from a certain level of a sequence on.
class LevelReachedCondition final : public ICondition {
public:
    const int targetLevelNumber;

    LevelReachedCondition(LevelSequenceType type, IGameManager& gameManager, int targetLevelNumber);

    /// For a text that tells it; 0 when it takes something else than a level.
    static int GetTargetLevelOf(const IReadOnlyCondition& condition) {
        const auto* level = dynamic_cast<const LevelReachedCondition*>(&condition);
        return level ? level->targetLevelNumber : 0;
    }

    bool IsPassed() const override { return gameManager.GetLevelNumber(type) >= targetLevelNumber; }
    void Dispose() override { changes.End(); }

private:
    void GameManager_OnLevelNumberChanged();

    LevelSequenceType type;
    IGameManager& gameManager;
    bool wasPassed;
    Subscription changes;
};

} // namespace Game
