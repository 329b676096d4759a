#pragma once

#include "ui/animations/BaseAnimation.h"

#include <span>

namespace QorCommon {

/// The animations that belong to a window or view, in authored order.
using BaseAnimationList = std::vector<Ref<BaseAnimation>>;
using AnimationRefs = std::span<const Ref<BaseAnimation>>;

/// Plays all animations of a list at once, on behalf of the component that they belong to.
///
/// A callback runs when the time of the longest one is over, whatever has become of single ones meanwhile; at
/// once where nothing takes time. The next request to the same player takes the place of the one under way,
/// whose callback is then lost; so it is when the owner goes.
class AnimationPlayer final {
public:
    using Callback = BaseAnimation::Callback;

    explicit AnimationPlayer(const Component& owner) : owner(owner) {}

    void Show(AnimationRefs animations, bool isImmediately = false, Callback callback = nullptr,
              float additionalDelay = 0);
    /// Gives the longest hide time, 0 for an immediate hide.
    float Hide(AnimationRefs animations, bool isImmediately = false, Callback callback = nullptr,
               float additionalDelay = 0);
    /// Shows, then hides.
    void Play(AnimationRefs animations, Callback callback = nullptr);
    /// `isNeedComplete` jumps to the end and runs the callback.
    void Stop(AnimationRefs animations, bool isNeedComplete = false);

private:
    using Timing = BaseAnimation::Timing;
    void CallAfter(const Timing& timing, Callback callback);

    const Component& owner;
    Ref<Tween> end;
};

} // namespace QorCommon
