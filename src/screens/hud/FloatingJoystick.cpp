/*
 * Puts the joystick under the finger, drags it after a finger that runs too far, and reports the
 * direction in fixed steps. The base class handles the input; the overrides add their part before
 * or after its call. A release puts the background back where it was at the start, then raises the
 * last direction and the finish event.
 */
#include "screens/hud/FloatingJoystick.h"

COMPONENT(View::FloatingJoystick)

namespace View {

void FloatingJoystick::Started() {
    Joystick::Started();
    initialAnchoredPosition = background->GetAnchoredPosition();
}

void FloatingJoystick::PointerDown(const PointerEvent& event) {
    const bool wasActive = IsInputActive();
    Joystick::PointerDown(event);
    // A press while the input is already active raises no second start.
    if (!wasActive && IsInputActive()) OnJoystickStart.Raise();
}

void FloatingJoystick::StartInput(const PointerEvent& event) {
    background->GetTransform().SetPosition({event.pressPosition, 0});
    Joystick::StartInput(event);
}

void FloatingJoystick::HandleInput(float magnitude, Vec2 normalized, Vec2 radius) {
    Joystick::HandleInput(magnitude, normalized, radius);
    if (magnitude <= 1 || isCenterStatic) return;
    // With the finger at 300 to the right, the handle at 100 and 150 allowed, the offset is 200
    // and the background moves by the excess of 50.
    const Vec2 offset = normalized * magnitude * radius - handle->GetAnchoredPosition();
    const float excess = glm::length(offset) - maxOffsetFromFinger;
    if (excess > 0)
        background->SetAnchoredPosition(background->GetAnchoredPosition() + Normalized(offset) * excess);
}

void FloatingJoystick::FixedUpdate(float) {
    if (!IsInputActive()) return;
    const Vec2 direction = Direction();
    if (isStaticEvent) return OnJoystickStatic.Raise(direction);
    // A factor of 0 would divide by zero, so it gives the minimum strength. With a minimum of 0.2,
    // a factor of 0.5 and a length of 0.25, the share is 0.5 and the strength 0.6.
    const float share = maxDirectionFactor == 0 ? 0 : Clamp01(glm::length(direction) / maxDirectionFactor);
    OnJoystick.Raise(direction, minStrength + (1 - minStrength) * share);
}

void FloatingJoystick::FinishInput() {
    background->SetAnchoredPosition(initialAnchoredPosition);
    Joystick::FinishInput();
    OnJoystickStatic.Raise(Direction());
    OnJoystickFinish.Raise();
}

void FloatingJoystick::StartHandleAnimation(float startDelay, Callback onStartCycle,
                                            Callback onGoingToFirstPosition, Callback wentToEndPosition) {
    Joystick::StartHandleAnimation(startDelay, onStartCycle, onGoingToFirstPosition, wentToEndPosition);
    for (const auto& image : joystickImages)
        if (image) image->SetEnabled(true);
}

} // namespace View
