#pragma once

#include "app/shell/IGameWindow.h"
#include "engine/scene/Template.h"
#include "screens/hud/FloatingJoystick.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// A game window that is nothing but a joystick, wherever the finger goes down.
class JoystickWindow final : public BaseWindow, public Game::IGameWindow {
public:
    /// Its template, which needs no file.
    static TemplateAsset MakeTemplate();

    bool ShouldStopLevel() const override { return false; }
    Game::IFloatingJoystick& FloatingJoystick() override { return *joystick; }
    void Created() override;

private:
    Ref<View::FloatingJoystick> joystick;
    BOOST_DESCRIBE_CLASS(JoystickWindow, (BaseWindow), (), (), ())
};

} // namespace View
