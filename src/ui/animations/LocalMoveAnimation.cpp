/*
 * Moves a rectangle between two places worked out from its resting position and the offset. A
 * tween starts from wherever the rectangle is now.
 */
#include "ui/animations/LocalMoveAnimation.h"

COMPONENT(QorCommon::LocalMoveAnimation)

namespace QorCommon {

void LocalMoveAnimation::Created() {
    currentOffset = offset;
    rect = GetObject().Get<RectTransform>();
    RecalculateValues();
    BaseAnimation::Created();
}

void LocalMoveAnimation::RecalculateValues() {
    // Takes the present position as the resting one, so a call in mid-move shifts both ends.
    if (rect) startAnchoredPosition = rect->GetAnchoredPosition();
    SetEnds();
}

void LocalMoveAnimation::SetEnds() {
    // Resting at (100, 0) with offset (0, -50), it goes from (100, -50) to (100, 0), or the
    // reverse with `isEndOffset`.
    beginPosition = startAnchoredPosition + (isEndOffset ? Vec2(0) : currentOffset);
    endPosition = startAnchoredPosition + (isEndOffset ? currentOffset : Vec2(0));
}

void LocalMoveAnimation::RewriteOffset(Vec2 newOffset) {
    currentOffset = newOffset;
    SetEnds();
    // With `isEndOffset` the begin position does not depend on the offset.
    if (!isEndOffset && !IsShow()) TrySetInBegin();
}

void LocalMoveAnimation::Place(Vec2 position) {
    if (rect) rect->SetAnchoredPosition(position);
}

Tween& LocalMoveAnimation::PlaceTween(Vec2 to, float duration) {
    return GetWorld().tweens.To(rect ? rect->GetAnchoredPosition() : to, to, duration,
                                [this](Vec2 position) { Place(position); });
}

} // namespace QorCommon
