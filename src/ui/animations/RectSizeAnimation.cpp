/*
 * Resizes a rectangle through working copies of the authored sizes, which the Rewrite methods
 * change at run time.
 */
#include "ui/animations/RectSizeAnimation.h"

COMPONENT(QorCommon::RectSizeAnimation)

namespace QorCommon {

void RectSizeAnimation::Created() {
    rect = GetObject().Get<RectTransform>();
    // Copied before the base's Created, so that the begin size is known if it is asked for there.
    targetWidthSize = widthSize;
    targetHeightSize = heightSize;
    BaseAnimation::Created();
}

void RectSizeAnimation::RewriteWidthSize(std::optional<float> newBeginSize, std::optional<float> newEndSize) {
    if (newBeginSize) targetWidthSize.beginSize = *newBeginSize;
    if (newEndSize) targetWidthSize.endSize = *newEndSize;
    // A hidden rectangle takes up the new begin size at once; a shown one keeps its size.
    if (!IsShow()) TrySetInBegin();
}

void RectSizeAnimation::RewriteHeightSize(std::optional<float> newBeginSize, std::optional<float> newEndSize,
                                          bool shouldChangeTweenIfActive) {
    if (newBeginSize) targetHeightSize.beginSize = *newBeginSize;
    if (newEndSize) targetHeightSize.endSize = *newEndSize;
    if (shouldChangeTweenIfActive && ActiveTween() && IsShow())
        tweenTarget = TargetSize(&RectDeltaSize::endSize);
    if (!IsShow()) TrySetInBegin();
}

Vec2 RectSizeAnimation::TargetSize(float RectDeltaSize::*size) const {
    // A side that is not to change keeps its present size.
    const Vec2 present = rect ? rect->GetSizeDelta() : Vec2(0);
    return {isNeedChangeWidth ? targetWidthSize.*size : present.x,
            isNeedChangeHeight ? targetHeightSize.*size : present.y};
}

void RectSizeAnimation::SetSize(Vec2 size) {
    if (rect) rect->SetSizeDelta(size);
}

Tween& RectSizeAnimation::SizeTween(float RectDeltaSize::*size, float duration) {
    // Kept in a member, not captured, so that RewriteHeightSize can redirect the tween.
    tweenTarget = TargetSize(size);
    const Vec2 from = rect ? rect->GetSizeDelta() : Vec2(0);
    return GetWorld().tweens.Add(duration,
                                 [this, from](float share) { SetSize(from + (tweenTarget - from) * share); });
}

} // namespace QorCommon
