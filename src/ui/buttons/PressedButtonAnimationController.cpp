/*
 * Listens to a button's press and release and scales it down and up. While locked it ignores both.
 * A release that did not count as a click is tested again as if the button had its full size, and
 * may click after all.
 */
#include "ui/buttons/PressedButtonAnimationController.h"

#include "ui/buttons/CustomButton.h"

namespace QorCommon {

const PressedButtonAnimationConfig& PressedButtonAnimationConfig::Default() {
    static const PressedButtonAnimationConfig config = [] {
        const auto timing = [](float duration, float middleTime, float middleValue, float middleSlope) {
            // The 0.0f picks the constructor that takes a delay, which leaves the ease at
            // Ease::Curve, so the keys set below are used.
            TweenAnimationInfo info(duration, 0.0f);
            constexpr float first = -0.1198089f, last = -0.0181520f;
            info.curve.keys = {{0, 0, first, first},
                               {middleTime, middleValue, middleSlope, middleSlope},
                               {1, 1, last, last}};
            return info;
        };
        return PressedButtonAnimationConfig{0.85f, timing(0.07f, 0.500674f, 0.4980049f, 2.4478285f),
                                            timing(0.1f, 0.4567897f, 0.7963753f, 2.9061503f)};
    }();
    return config;
}

PressedButtonAnimationController::PressedButtonAnimationController(CustomButton& customButton)
    : customButton(customButton), scale(customButton.GetObject(), customButton.GetObject()),
      pressed(customButton.OnPressed.Subscribe([this](CustomButton&) { Press(); })),
      unpressed(customButton.OnUnPressed.Subscribe(
          [this](CustomButton&, const PointerEvent& event) { Unpress(event); })) {}

void PressedButtonAnimationController::SetAnimationLocked(bool isLocked) {
    isAnimationLocked = isLocked;
    if (!isLocked) return;
    scale.Grow(config.unpressedAnimationInfo); // the release will not be heard
    // Growing alone would take its time; completing it puts a button that was locked under the
    // finger back at full size at once.
    scale.Complete();
}

void PressedButtonAnimationController::Press() {
    if (isAnimationLocked || !customButton.button->IsEnabledSelf()) return;
    scale.Shrink(config.pressedDownScale, config.pressedAnimationInfo);
}

void PressedButtonAnimationController::Unpress(const PointerEvent& event) {
    if (isAnimationLocked) return;
    // The click may destroy the button, and this controller with it. The reference is a local, so
    // it can be tested before the member scale is touched.
    const Ref<CustomButton> living = customButton;
    if (!event.isClick && !event.isCancelled) ClickWhereItWas(event);
    if (living) scale.Grow(config.unpressedAnimationInfo);
}

void PressedButtonAnimationController::ClickWhereItWas(const PointerEvent& event) {
    SceneObject& object = customButton.GetObject();
    const Vec2 middle = object.transform.GetPosition();
    PointerEvent click = event;
    // Draws the point towards the object's position by the pressed scale. With the middle at 100,
    // a half width of 60 and scale 0.85, the shrunken edge is at 151; a release at 155 becomes
    // 146.75 and falls inside.
    click.position = middle + (event.position - middle) * config.pressedDownScale;
    for (SceneObject* hit : customButton.GetWorld().uiInput.Hit(click.position)) {
        // The hit may be a child, such as the label, so what counts is who answers for it. Hits
        // answered by others are passed over, and the first match clicks once and ends the search.
        if (UiInput::FindAnswering(*hit) != &object) continue;
        return customButton.button->PointerClick(click);
    }
}

} // namespace QorCommon
