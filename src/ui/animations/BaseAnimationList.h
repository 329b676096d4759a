#pragma once

#include "ui/animations/BaseAnimation.h"

#include <span>

namespace QorCommon {

using AnimationRefs = std::span<const Ref<BaseAnimation>>;

/// The animations that belong to a window or view, in authored order.
using BaseAnimationList = std::vector<Ref<BaseAnimation>>;

// All of a list at once. The callback runs when the longest one is over, at once for an empty list; of
// equally long ones the first carries it.
void Show(AnimationRefs animations, bool isImmediately = false, BaseAnimation::Callback callback = nullptr,
          float additionalDelay = 0);
/// Gives the longest hide time, 0 for an immediate hide.
float Hide(AnimationRefs animations, bool isImmediately = false, BaseAnimation::Callback callback = nullptr,
           float additionalDelay = 0);
void Play(AnimationRefs animations, BaseAnimation::Callback callback = nullptr);
void Stop(AnimationRefs animations, bool isNeedComplete = false);

} // namespace QorCommon
