#pragma once

#include "app/level/LevelManager.h"
#include "ui/windows/WindowManager.h"

namespace Game {

/// Keeps a level stopped while any window is open that asks for it.
class PauseLevelByWindowsHandler final {
public:
    PauseLevelByWindowsHandler(LevelManager& levelManager, WindowManager& windowManager);

    /// The level stays as it is.
    void Dispose();

private:
    void WindowManager_OnWindowShown(BaseWindow& window);
    void Window_OnHide(BaseWindow& window);

    LevelManager& levelManager;
    std::map<BaseWindow*, Subscription> stopLevelWindows; // until they hide
    Token levelStop;
    Subscription windowShown;
};

} // namespace Game
