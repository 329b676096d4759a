#pragma once

#include "app/shell/IGameWindow.h"
#include "foundation/update/IUpdateManager.h"
#include "ui/windows/WindowManager.h"
#include "units/systems/IInputHandler.h"

namespace Game {

/// Steers with the joystick of the game window, whenever one is open. A locked level lets go of it.
class JoystickInputHandler final : public IInputHandler {
public:
    JoystickInputHandler(WindowManager& windowManager, IUpdateManager& updateManager);

    void Dispose();

private:
    void WindowManager_OnWindowShown(BaseWindow& window);
    void GameWindow_OnHided();

    IFloatingJoystick* joystick = nullptr; // of the window that is followed
    Subscription windowShown, lock, windowHided, joystickMoved, joystickFinished;
};

} // namespace Game
