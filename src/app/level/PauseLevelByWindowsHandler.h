#pragma once

#include "app/level/LevelManager.h"
#include "ui/windows/WindowManager.h"

namespace Game {

/// Keeps a level stopped while any window is open that asks for it.
class PauseLevelByWindowsHandler final {
public:
    PauseLevelByWindowsHandler(LevelManager& levelManager, WindowManager& windowManager)
        : windowShown(windowManager.OnWindowShown.Subscribe([&levelManager](BaseWindow& window) {
              if (window.ShouldStopLevel()) window.HoldWhileOpen(levelManager.StopLevel());
          })) {}

    /// The level stays as it is.
    void Dispose() { windowShown.End(); }

private:
    Subscription windowShown;
};

} // namespace Game
