/*
 * Stacks items in a column and hands its height, padding included, to the rectangles in
 * `sizeInfos`, while the base class keeps the items and moves them.
 */
#pragma once

#include "ui/layouts/CustomLayout.h"

namespace QorCommon {

/// A column.
class CustomVerticalLayout final : public CustomLayout {
public:
    // The left padding is added in both cases, so it moves centred items to the right too.
    enum class AnchorType { UpperCenter = 0, UpperLeft = 1 };
    BOOST_DESCRIBE_NESTED_ENUM(AnchorType, UpperCenter, UpperLeft)
    /// A rectangle that gets the height of the content.
    struct RectTransformSizeInfo {
        Ref<RectTransform> rectTransform;
        // If false, the rectangle gets the content's height as it is, and `minMaxHeight` is not
        // read.
        bool isMinMaxHeight = false;
        MinMaxValue minMaxHeight;
        BOOST_DESCRIBE_CLASS(RectTransformSizeInfo, (), (rectTransform, isMinMaxHeight, minMaxHeight), (), ())
    };

    AnchorType anchorType = AnchorType::UpperCenter;
    float spacing = 10;
    std::vector<RectTransformSizeInfo> sizeInfos;

    Prediction GetPredictedPositions(const Items& items) const override;

private:
    void ApplySizes(float contentSize) override;

    BOOST_DESCRIBE_CLASS(CustomVerticalLayout, (CustomLayout), (anchorType, spacing, sizeInfos), (), ())
};

} // namespace QorCommon
