#pragma once

#include "app/shell/IGameWindow.h"
#include "engine/ui/Graphic.h"
#include "screens/hud/Joystick.h"

namespace View {

/// Appears under the finger, wherever it goes down, and is dragged along when the finger runs away.
class FloatingJoystick final : public Joystick, public Game::IFloatingJoystick {
public:
    /// In a fixed step the saw hears the finger first, then it moves.
    static constexpr int UpdateOrder = -300;

    /// Of any joystick: in every fixed step of those with `isStaticEvent`, and at every release.
    inline static Event<Vec2> OnJoystickStatic;
    Event<> OnJoystickStart;

    float minStrength = 0;           // with the finger in the middle
    float maxDirectionFactor = 1;    // the length of the direction that means full strength
    bool isCenterStatic = false;     // it never follows the finger
    float maxOffsetFromFinger = 150; // from the handle, before it is dragged along
    std::vector<Ref<Image>> joystickImages;
    bool isStaticEvent = true; // raises only the event of all joysticks

    void Release() override { LetGo(); }
    void StartHandleAnimation(float startDelay = 0, Callback onStartCycle = nullptr,
                              Callback onGoingToFirstPosition = nullptr,
                              Callback wentToEndPosition = nullptr) override;

    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

    void PointerDown(const PointerEvent& event) override;
    void Started() override;
    void FixedUpdate(float step) override;

private:
    void StartInput(const PointerEvent& event) override;
    void HandleInput(float magnitude, Vec2 normalized, Vec2 radius) override;
    void FinishInput() override;

    Vec2 initialAnchoredPosition{0};
    BOOST_DESCRIBE_CLASS(FloatingJoystick, (Joystick),
                         (minStrength, maxDirectionFactor, isCenterStatic, maxOffsetFromFinger,
                          joystickImages, isStaticEvent),
                         (), ())
};

} // namespace View
