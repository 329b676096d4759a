#pragma once

#include "app/flow/IGameManager.h"

namespace Game {

/// Passed from a certain level of a sequence on.
class LevelReachedCondition final : public ICondition {
public:
    const int targetLevelNumber;

    LevelReachedCondition(LevelSequenceType type, IGameManager& gameManager, int targetLevelNumber);

    bool IsPassed() const override { return gameManager.GetLevelNumber(type) >= targetLevelNumber; }
    void Dispose() override { changes.End(); }

private:
    void GameManager_OnLevelNumberChanged();

    LevelSequenceType type;
    IGameManager& gameManager;
    bool wasPassed;
    Subscription changes;
};

class LevelReachedConditionCreator final : public IConditionCreator {
public:
    /// The game manager must outlive it.
    LevelReachedConditionCreator(LevelSequenceType type, IGameManager& gameManager, int levelNumber)
        : type(type), gameManager(gameManager), levelNumber(levelNumber) {}
    std::unique_ptr<ICondition> Create() const override {
        return std::make_unique<LevelReachedCondition>(type, gameManager, levelNumber);
    }

private:
    LevelSequenceType type;
    IGameManager& gameManager;
    int levelNumber;
};

} // namespace Game
