#pragma once

#include "engine/ui/RectTransform.h"
#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

/// Moves the rectangle of its object by an offset.
class LocalMoveAnimation final : public BaseAnimation {
public:
    Vec2 offset{0};
    /// The offset leads to the shown place, else from the hidden one.
    bool isEndOffset = false;

    bool CanShow() const override { return useShow && rect; }
    bool CanHide() const override { return useHide && rect; }
    void RecalculateValues() override;
    /// From the same place as before.
    void RewriteOffset(Vec2 newOffset);
    Vec2 EndPosition() const { return endPosition; }

    void SetInBegin() override { Place(beginPosition); }
    void Created() override;

private:
    void SetShowImmediately() override { Place(endPosition); }
    void SetHideImmediately() override { Place(beginPosition); }
    Tween& CreateShowTween() override { return PlaceTween(endPosition, ShowDuration()); }
    Tween& CreateHideTween() override { return PlaceTween(beginPosition, HideDuration()); }
    Tween& PlaceTween(Vec2 to, float duration);
    void Place(Vec2 position);
    void SetEnds();

    Ref<RectTransform> rect;
    Vec2 currentOffset{0}, startAnchoredPosition{0}, beginPosition{0}, endPosition{0};
    BOOST_DESCRIBE_CLASS(LocalMoveAnimation, (BaseAnimation), (offset, isEndOffset), (), ())
};

} // namespace QorCommon
