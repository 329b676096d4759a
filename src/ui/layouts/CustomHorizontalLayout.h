#pragma once

#include "ui/layouts/CustomLayout.h"

#include <functional>

namespace QorCommon {

/// A row.
class CustomHorizontalLayout final : public CustomLayout {
public:
    enum class AnchorType { UpperLeft = 0, MiddleLeft = 1, MiddleCenter = 2, BottomCenter = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(AnchorType, UpperLeft, MiddleLeft, MiddleCenter, BottomCenter)
    /// A rectangle that gets the width of the content.
    struct RectTransformSizeInfo {
        Ref<RectTransform> rectTransform;
        bool isMinMaxWidth = false;
        MinMaxValue minMaxWidth;
        BOOST_DESCRIBE_CLASS(RectTransformSizeInfo, (), (rectTransform, isMinMaxWidth, minMaxWidth), (), ())
    };

    AnchorType anchorType = AnchorType::MiddleCenter;
    bool shouldSetParentHeight = false; // the items become as high as the layout
    float spacing = 10;
    bool shouldSetChildsOnStart = false; // begins with all that is below its object
    std::vector<RectTransformSizeInfo> sizeInfos;

    /// Does not take the same item twice.
    void AddItemToLayout(RectTransform& item, bool shouldRecalculatePosition) override;
    Prediction GetPredictedPositions(const Items& items) const override;
    void Created() override;

private:
    void ApplySizes(float contentSize) override;
    float LimitShare(float share) const override { return share; }
    void Placed() override;

    BOOST_DESCRIBE_CLASS(CustomHorizontalLayout, (CustomLayout),
                         (anchorType, shouldSetParentHeight, spacing, shouldSetChildsOnStart, sizeInfos), (),
                         ())
};

/// Where any items would stand as a row in a parent's rectangle; nothing moves. They aren't centred in a
/// parent that will get their width. `getLocalScale` gives how much wider an item is going to be.
CustomLayout::Prediction GetPredictedHorizontalLayoutPositions(
    const CustomLayout::Items& items, const RectTransform& parent, const CustomLayout::Padding& padding,
    float spacing, CustomHorizontalLayout::AnchorType anchorType, bool isParentChangeWidthByChildren = true,
    const std::function<float(std::size_t index)>& getLocalScale = nullptr);

} // namespace QorCommon
