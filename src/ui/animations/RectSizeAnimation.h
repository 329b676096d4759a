/*
 * Animates a rectangle's size delta between a begin and an end size, separately switched for width
 * and height. Showing leads to the end size and hiding to the begin size, at once or by a tween.
 * Both ways get their goal from TargetSize, which takes a pointer to the wanted member, so one
 * function serves begin and end.
 */
#pragma once

#include "engine/ui/RectTransform.h"
#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

/// Changes the width, the height or both of its object's rectangle.
class RectSizeAnimation final : public BaseAnimation {
public:
    struct RectDeltaSize { // of the rectangle's size delta
        float beginSize = 0, endSize = 0;
        BOOST_DESCRIBE_CLASS(RectDeltaSize, (), (beginSize, endSize), (), ())
    };
    // While off, `widthSize` has no effect and the width stays as it is.
    bool isNeedChangeWidth = false;
    RectDeltaSize widthSize;
    bool isNeedChangeHeight = false;
    RectDeltaSize heightSize;

    // False until Created has found a rectangle.
    bool CanShow() const override { return useShow && rect; }
    bool CanHide() const override { return useHide && rect; }
    void RecalculateValues() override {}

    // An argument left out keeps that size as it was.
    void RewriteWidthSize(std::optional<float> newBeginSize = {}, std::optional<float> newEndSize = {});
    /// May also send a show under way to the new size.
    void RewriteHeightSize(std::optional<float> newBeginSize = {}, std::optional<float> newEndSize = {},
                           bool shouldChangeTweenIfActive = false);

    // The present size where that side does not change.
    float TargetWidthBeginSize() const { return TargetSize(&RectDeltaSize::beginSize).x; }
    // Reads the working copy, so it reflects earlier rewrites.
    float TargetWidthEndSize() const { return TargetSize(&RectDeltaSize::endSize).x; }
    float TargetHeightBeginSize() const { return TargetSize(&RectDeltaSize::beginSize).y; }
    float TargetHeightEndSize() const { return TargetSize(&RectDeltaSize::endSize).y; }

    void SetInBegin() override { SetSize(TargetSize(&RectDeltaSize::beginSize)); }
    void Created() override;

private:
    void SetShowImmediately() override { SetSize(TargetSize(&RectDeltaSize::endSize)); }
    void SetHideImmediately() override { SetInBegin(); }
    Tween& CreateShowTween() override { return SizeTween(&RectDeltaSize::endSize, ShowDuration()); }
    Tween& CreateHideTween() override { return SizeTween(&RectDeltaSize::beginSize, HideDuration()); }
    Tween& SizeTween(float RectDeltaSize::*size, float duration);
    Vec2 TargetSize(float RectDeltaSize::*size) const;
    void SetSize(Vec2 size);

    Ref<RectTransform> rect;
    // Start as copies of `widthSize` and `heightSize`; rewrites change these and leave the
    // authored values alone.
    RectDeltaSize targetWidthSize, targetHeightSize;
    // Where the running tween leads, read at each of its steps.
    Vec2 tweenTarget{0};
    BOOST_DESCRIBE_CLASS(RectSizeAnimation, (BaseAnimation),
                         (isNeedChangeWidth, widthSize, isNeedChangeHeight, heightSize), (), ())
};

} // namespace QorCommon
