/*
 * Moves an element between hidden and shown with one tween at a time, and keeps its loop
 * animations in step. Show and Hide either answer at once, jump to the end state, or pass a tween
 * made by the subclass to Start, which remembers it so that the next request can stop it. A delay
 * drawn beforehand serves just the next show or hide.
 */
#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

void BaseAnimation::Created() {
    for (BaseLoopAnimation* loop : GetObject().GetAll<BaseLoopAnimation>()) loopAnimations.emplace_back(loop);
    StopLoopAnimations();
}

void BaseAnimation::Started() {
    // Skipped once a show or hide has been asked for, since it would throw an element already on
    // its way back to the hidden state.
    if (canSetInBegin) TrySetInBegin();
}

void BaseAnimation::Show(bool isImmediately, Callback callback, float additionalDelay, bool isForce) {
    // Taken out even if the show is then skipped, so that an old delay cannot reach a later one.
    const auto drawnDelay = std::exchange(drawnShowDelay, std::nullopt);
    if (useShow) canSetInBegin = false;
    // Without isForce, a show that was already asked for counts as done, even if its tween still
    // runs.
    if (!useShow || (!isForce && isShow)) {
        if (callback) callback();
        return;
    }
    TrySetInBegin();
    isShow = true;
    Stop();
    const auto complete = [this, callback = std::move(callback)] {
        StartLoopAnimations();
        if (callback) callback();
    };
    if (isImmediately) {
        SetShowImmediately();
        complete();
    } else
        Start(CreateShowTween(), showUiAnimationInfo, drawnDelay, additionalDelay, complete);
}

void BaseAnimation::Hide(bool isImmediately, Callback callback, float additionalDelay, bool isForce) {
    const auto drawnDelay = std::exchange(drawnHideDelay, std::nullopt);
    if (useHide) canSetInBegin = false;
    if (!useHide || (!isForce && !isShow)) {
        if (callback) callback();
        return;
    }
    isShow = false;
    if (shouldStopLoopAnimationsOnStartHide) StopLoopAnimations();
    Stop();
    // The callback may destroy this object, so the reference is checked before the loops are
    // touched.
    const auto complete = [this, self = Ref(*this), callback = std::move(callback)] {
        if (callback) callback();
        if (self && !shouldStopLoopAnimationsOnStartHide) StopLoopAnimations();
    };
    if (isImmediately) {
        SetHideImmediately();
        complete();
    } else
        Start(CreateHideTween(), HideUiAnimationInfo(), drawnDelay, additionalDelay, complete);
}

void BaseAnimation::Start(Tween& tween, const TweenAnimationInfo& info, std::optional<float> drawnDelay,
                          float additionalDelay, Callback completion) {
    info.Setup(tween, GetObject(), additionalDelay).OnComplete(std::move(completion));
    // Replaces the delay from Setup, which may be drawn anew, with the one a waiting player
    // reckoned with: 0.3 drawn and 0.2 additional give 0.5 seconds.
    if (drawnDelay) tween.SetDelay(*drawnDelay + additionalDelay);
    activeTween = tween;
}

void BaseAnimation::Play(bool isImmediately, Callback callback, Callback showedCallback) {
    Show(isImmediately, [this, isImmediately, callback = std::move(callback),
                         showedCallback = std::move(showedCallback), self = Ref(*this)] {
        if (showedCallback) showedCallback();
        // The hide follows even where useShow is off, because Show then runs this callback at
        // once.
        if (self && useHide)
            Hide(isImmediately, callback);
        else if (callback)
            callback();
    });
}

void BaseAnimation::Stop(bool isNeedComplete) {
    if (!activeTween) return;
    if (isNeedComplete)
        activeTween->Complete();
    else
        activeTween->Kill();
}

BaseAnimation::Timing BaseAnimation::DrawShowTiming(float additionalDelay) {
    if (!useShow) return {};
    // Kept without the additional delay, which Show receives again and adds itself; storing the
    // sum would count it twice.
    drawnShowDelay = ShowDelay();
    return {*drawnShowDelay + additionalDelay, ShowDuration(), showUiAnimationInfo.isNeedIgnoreTimeScale};
}

BaseAnimation::Timing BaseAnimation::DrawHideTiming(float additionalDelay) {
    if (!useHide) return {};
    drawnHideDelay = HideDelay();
    return {*drawnHideDelay + additionalDelay, HideDuration(), HideUiAnimationInfo().isNeedIgnoreTimeScale};
}

void BaseAnimation::StartLoopAnimations() {
    if (!shouldControlLoopAnimations) return;
    for (const auto& loop : loopAnimations)
        if (loop && loop->canStartByOtherAnimation && loop->IsEnabledSelf()) loop->StartAnimation();
}

void BaseAnimation::StopLoopAnimations() {
    if (!shouldControlLoopAnimations) return;
    // Stops the loops that another animation may not start, too.
    for (const auto& loop : loopAnimations)
        if (loop) loop->StopAnimation();
}

} // namespace QorCommon
