/*
 * Stops the level when the first window that asks for it is shown, and lifts the stop when the
 * last of them hides. The map both tells which windows are open and owns their hide subscriptions.
 */
#include "app/level/PauseLevelByWindowsHandler.h"

namespace Game {

PauseLevelByWindowsHandler::PauseLevelByWindowsHandler(LevelManager& levelManager,
                                                       WindowManager& windowManager)
    : levelManager(levelManager), windowShown(windowManager.OnWindowShown.Subscribe(
                                      this, &PauseLevelByWindowsHandler::WindowManager_OnWindowShown)) {}

void PauseLevelByWindowsHandler::WindowManager_OnWindowShown(BaseWindow& window) {
    if (!window.ShouldStopLevel()) return;
    // One token serves them all: with two such windows open, hiding one leaves the level stopped.
    if (stopLevelWindows.empty()) levelStop = levelManager.StopLevel();
    stopLevelWindows[&window] = window.OnHide.Subscribe(this, &PauseLevelByWindowsHandler::Window_OnHide);
}

void PauseLevelByWindowsHandler::Window_OnHide(BaseWindow& window) {
    stopLevelWindows.erase(&window);
    if (stopLevelWindows.empty()) levelStop.Lift();
}

void PauseLevelByWindowsHandler::Dispose() {
    windowShown.End();
    stopLevelWindows.clear();
}

} // namespace Game
