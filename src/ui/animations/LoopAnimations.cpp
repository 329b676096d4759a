/*
 * Gives the looping animations their single cycles: each tween passes a share to a small setter
 * that places, fades, turns or scales the target. Several override StartAnimation to note or reset
 * the begin state first. As the base also calls it between cycles, that happens for every cycle,
 * and only while stopped, so a repeated start does not disturb a running one.
 */
#include "ui/animations/LoopAnimations.h"

COMPONENT(QorCommon::FlareUiAnimation)
COMPONENT(QorCommon::LoopFadeAnimation)
COMPONENT(QorCommon::LoopLocalMoveUiAnimation)
COMPONENT(QorCommon::LoopRotationUIAnimation)
COMPONENT(QorCommon::LoopScaleButtonAnimation)
COMPONENT(QorCommon::WhiteningUiAnimation)

namespace QorCommon {

void FlareUiAnimation::StartAnimation() {
    // Noted before the lock check, so that a start asked for while locked takes place on Unlock.
    shouldContinueOnUnlock = true;
    if (isLocked) return;
    if (IsAnimationStopped()) Place(0);
    BaseLoopAnimation::StartAnimation();
}

void FlareUiAnimation::StopAnimation(bool shouldComplete) {
    BaseLoopAnimation::StopAnimation(shouldComplete);
    // Cleared last, as completing a cycle can call StartAnimation, which sets it.
    shouldContinueOnUnlock = false;
}

void FlareUiAnimation::Lock() {
    const bool wasRunning = !IsAnimationStopped();
    // Set before the stop, so that the completed cycle cannot start another.
    isLocked = true;
    StopAnimation(true);
    // StopAnimation has cleared the flag, hence the state read beforehand.
    shouldContinueOnUnlock = wasRunning;
    OnLockStateChanged.Raise(true);
}

void FlareUiAnimation::Unlock() {
    isLocked = false;
    // The lock must be off by now, or StartAnimation would return early.
    if (std::exchange(shouldContinueOnUnlock, false)) StartAnimation();
    OnLockStateChanged.Raise(false);
}

Tween& FlareUiAnimation::CreateOneCycleTween() {
    return GetWorld().tweens.Add(Duration(), [this](float share) { Place(share); });
}

void FlareUiAnimation::Place(float share) {
    if (flareRectTransform)
        flareRectTransform->SetAnchoredPosition(
            {minMaxPositionX.ValueBetweenUnclamped(share), minMaxPositionY.ValueBetweenUnclamped(share)});
}

void LoopFadeAnimation::Created() {
    if (!graphic) graphic = GetObject().Get<Graphic>();
}

Tween& LoopFadeAnimation::CreateOneCycleTween() {
    return GetWorld().tweens.Add(Duration(), [this](float share) { SetAlpha(share); });
}

void LoopFadeAnimation::SetAlpha(float share) {
    // The share scales the alpha: `beginFade` 0.8 at share 0.5 gives 0.4.
    if (graphic) graphic->color.a = beginFade * share;
}

void LoopLocalMoveUiAnimation::Started() {
    rect = GetObject().Get<RectTransform>();
    if (rect) beginPosition = rect->GetAnchoredPosition();
    BaseLoopAnimation::Started();
}

void LoopLocalMoveUiAnimation::StartAnimation() {
    // A start may come before Started has fetched the rectangle.
    if (!rect) rect = GetObject().Get<RectTransform>();
    // A curve that ends at 1 therefore moves on each cycle: with offset (10, 0) the second one
    // begins at 10.
    if (rect && IsAnimationStopped()) beginPosition = rect->GetAnchoredPosition();
    BaseLoopAnimation::StartAnimation();
}

Tween& LoopLocalMoveUiAnimation::CreateOneCycleTween() {
    return GetWorld().tweens.Add(Duration(), [this](float share) { Place(share); });
}

void LoopLocalMoveUiAnimation::Place(float share) {
    if (rect) rect->SetAnchoredPosition(beginPosition + offset * share);
}

void LoopRotationUIAnimation::Started() {
    beginEulerAngle = GetTransform().GetEulerAngles();
    // The initial angle replaces the object's own z as the begin of a swing; a steady turn ignores
    // it.
    if (shouldSetInitialAngle && isPinPongAnimation) {
        beginEulerAngle.z = initialAngle;
        ResetAnimation();
    }
    BaseLoopAnimation::Started();
}

void LoopRotationUIAnimation::StartAnimation() {
    if (IsAnimationStopped()) eulerAngles = GetTransform().GetEulerAngles();
    BaseLoopAnimation::StartAnimation();
}

Tween& LoopRotationUIAnimation::CreateOneCycleTween() {
    return GetWorld().tweens.Add(Duration(), [this](float share) {
        const Vec3 from = isPinPongAnimation ? beginEulerAngle : eulerAngles;
        // A swing from -10 to 20 turns by 30, so share 0.5 gives 5. A steady turn at speed 90 with
        // 2 seconds adds 180 to the angle at the cycle's start.
        const float turn =
            isPinPongAnimation ? maxAngle - beginEulerAngle.z : speed * durationForPinPongAnimation;
        GetTransform().SetEulerAngles(from + Vec3(0, 0, share * turn));
    });
}

Tween& LoopScaleButtonAnimation::CreateOneCycleTween() {
    return GetWorld().tweens.Add(Duration(), [this](float share) { SetScale(share); });
}

void WhiteningUiAnimation::StartAnimation() {
    if (IsAnimationStopped()) ResetAnimation();
    BaseLoopAnimation::StartAnimation();
}

Tween& WhiteningUiAnimation::CreateOneCycleTween() {
    // The share is the alpha itself; `beginAlpha` counts only in the reset before a cycle.
    return GetWorld().tweens.Add(Duration(), [this](float share) { SetAlpha(share); });
}

void WhiteningUiAnimation::SetAlpha(float alpha) {
    if (whiteningImage) whiteningImage->color.a = alpha;
}

} // namespace QorCommon
