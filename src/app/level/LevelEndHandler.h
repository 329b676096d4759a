#pragma once

#include "app/level/FailInfo.h"
#include "app/level/Level.h"

namespace Game {

class ILevelGoalsController;
class LevelTimerController;

/// Tells that a level is won or lost; whether it still counts is decided by who listens.
class ILevelEndHandler {
public:
    Event<> OnWin;
    Event<const FailInfo&> OnFail;

    virtual ~ILevelEndHandler() = default;
    /// After all rules of the level.
    virtual void Initialize(Level& level) = 0;
    virtual void Dispose() = 0;
};

/// The player's death loses every level.
class BaseLevelEndHandler : public ILevelEndHandler {
public:
    void Initialize(Level& level) override;
    void Dispose() override { death.End(); }

private:
    Subscription death;
};

/// Won when all goals are met, lost when the time runs out before.
class SimpleLevelEndHandler final : public BaseLevelEndHandler {
public:
    SimpleLevelEndHandler(ILevelGoalsController& levelGoalController,
                          LevelTimerController& levelTimerController)
        : levelGoalController(levelGoalController), levelTimerController(levelTimerController) {}

    void Initialize(Level& level) override;
    void Dispose() override;

private:
    ILevelGoalsController& levelGoalController;
    LevelTimerController& levelTimerController;
    Subscription goalsCompleted, timeEnd;
};

/// Won when the time runs out.
class BonusLevelEndHandler final : public BaseLevelEndHandler {
public:
    explicit BonusLevelEndHandler(LevelTimerController& levelTimerController)
        : levelTimerController(levelTimerController) {}

    void Initialize(Level& level) override;
    void Dispose() override;

private:
    LevelTimerController& levelTimerController;
    Subscription timeEnd;
};

} // namespace Game
