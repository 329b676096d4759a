#pragma once

#include "screens/hud/FloatingJoystick.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"

namespace View {

/// Shows how the saw is steered, until the player does it. Nothing else can be touched.
class JoystickTutorial final : public ITutorial {
public:
    struct Settings {
        Vec2 fingerOffset{0};
        float showFingerAfterDelay = 0;
        float playerAreaSize = 0; // that stays bright, in units of the window
        float joystickHandleAnimationDelay = 0;
    };

    /// The function gives where the player is in the world.
    JoystickTutorial(FloatingJoystick& joystick, std::function<Vec3()> getPlayerPosition,
                     const Settings& settings)
        : joystick(joystick), getPlayerPosition(std::move(getPlayerPosition)), settings(settings) {}

    void Prepare(TutorialWindow& tutorialWindow) override;
    void Reset(TutorialWindow& tutorialWindow) override;
    void Dispose() override { subscriptions.clear(); }

private:
    void PutHandleBack();

    const Ref<FloatingJoystick> joystick;
    const std::function<Vec3()> getPlayerPosition;
    const Settings settings;
    OverlayItemInfo joystickInfo;
    std::vector<Subscription> subscriptions;
};

} // namespace View
