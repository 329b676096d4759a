#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

namespace Game {

/// A joystick on the screen.
class IFloatingJoystick {
public:
    virtual ~IFloatingJoystick() = default;
    /// In every fixed step while a finger holds it; the strength is from 0 to 1.
    Event<Vec2 /*direction*/, float /*strength*/> OnJoystick;
    Event<> OnJoystickFinish;
    /// Ends a drag as lifting the finger does.
    virtual void Release() = 0;
};

/// The window that is open while a level is played, as the steering finds it among all windows.
class IGameWindow {
public:
    virtual ~IGameWindow() = default;
    virtual IFloatingJoystick& FloatingJoystick() = 0;
};

} // namespace Game
