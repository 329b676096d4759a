#pragma once

#include "ui/layouts/CustomLayout.h"

namespace QorCommon {

/// Rows of equal cells; each row is centred, a short last one too.
class CustomGroupLayout final : public CustomLayout {
public:
    enum class VerticalAnchorType { UpperCenter = 0, MiddleCenter = 1 };
    BOOST_DESCRIBE_NESTED_ENUM(VerticalAnchorType, UpperCenter, MiddleCenter)
    /// A rectangle that gets the size of the grid.
    struct RectTransformSizeInfo {
        Ref<RectTransform> rectTransform;
        bool shouldApplyHeight = false, isMinMaxHeight = false;
        MinMaxValue minMaxHeight;
        bool shouldApplyWidth = false, isMinMaxWidth = false;
        MinMaxValue minMaxWidth;
        BOOST_DESCRIBE_CLASS(RectTransformSizeInfo, (),
                             (rectTransform, shouldApplyHeight, isMinMaxHeight, minMaxHeight,
                              shouldApplyWidth, isMinMaxWidth, minMaxWidth),
                             (), ())
    };

    VerticalAnchorType verticalAnchorType = VerticalAnchorType::UpperCenter;
    int columnCount = 3; // at least 1
    Vec2 cellSize{100};
    Vec2 spacing{10};
    std::vector<RectTransformSizeInfo> sizeInfos;

    Prediction GetPredictedPositions(const Items& items) const override;

private:
    void ApplySizes(float contentSize) override;
    bool FitsBeforePlacing() const override { return true; }
    /// Of so many cells in one direction, with the gaps between them.
    float Span(int cells, int axis) const {
        return cellSize[axis] * float(cells) + spacing[axis] * float(std::max(cells - 1, 0));
    }

    BOOST_DESCRIBE_CLASS(CustomGroupLayout, (CustomLayout),
                         (verticalAnchorType, columnCount, cellSize, spacing, sizeInfos), (), ())
};

} // namespace QorCommon
