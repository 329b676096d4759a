#pragma once

#include "app/flow/IGameManager.h"
#include "app/flow/StreakSavings.h"
#include "foundation/logging/Logging.h"
#include "foundation/types/FailType.h"

#include <algorithm>
#include <vector>

namespace Game {

/// Counts levels won and lost in a row. Bonus levels don't count; a level that the game was killed in counts
/// as lost at the next start.
class StreakManager final {
public:
    /// A reset is told also where the streak was 0.
    Event<> OnWinStreakUp, OnWinStreakReset, OnLoseStreakUp, OnLoseStreakReset;

    /// The game manager and the savings must outlive it.
    StreakManager(IGameManager& gameManager, IStreakSavings& streakSavings, LoggerPtr logger);

    int CurrentWinStreak() const { return data.streak; }
    int CurrentLoseStreak() const { return data.loseStreak; }
    bool CanChangeStreakOnCurrentLevel() const;

    void AddWinStreak();
    void ResetWinStreak();
    void AddLoseStreak();
    void ResetLoseStreak();

    // For the debug menu; many at once, since each may bring a present.
    static constexpr int MAX_DEBUG_STREAK = 100;
    void AddWinStreakDebug(int amount) {
        for (int i = 0; i < std::min(amount, MAX_DEBUG_STREAK); ++i) AddWinStreak();
    }
    void ResetWinStreakDebug() { ResetWinStreak(); }
    void AddLoseStreakDebug(int amount) {
        for (int i = 0; i < std::min(amount, MAX_DEBUG_STREAK); ++i) AddLoseStreak();
    }
    void ResetLoseStreakDebug() { ResetLoseStreak(); }

private:
    void GameManager_OnLevelEntered(ILevelManager& levelManager);
    void GameManager_OnLevelExited(ILevelManager& levelManager);
    void LevelManager_OnLevelStarted();
    void LevelManager_OnWin();
    void LevelManager_OnFailed();

    void Change(const char* message, int& streak, int newStreak, Event<>& event);
    void SaveLevelStarted(bool wasLevelStartedAndNotEnded);

    IStreakSavings& streakSavings;
    LoggerPtr logger;
    IStreakSavings::Data data;
    ILevelManager* currentLevelManager = nullptr;
    std::vector<Subscription> levelEvents;
    Subscription entering, exiting;
};

} // namespace Game
