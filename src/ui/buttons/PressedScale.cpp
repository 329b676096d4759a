/*
 * Shrinks an object by a factor under a press and brings it back to its rest scale afterwards.
 * Shrink stores that rest scale and stops the pulse; Grow returns to the stored value and lets the
 * pulse go on once it has arrived. Both run through ScaleTo, so that one tween at a time moves the
 * object.
 */
#include "ui/buttons/PressedScale.h"

#include "ui/animations/LoopAnimations.h"
#include "ui/animations/ScaleAnimation.h"

namespace QorCommon {

PressedScale::PressedScale(const SceneObject& button, SceneObject& scaled)
    : pulse(button.Get<LoopScaleButtonAnimation>()), scaled(scaled) {}

/// What is moving it now is on its way somewhere.
Vec3 PressedScale::FindRestScale() const {
    // In mid-movement the present scale is not the rest scale. Pressed again at 0.9 on the way
    // back to 1, a factor of 0.85 still leads to 0.85, not to 0.765.
    if (activeTween || isShrunken) return restScale;
    const auto* appearing = scaled->Get<ScaleAnimation>();
    if (appearing && appearing->IsShow() && appearing->ActiveTween()) return Vec3(appearing->EndScale());
    const auto* pulsing = scaled->Get<LoopScaleButtonAnimation>();
    if (pulsing && !pulsing->IsAnimationStopped()) return Vec3(pulsing->BeginScale());
    return scaled->transform.GetLocalScale();
}

void PressedScale::Shrink(float factor, const TweenAnimationInfo& info) {
    if (!scaled) return;
    restScale = FindRestScale();
    isShrunken = true;
    if (pulse) pulse->StopAnimation();
    ScaleTo(restScale * factor, info);
}

void PressedScale::Grow(const TweenAnimationInfo& info) {
    // Clears the flag as it tests it, so a second Grow without a new Shrink does nothing.
    if (!scaled || !std::exchange(isShrunken, false)) return;
    ScaleTo(restScale, info).OnComplete([pulse = pulse] {
        if (pulse) pulse->StartAnimation();
    });
}

void PressedScale::Complete() {
    if (activeTween) activeTween->Complete();
}

Tween& PressedScale::ScaleTo(Vec3 scale, const TweenAnimationInfo& info) {
    if (activeTween) activeTween->Kill();
    Transform& transform = scaled->transform;
    Tween& tween = scaled->GetWorld()->tweens.To(transform.GetLocalScale(), scale, info.Duration(),
                                                 [&transform](Vec3 s) { transform.SetLocalScale(s); });
    activeTween = info.Setup(tween, *scaled);
    return tween;
}

} // namespace QorCommon
