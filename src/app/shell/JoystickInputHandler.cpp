/*
 * Finds the game window among those shown and turns its joystick's events into OnInput and
 * OnInputUp. `joystick` tells whether a window is followed: it is set together with three
 * subscriptions, and cleared with them when that window is hidden or on Dispose.
 */
#include "app/shell/JoystickInputHandler.h"

namespace Game {

JoystickInputHandler::JoystickInputHandler(WindowManager& windowManager, IUpdateManager& updateManager) {
    windowShown =
        windowManager.OnWindowShown.Subscribe(this, &JoystickInputHandler::WindowManager_OnWindowShown);
    lock = updateManager.OnLock().Subscribe([this](IUpdateManager&, bool isLocked) {
        if (isLocked && joystick) joystick->Release();
    });
}

void JoystickInputHandler::WindowManager_OnWindowShown(BaseWindow& window) {
    auto* gameWindow = dynamic_cast<IGameWindow*>(&window);
    // A second game window is ignored while one is followed.
    if (joystick || !gameWindow) return;
    joystick = &gameWindow->FloatingJoystick();
    windowHided = window.OnHided.Subscribe([this](BaseWindow&, bool) { GameWindow_OnHided(); });
    joystickFinished = joystick->OnJoystickFinish.Subscribe([this] { OnInputUp.Raise(); });
    joystickMoved = joystick->OnJoystick.Subscribe([this](Vec2 direction, float strength) {
        // The joystick's y becomes z: (0.6, 0.8) turns into (0.6, 0, 0.8).
        OnInput.Raise({direction.x, 0, direction.y}, strength);
    });
}

void JoystickInputHandler::GameWindow_OnHided() {
    joystick = nullptr;
    windowHided.End();
    joystickMoved.End();
    joystickFinished.End();
}

void JoystickInputHandler::Dispose() {
    windowShown.End();
    lock.End();
    GameWindow_OnHided();
}

} // namespace Game
