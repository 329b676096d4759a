/*
 * Starts a list of animations together and waits for the longest with a tween of its own that
 * moves nothing. Each animation's timing is drawn first and then used by its start, so the wait
 * matches what is played. The player holds one such wait, and each new request replaces it.
 */
#include "ui/animations/AnimationPlayer.h"

#include "foundation/extensions/UnitObjectsExtensions.h"

#include <algorithm>

namespace QorCommon {

void AnimationPlayer::Show(AnimationRefs refs, bool isImmediately, Callback callback, float additionalDelay) {
    Timing longest;
    for (BaseAnimation* animation : GetLiving(refs)) {
        // Must precede the start, which uses up the drawn delay. Of 0.2 + 0.5 and 0 + 0.6 seconds
        // the first wins with 0.7. An immediate request leaves the time at 0.
        if (!isImmediately) longest = std::max(longest, animation->DrawShowTiming(additionalDelay));
        animation->Show(isImmediately, nullptr, additionalDelay);
    }
    CallAfter(longest, std::move(callback));
}

float AnimationPlayer::Hide(AnimationRefs refs, bool isImmediately, Callback callback,
                            float additionalDelay) {
    Timing longest;
    for (BaseAnimation* animation : GetLiving(refs)) {
        if (!isImmediately) longest = std::max(longest, animation->DrawHideTiming(additionalDelay));
        animation->Hide(isImmediately, nullptr, additionalDelay);
    }
    CallAfter(longest, std::move(callback));
    return longest.Whole();
}

void AnimationPlayer::Play(AnimationRefs refs, Callback callback) {
    Timing longestShow, longestHide; // of the same one
    for (BaseAnimation* animation : GetLiving(refs)) {
        const Timing show = animation->DrawShowTiming(), hide = animation->DrawHideTiming();
        // Compares whole runs, as the maxima may belong to different animations: 1 + 0.2 beats 0.3
        // + 0.8 and gives 1.2 seconds, where separate maxima would give 1.8.
        if (show.Whole() + hide.Whole() > longestShow.Whole() + longestHide.Whole())
            longestShow = show, longestHide = hide;
        animation->Play();
    }
    CallAfter(longestShow,
              [this, longestHide, callback = std::move(callback)] { CallAfter(longestHide, callback); });
}

void AnimationPlayer::Stop(AnimationRefs refs, bool isNeedComplete) {
    for (BaseAnimation* animation : GetLiving(refs)) animation->Stop(isNeedComplete);
    if (!end) return;
    if (isNeedComplete)
        end->Complete();
    else
        end->Kill();
}

/// Reckons like the longest one's own tween, and comes right after it.
void AnimationPlayer::CallAfter(const Timing& timing, Callback callback) {
    // Done even without a new callback, so that an older one cannot run in the middle of the new
    // request.
    if (end) end->Kill();
    if (!callback) return;
    // Runs the callback before the caller's request returns.
    if (timing.Whole() <= 0) return callback();
    end = owner.GetWorld()
              .tweens.Add(timing.duration, [](float) {})
              .SetDelay(timing.delay)
              .SetUnscaled(timing.isUnscaled)
              .Link(owner.GetObject())
              .OnComplete(std::move(callback));
}

} // namespace QorCommon
