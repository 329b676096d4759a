#pragma once

#include "engine/core/Event.h"
#include "ui/buttons/PressedScale.h"

namespace Engine {
struct PointerEvent;
}

namespace QorCommon {

class CustomButton;

/// How far and how fast a button gives way to the finger.
struct PressedButtonAnimationConfig {
    float pressedDownScale = 0.85f;
    TweenAnimationInfo pressedAnimationInfo, unpressedAnimationInfo;

    static const PressedButtonAnimationConfig& Default();
};

/// Shrinks a button while it is pressed, and clicks it when the finger was lifted where only the unpressed
/// button would have been.
class PressedButtonAnimationController final {
public:
    explicit PressedButtonAnimationController(CustomButton& customButton);

    /// Locked, the button has its full size at once.
    void SetAnimationLocked(bool isLocked);

private:
    void Press();
    void Unpress(const PointerEvent& event);
    void ClickWhereItWas(const PointerEvent& event);

    const PressedButtonAnimationConfig& config = PressedButtonAnimationConfig::Default();
    CustomButton& customButton;
    PressedScale scale;
    bool isAnimationLocked = false;
    Subscription pressed, unpressed;
};

} // namespace QorCommon
