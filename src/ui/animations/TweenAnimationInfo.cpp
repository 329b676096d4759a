/*
 * Works out the delay of an animation and applies delay, easing and time scale to a tween, with
 * overloads that also link it or give it an id.
 */
#include "ui/animations/TweenAnimationInfo.h"

namespace QorCommon {

// A delay set by code wins even over a random one, and even when it is 0.
float TweenAnimationInfo::Delay() const {
    if (currentDelay) return *currentDelay;
    return isRandomDelay ? minMaxDelay.RandomValue() : delay;
}

Tween& TweenAnimationInfo::Setup(Tween& tween, float additionalDelay) const {
    // Ease::Curve is a marker here: it selects the record's own curve instead of a named ease.
    if (ease == Ease::Curve)
        tween.SetEase(curve);
    else
        tween.SetEase(ease);
    return tween.SetDelay(Delay() + additionalDelay).SetUnscaled(isNeedIgnoreTimeScale);
}

Tween& TweenAnimationInfo::Setup(Tween& tween, const SceneObject& linkObject, float additionalDelay) const {
    return Setup(tween, additionalDelay).Link(linkObject);
}

Tween& TweenAnimationInfo::Setup(Tween& tween, const std::string& id, float additionalDelay) const {
    return Setup(tween, additionalDelay).SetId(id);
}

} // namespace QorCommon
