/*
 * Runs a whole list of animations as one. Each function first narrows the refs with GetLiving, and
 * all but Stop then pick a single carrier that gets the caller's callback while the others get
 * nullptr, so it is handed over once however many animations there are.
 */
#include "ui/animations/BaseAnimationList.h"

#include "foundation/extensions/UnitObjectsExtensions.h"

namespace QorCommon {

namespace {

struct Carrier {
    std::size_t index = 0;
    float time = 0;
};

/// The first of the longest ones.
template <class GetTime> Carrier FindLongest(const std::vector<BaseAnimation*>& animations, GetTime getTime) {
    // Strict comparison keeps the earlier of equals: times 0.2, 0.5, 0.5 give index 1. If no time
    // is above 0, index 0 carries the callback.
    Carrier longest;
    for (std::size_t i = 0; i < animations.size(); ++i)
        if (const float time = getTime(*animations[i]); time > longest.time) longest = {i, time};
    return longest;
}

} // namespace

void Show(AnimationRefs refs, bool isImmediately, BaseAnimation::Callback callback, float additionalDelay) {
    const auto animations = GetLiving(refs);
    if (animations.empty() && callback) return callback();
    const Carrier carrier = FindLongest(animations, [](auto& a) { return a.DrawShowTime(); });
    for (std::size_t i = 0; i < animations.size(); ++i)
        animations[i]->Show(isImmediately, i == carrier.index ? callback : nullptr, additionalDelay);
}

float Hide(AnimationRefs refs, bool isImmediately, BaseAnimation::Callback callback, float additionalDelay) {
    const auto animations = GetLiving(refs);
    // No return here, unlike in Show: the empty list falls through to give 0.
    if (animations.empty() && callback) callback();
    Carrier carrier;
    // An immediate hide draws no times, so the first animation carries the callback.
    if (!isImmediately) carrier = FindLongest(animations, [](auto& a) { return a.DrawHideTime(); });
    for (std::size_t i = 0; i < animations.size(); ++i)
        animations[i]->Hide(isImmediately, i == carrier.index ? callback : nullptr, additionalDelay);
    return carrier.time;
}

void Play(AnimationRefs refs, BaseAnimation::Callback callback) {
    const auto animations = GetLiving(refs);
    if (animations.empty() && callback) return callback();
    const Carrier carrier = FindLongest(animations, [](auto& a) {
        // Kept in a local so that the show time is drawn before the hide time; operands of + have
        // no fixed order.
        const float showTime = a.DrawShowTime();
        return showTime + a.DrawHideTime();
    });
    for (std::size_t i = 0; i < animations.size(); ++i)
        animations[i]->Play(false, i == carrier.index ? callback : nullptr);
}

void Stop(AnimationRefs refs, bool isNeedComplete) {
    for (BaseAnimation* animation : GetLiving(refs)) animation->Stop(isNeedComplete);
}

} // namespace QorCommon
