/*
 * Counts won levels up to ten and keeps the count in the prefs. From the tenth on it also saves
 * the win streak with each win, so that the constructor can tell at the next start whether a level
 * was lost unnoticed.
 */
#include "meta/perks/TurboSawManager.h"

#include "foundation/prefs/SavedObjects.h"

#include <algorithm>

namespace Game {

TurboSawManager::TurboSawManager(StreakManager& streakManager, TurboSawConfig given, LoggerPtr logger)
    : streakManager(streakManager), config(std::move(given)), logger(std::move(logger)),
      data(CustomPlayerPrefs::GetObjectValue<Data>(SAVE_KEY)),
      winStreakUp(streakManager.OnWinStreakUp.Subscribe(this, &TurboSawManager::StreakManager_OnWinStreakUp)),
      winStreakReset(
          streakManager.OnWinStreakReset.Subscribe(this, &TurboSawManager::StreakManager_OnWinStreakReset)) {
    data.winsCount = std::clamp(data.winsCount, 0, MAX_PROGRESS);
    const int streak = streakManager.CurrentWinStreak();
    // Saved with a streak of 5 and started with 5, the saw stays; started with 0, it is reset.
    // Below ten wins nothing is compared, as a loss takes nothing there.
    if (!IsActive() || streak == data.lastWinStreakWithTurboSaw) return;
    // The member is named on purpose: the parameter of the same name has been moved from.
    QorCommon::Extensions::Log(this->logger, "Reset because current win streak " + std::to_string(streak) +
                                                 " is different than saved " +
                                                 std::to_string(data.lastWinStreakWithTurboSaw));
    Reset();
}

void TurboSawManager::StreakManager_OnWinStreakUp() {
    if (!AvailableCondition().IsPassed()) return;
    const bool wasActive = IsActive();
    if (!wasActive) {
        ++data.winsCount;
        QorCommon::Extensions::Log(logger, "+1");
    }
    // The tenth win is noted as well as the later ones; a streak left behind here would cost the
    // saw at the next start.
    if (IsActive()) data.lastWinStreakWithTurboSaw = streakManager.CurrentWinStreak();
    Save();
    // Raised once, on the step from nine to ten, and after saving.
    if (IsActive() && !wasActive) OnActive.Raise();
}

void TurboSawManager::StreakManager_OnWinStreakReset() {
    if (AvailableCondition().IsPassed() && IsActive()) Reset();
}

void TurboSawManager::Reset() {
    // The old streak may stay, since it is read only while active and the tenth win overwrites it.
    data.winsCount = 0;
    Save();
    QorCommon::Extensions::Log(logger, "reset :(");
}

void TurboSawManager::Save() const {
    CustomPlayerPrefs::SetObjectValue(SAVE_KEY, data, false, /*shouldUseEngineJson*/ true);
}

} // namespace Game
