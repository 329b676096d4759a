#pragma once

#include "engine/math/Curve.h"
#include "engine/math/Ease.h"
#include "engine/scene/Tweens.h"
#include "foundation/types/MinMax.h"

#include <optional>
#include <string>

namespace QorCommon {

/// When an animation begins, how long it takes and how it moves. Everything that is animated is timed by one.
///
/// A duration or delay that was set by code replaces the authored one for good: copy the record for each
/// instance.
struct TweenAnimationInfo {
    bool isRandomDelay = false; // drawn from `minMaxDelay`
    MinMaxValue minMaxDelay;
    float delay = 0;
    float duration = 0.2f;
    Ease ease = Ease::Curve;
    Curve curve = Curve::Linear();
    bool isNeedIgnoreTimeScale = false;

    TweenAnimationInfo() = default;
    TweenAnimationInfo(float duration, float delay) : delay(delay), duration(duration) {}
    TweenAnimationInfo(float duration, Ease ease) : duration(duration), ease(ease) {}

    float Duration() const { return currentDuration.value_or(duration); }
    void SetDuration(float seconds) { currentDuration = seconds; }
    /// A random delay is drawn anew each time.
    float Delay() const;
    void SetDelay(float seconds) { currentDelay = seconds; }

    Tween& Setup(Tween& tween, float additionalDelay = 0) const;
    /// The tween ends with the object.
    Tween& Setup(Tween& tween, const SceneObject& linkObject, float additionalDelay = 0) const;
    Tween& Setup(Tween& tween, const std::string& id, float additionalDelay = 0) const;

private:
    std::optional<float> currentDuration, currentDelay;
    BOOST_DESCRIBE_CLASS(TweenAnimationInfo, (),
                         (isRandomDelay, minMaxDelay, delay, duration, ease, curve, isNeedIgnoreTimeScale),
                         (), ())
};

} // namespace QorCommon
