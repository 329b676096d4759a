/*
 * Turns pointer events into the shrinking and growing of one object, and ignores them while the
 * animation is locked.
 */
#include "dormant/buttons/PressedButtonAnimation.h"

COMPONENT(QorCommon::PressedButtonAnimation)

namespace QorCommon {

void PressedButtonAnimation::Created() {
    // Must run before any press or lock, since those use the scale without asking whether it
    // exists.
    scale.emplace(GetObject(), overridenTransformForScale ? *overridenTransformForScale : GetObject());
}

void PressedButtonAnimation::SetAnimationLocked(bool isLocked) {
    isAnimationLocked = isLocked;
    if (!isLocked) return;
    scale->Grow(unpressedAnimationInfo); // the release will not be heard
    // Finishes the growth at once, so the object doesn't go on moving while locked.
    scale->Complete();
}

void PressedButtonAnimation::PointerDown(const PointerEvent&) {
    if (!isAnimationLocked) scale->Shrink(pressedDownScale, pressedAnimationInfo);
}

void PressedButtonAnimation::PointerUp(const PointerEvent&) {
    if (!isAnimationLocked) scale->Grow(unpressedAnimationInfo);
}

} // namespace QorCommon
