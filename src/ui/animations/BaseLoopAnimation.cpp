/*
 * Runs a cycle as a tween whose completion calls EndCycle, which starts the next one while looping
 * is on. The stopped flag guards both ends: starting a running animation or stopping a stopped one
 * does nothing.
 */
#include "ui/animations/BaseLoopAnimation.h"

namespace QorCommon {

void BaseLoopAnimation::Started() {
    if (!beginOnStart) return;
    if (startDelay <= 0) return StartAnimation();
    GetWorld().tweens.Call(startDelay, [this] { StartAnimation(); }).SetUnscaled().Link(GetObject());
}

void BaseLoopAnimation::StartAnimation() {
    if (!isAnimationStopped) return;
    isAnimationStopped = false;
    // A cached tween is restarted as it is, without a new Setup.
    if (shouldUseCachedTween && currentTween)
        currentTween->Restart();
    else {
        if (currentTween) currentTween->Kill();
        Tween& tween = CreateOneCycleTween();
        animationInfo.Setup(tween, GetObject()).OnComplete([this] { EndCycle(); });
        if (shouldUseCachedTween) tween.KeepAfterEnd();
        currentTween = tween;
    }
    OnStarted.Raise();
}

void BaseLoopAnimation::EndCycle() {
    // Must come before StartAnimation, which returns at once while the flag is false.
    isAnimationStopped = true;
    if (shouldLoopAnimation) StartAnimation();
    OnEnded.Raise();
}

void BaseLoopAnimation::StopAnimation(bool shouldComplete) {
    if (isAnimationStopped) return;
    if (shouldComplete && currentTween) currentTween->Complete(); // starts the next cycle
    // After a completion this ends the cycle just begun, and the flag that cycle cleared is set
    // again below.
    if (currentTween) currentTween->Kill();
    isAnimationStopped = true;
}

void BaseLoopAnimation::Destroyed() {
    if (currentTween) currentTween->Kill();
}

} // namespace QorCommon
