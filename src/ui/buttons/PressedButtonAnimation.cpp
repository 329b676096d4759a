/*
 * Shrinks an object while it is pressed and grows it back on release, pausing a looping scale
 * animation in between. Both directions go through Scale, which keeps one active tween.
 */
#include "ui/buttons/PressedButtonAnimation.h"

COMPONENT(QorCommon::PressedButtonAnimation)

namespace QorCommon {

void PressedButtonAnimation::Created() {
    loopScaleButtonAnimation = GetObject().Get<LoopScaleButtonAnimation>();
    if (!overridenTransformForScale) overridenTransformForScale = GetObject();
}

void PressedButtonAnimation::SetAnimationLocked(bool isLocked) {
    isAnimationLocked = isLocked;
    if (isLocked && activeTween) activeTween->Kill();
}

void PressedButtonAnimation::PointerDown(const PointerEvent&) {
    if (isAnimationLocked) return;
    if (loopScaleButtonAnimation) loopScaleButtonAnimation->StopAnimation();
    Scale(pressedDownScale, pressedAnimationInfo);
}

void PressedButtonAnimation::PointerUp(const PointerEvent&) {
    if (isAnimationLocked) return;
    // The loop starts again when the growth completes, not at the release itself.
    Scale(1, unpressedAnimationInfo).OnComplete([this] {
        if (loopScaleButtonAnimation) loopScaleButtonAnimation->StartAnimation();
    });
}

Tween& PressedButtonAnimation::Scale(float to, const TweenAnimationInfo& info) {
    // The old tween goes first, so that two do not write the same scale.
    if (activeTween) activeTween->Kill();
    const auto scale = [this](Vec3 s) {
        if (overridenTransformForScale) overridenTransformForScale->transform.SetLocalScale(s);
    };
    // Starts from the present scale: released at 0.9 on the way down, it grows from 0.9 without a
    // jump. If the target is gone, the tween still runs but writes nothing.
    const Vec3 from =
        overridenTransformForScale ? overridenTransformForScale->transform.GetLocalScale() : Vec3(to);
    Tween& tween = GetWorld().tweens.To(from, Vec3(to), info.Duration(), scale);
    // The link is to this component's object, while the scaled one may be another, hence the check
    // in the setter.
    activeTween = info.Setup(tween, GetObject());
    return tween;
}

} // namespace QorCommon
