#pragma once

#include "engine/core/Event.h"
#include "engine/scene/ComponentType.h"
#include "ui/animations/TweenAnimationInfo.h"

namespace QorCommon {

/// Plays one cycle after another: a pulse, a swing, a sweep.
class BaseLoopAnimation : public Component {
public:
    /// Every cycle.
    Event<> OnStarted;
    /// A cycle ended by itself; the next one has started by then.
    Event<> OnEnded;

    bool beginOnStart = true;
    bool shouldUseCachedTween = false; // one tween for all cycles: a random delay is then drawn once
    bool shouldLoopAnimation = true;
    TweenAnimationInfo animationInfo; // of one cycle
    float startDelay = 0;             // before the start on the first frame, in unscaled time
    bool canStartByOtherAnimation = true;

    virtual void StartAnimation();
    virtual void StopAnimation(bool shouldComplete = false);
    /// Back into the begin state.
    virtual void ResetAnimation() = 0;

    bool IsAnimationStopped() const { return isAnimationStopped; }
    float Duration() const { return animationInfo.Duration(); }
    float Delay() const { return animationInfo.Delay(); }

    void Started() override;
    void Destroyed() override;

protected:
    virtual Tween& CreateOneCycleTween() = 0;

    Ref<Tween> currentTween;

private:
    void EndCycle();

    bool isAnimationStopped = true;
    BOOST_DESCRIBE_CLASS(BaseLoopAnimation, (),
                         (beginOnStart, shouldUseCachedTween, shouldLoopAnimation, animationInfo, startDelay,
                          canStartByOtherAnimation),
                         (), ())
};

} // namespace QorCommon
