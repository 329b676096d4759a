#pragma once

#include "engine/ui/RectTransform.h"
#include "ui/animations/TweenAnimationInfo.h"

namespace View {

/// Lays a rectangle over an area of the screen; its pivot is its middle. Only the size takes time, so that
/// the rectangle can follow what moves meanwhile.
class RectResizer final {
public:
    /// At once without a timing. A further resize takes the place of the one under way.
    static void ResizeRectTo(RectTransform& scalingRect, const RectTransform& sizeToRect,
                             const TweenAnimationInfo* tweenAnimationInfo, float offset);
    /// The position is in pixels, the size in units of the layout.
    static void ResizeRectTo(RectTransform& scalingRect, Vec3 position, Vec2 sizeDelta, Vec2 pivot,
                             const TweenAnimationInfo* tweenAnimationInfo, float offset);
    static void MoveTo(RectTransform& scalingRect, Vec3 position, Vec2 pivot, Vec2 sizeDelta);
    static void MoveTo(RectTransform& scalingRect, const RectTransform& rect);
};

} // namespace View
