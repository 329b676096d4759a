/*
 * Fits one rectangle to another that may have a different parent, scale and pivot. The size is
 * first converted to the fitted rectangle's own units, then set or tweened, while the position is
 * set at once.
 */
#include "screens/tutorials/RectResizer.h"

#include "engine/scene/World.h"

namespace View {

/// In units of the layout that the other rectangle is in.
static Vec2 GetSizeFor(const RectTransform& scalingRect, const RectTransform& rect) {
    const auto corners = rect.GetWorldCorners();
    // The length of the matrix's first column is the scale along x, used for both directions: at a
    // scale of 1.5, 300 pixels become 200 units.
    const float unit = glm::length(Vec3(scalingRect.GetTransform().GetMatrix()[0]));
    return Vec2(glm::distance(corners[0], corners[3]), glm::distance(corners[0], corners[1])) / unit;
}

void RectResizer::ResizeRectTo(RectTransform& scalingRect, const RectTransform& sizeToRect,
                               const TweenAnimationInfo* tweenAnimationInfo, float offset) {
    ResizeRectTo(scalingRect, sizeToRect.GetTransform().GetPosition(), GetSizeFor(scalingRect, sizeToRect),
                 sizeToRect.GetPivot(), tweenAnimationInfo, offset);
}

void RectResizer::ResizeRectTo(RectTransform& scalingRect, Vec3 position, Vec2 sizeDelta, Vec2 pivot,
                               const TweenAnimationInfo* tweenAnimationInfo, float offset) {
    Tweens& tweens = scalingRect.GetWorld().tweens;
    // Otherwise an earlier tween would go on writing its own sizes over the new one.
    tweens.Kill(scalingRect.GetObject());
    if (tweenAnimationInfo)
        tweenAnimationInfo->Setup(tweens.To(scalingRect.GetSize(), sizeDelta + offset,
                                            tweenAnimationInfo->Duration(),
                                            [&scalingRect](Vec2 size) { scalingRect.SetSize(size); }),
                                  scalingRect.GetObject());
    else
        scalingRect.SetSize(sizeDelta + offset);
    // Without the offset, since the pivot's shift depends on the target's own size; the extra size
    // then spreads evenly around the middle.
    MoveTo(scalingRect, position, pivot, sizeDelta);
}

void RectResizer::MoveTo(RectTransform& scalingRect, Vec3 position, Vec2 pivot, Vec2 sizeDelta) {
    scalingRect.GetTransform().SetPosition(position);
    // From the target's pivot to its middle: with pivot (0, 0) and size (200, 100) this adds (100,
    // 50). It corrects the position set just before, so the order matters.
    scalingRect.SetAnchoredPosition(scalingRect.GetAnchoredPosition() - (pivot - 0.5f) * sizeDelta);
}

void RectResizer::MoveTo(RectTransform& scalingRect, const RectTransform& rect) {
    MoveTo(scalingRect, rect.GetTransform().GetPosition(), rect.GetPivot(), GetSizeFor(scalingRect, rect));
}

} // namespace View
