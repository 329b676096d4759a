/*
 * Keeps the state of one timed event in the prefs and raises a signal when a step is reached for
 * the first time. Every step is saved before its signal is raised, so a restart during the report
 * does not repeat it. The result clears the flags and the win count but keeps the event number,
 * and with that the next event can be marked available.
 */
#include "app/analytics/LiveOpsAnalytic.h"

#include "foundation/prefs/SavedObjects.h"

#include <cstdio>

namespace Game {

namespace {

/// Day, month, year and hour.
std::string ToIdSuffix(DateTime time) {
    const DateTime::Parts parts = time.GetParts();
    char text[64];
    // 5 March 2024, 9 o'clock, gives _05_03_24_09.
    std::snprintf(text, sizeof text, "_%02d_%02d_%02d_%02d", parts.day, parts.month, parts.year % 100,
                  parts.hour);
    return text;
}

} // namespace

// SaveKey reads liveOpsType, and currentUniqueId is copied from the loaded data, so the order in
// which these members are declared matters.
LiveOpsAnalytic::LiveOpsAnalytic(std::string type, const ICurrentDateGetter& currentDateGetter,
                                 IGameManager& gameManager)
    : liveOpsType(std::move(type)), currentDateGetter(currentDateGetter),
      currentSaveData(CustomPlayerPrefs::GetObjectValue<CurrentSaveData>(SaveKey())),
      currentUniqueId(currentSaveData.currentUniqueId),
      wins(gameManager.OnWin.Subscribe([this](LevelSequenceType) { GameManager_OnWin(); })) {}

void LiveOpsAnalytic::Save() const { CustomPlayerPrefs::SetObjectValue(SaveKey(), currentSaveData); }

void LiveOpsAnalytic::TryMarkAvailable() {
    if (!CanMarkAvailable()) return;
    currentUniqueId = liveOpsType + ToIdSuffix(currentDateGetter.Now());
    currentSaveData.currentUniqueId = currentUniqueId;
    ++currentSaveData.eventNumber;
    currentSaveData.isAvailable = true;
    Save();
    OnAvailable.Raise();
}

void LiveOpsAnalytic::TryMarkFirstOpen(const std::string& screenName) {
    if (currentSaveData.wasFirstOpen) return;
    currentSaveData.wasFirstOpen = true;
    Save();
    OnScreenFirstOpened.Raise(screenName);
}

void LiveOpsAnalytic::TryMarkStart() {
    if (currentSaveData.isStarted) return;
    currentSaveData.isStarted = true;
    Save();
    OnStarted.Raise();
}

void LiveOpsAnalytic::TryMarkResult(const std::string& completeType, int timeLeft, int reward,
                                    bool isAllMilestonesCompleted) {
    if (!currentSaveData.isAvailable || !currentSaveData.isStarted) return;
    // The winning level is not counted yet when the event completes: 4 counted wins are reported
    // as 5. With other types they stay 4.
    const int winThatCompletes = completeType == COMPLETE_TYPE ? 1 : 0;
    const ResultData result{currentSaveData.alreadyCompletedLevelsCount + winThatCompletes, completeType,
                            timeLeft, reward, isAllMilestonesCompleted};
    const int eventNumber = currentSaveData.eventNumber;
    // Only the saved data is reset. The member currentUniqueId keeps its value, so that listeners
    // to OnResult can still name the event that ended.
    currentSaveData = {};
    currentSaveData.currentUniqueId = "";
    currentSaveData.eventNumber = eventNumber;
    Save();
    OnResult.Raise(result);
}

void LiveOpsAnalytic::GameManager_OnWin() {
    // Wins before the start of the event do not count toward it.
    if (!currentSaveData.isAvailable || !currentSaveData.isStarted) return;
    ++currentSaveData.alreadyCompletedLevelsCount;
    Save();
}

} // namespace Game
