/*
 * Counts wins and losses in a row across levels and runs. Entering a level scene subscribes to its
 * events, leaving it drops them, and each outcome raises one streak and resets the other. A flag
 * in the saved data is set while a level is under way, so that a run which ended in the middle of
 * one is recognised at the next start.
 */
#include "app/flow/StreakManager.h"

#include "app/flow/ILevelManager.h"
#include "app/level/Level.h"

namespace Game {

StreakManager::StreakManager(IGameManager& gameManager, IStreakSavings& streakSavings, LoggerPtr logger)
    : streakSavings(streakSavings), logger(std::move(logger)), data(streakSavings.Load()) {
    // The flag still being set means the last run stopped inside a level, which counts as a loss:
    // a streak of 4 becomes 0 and the lose streak goes up by 1. No event is raised for it.
    if (data.wasLevelStartedAndNotEnded) {
        data.streak = 0;
        ++data.loseStreak;
        data.wasLevelStartedAndNotEnded = false;
        streakSavings.Save(data);
        // The parameter of the same name was moved from, hence `this->`.
        QorCommon::Extensions::Log(this->logger, "Reset on start level");
    }
    // The listener may be called at once if the game is already in a level, so the leftover flag
    // has to be dealt with before this.
    entering =
        gameManager.AddLevelEnteredListener([this](auto& level) { GameManager_OnLevelEntered(level); });
    exiting = gameManager.AddLevelExitedListener([this](auto& level) { GameManager_OnLevelExited(level); });
}

void StreakManager::GameManager_OnLevelEntered(ILevelManager& levelManager) {
    currentLevelManager = &levelManager;
    // Drops the subscriptions of the level scene before; otherwise entering the same one again
    // would count each outcome twice.
    levelEvents.clear();
    levelEvents.push_back(levelManager.OnWin.Subscribe(this, &StreakManager::LevelManager_OnWin));
    levelEvents.push_back(levelManager.OnFailed.Subscribe([this](FailType) { LevelManager_OnFailed(); }));
    levelEvents.push_back(
        levelManager.OnLevelStarted.Subscribe(this, &StreakManager::LevelManager_OnLevelStarted));
}

void StreakManager::GameManager_OnLevelExited(ILevelManager& levelManager) {
    // A late exit of another level scene must not cut off the current one.
    if (currentLevelManager != &levelManager) return;
    currentLevelManager = nullptr;
    levelEvents.clear();
}

// False without a level and on bonus levels, which thus neither set the flag nor touch a streak.
bool StreakManager::CanChangeStreakOnCurrentLevel() const {
    const Level* level = currentLevelManager ? currentLevelManager->CurrentLevel() : nullptr;
    return level && !level->IsBonusLevel();
}

void StreakManager::LevelManager_OnLevelStarted() {
    if (CanChangeStreakOnCurrentLevel()) SaveLevelStarted(true);
}

void StreakManager::LevelManager_OnWin() {
    if (!CanChangeStreakOnCurrentLevel()) return;
    AddWinStreak();
    ResetLoseStreak();
    // Cleared last: until both streaks are saved, the level still counts as unfinished.
    SaveLevelStarted(false);
}

// Follows the final loss only; while a revive is still on offer, streaks and flag stay as they
// are.
void StreakManager::LevelManager_OnFailed() {
    if (!CanChangeStreakOnCurrentLevel()) return;
    ResetWinStreak();
    AddLoseStreak();
    SaveLevelStarted(false);
}

void StreakManager::AddWinStreak() {
    Change("Adding WinStreak", data.streak, data.streak + 1, OnWinStreakUp);
}
void StreakManager::ResetWinStreak() { Change("Resetting Win streak", data.streak, 0, OnWinStreakReset); }
void StreakManager::AddLoseStreak() {
    Change("Adding LoseStreak", data.loseStreak, data.loseStreak + 1, OnLoseStreakUp);
}
void StreakManager::ResetLoseStreak() {
    Change("Resetting Lose streak", data.loseStreak, 0, OnLoseStreakReset);
}

// `streak` must refer to a field of `data`, or the save would miss the new value. Listeners run
// after the save. The event is raised even when the value stays the same, such as a reset from 0
// to 0.
void StreakManager::Change(const char* message, int& streak, int newStreak, Event<>& event) {
    QorCommon::Extensions::Log(logger, message);
    streak = newStreak;
    streakSavings.Save(data);
    event.Raise();
}

void StreakManager::SaveLevelStarted(bool wasLevelStartedAndNotEnded) {
    data.wasLevelStartedAndNotEnded = wasLevelStartedAndNotEnded;
    streakSavings.Save(data);
}

} // namespace Game
