/*
 * Places items side by side in one pass, and shifts them in a second one if they are to be
 * centred. The calculation is a free function, so that a row can be predicted for any items and
 * parent; the class passes its own rectangle and settings to it. The base class calls ApplySizes
 * only after placing, so the prediction sees the width from before the fitting.
 */
#include "ui/layouts/CustomHorizontalLayout.h"

COMPONENT(QorCommon::CustomHorizontalLayout)

namespace QorCommon {

void CustomHorizontalLayout::Created() {
    if (!shouldSetChildsOnStart) return;
    Items items;
    for (int i = 0; i < GetObject().GetChildCount(); ++i)
        if (auto* rect = GetObject().GetChild(i).Get<RectTransform>()) items.emplace_back(rect);
    SetItemsToLayout(std::move(items));
}

void CustomHorizontalLayout::AddItemToLayout(RectTransform& item, bool shouldRecalculatePosition) {
    // A known item keeps its place in the row; at most the row is placed anew.
    const bool isNew = std::ranges::find(GetItems(), &item, &Ref<RectTransform>::Get) == GetItems().end();
    if (isNew)
        CustomLayout::AddItemToLayout(item, shouldRecalculatePosition);
    else if (shouldRecalculatePosition)
        UpdateCurrentLayout();
}

CustomLayout::Prediction CustomHorizontalLayout::GetPredictedPositions(const Items& items) const {
    // If the layout is itself fitted to the content, centring would go by a width that is about to
    // change.
    const bool isFitted = std::ranges::any_of(
        sizeInfos, [&](const auto& info) { return info.rectTransform == &GetRectTransform(); });
    return GetPredictedHorizontalLayoutPositions(items, GetRectTransform(), padding, spacing, anchorType,
                                                 isFitted);
}

void CustomHorizontalLayout::Placed() {
    if (!shouldSetParentHeight) return;
    const float height = GetRectTransform().GetSize().y;
    // The references need no check: UpdateCurrentLayout drops the empty ones before it calls this.
    for (const auto& item : GetItems()) item->SetSizeDelta({item->GetSizeDelta().x, height});
}

void CustomHorizontalLayout::ApplySizes(float contentSize) {
    for (const auto& info : sizeInfos)
        if (info.rectTransform)
            info.rectTransform->SetSizeDelta(
                {info.isMinMaxWidth ? info.minMaxWidth.Clamp(contentSize) : contentSize,
                 info.rectTransform->GetSizeDelta().y});
}

CustomLayout::Prediction GetPredictedHorizontalLayoutPositions(
    const CustomLayout::Items& items, const RectTransform& parent, const CustomLayout::Padding& padding,
    float spacing, CustomHorizontalLayout::AnchorType anchorType, bool isParentChangeWidthByChildren,
    const std::function<float(std::size_t)>& getLocalScale) {
    using AnchorType = CustomHorizontalLayout::AnchorType;
    const Vec2 size = parent.GetSize();
    const float top = float(padding.top);
    CustomLayout::Prediction prediction{std::vector<Vec2>(items.size())};
    float x = 0;
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (!CustomLayout::IsPlaced(items[i])) continue;
        const Vec2 pivot = items[i]->GetPivot();
        const Vec2 item = items[i]->GetSize() * Vec2(getLocalScale ? getLocalScale(i) : 1, 1);
        // With a parent 100 high, an item 40 high, a pivot of 0.5 and no padding, y is -20 at the
        // top, -20 - 30 = -50 in the middle and 20 - 100 = -80 at the bottom.
        float y = -item.y * pivot.y - top;
        if (anchorType == AnchorType::BottomCenter)
            y = item.y * pivot.y - top - size.y;
        else if (anchorType != AnchorType::UpperLeft)
            y -= (size.y - item.y) / 2;
        prediction.positions[i] = {x + item.x * pivot.x + float(padding.left), y};
        prediction.resultSize += item.x + (i + 1 < items.size() ? spacing : 0);
        x += item.x + spacing;
    }
    const bool isCentered = anchorType == AnchorType::MiddleCenter || anchorType == AnchorType::BottomCenter;
    // Only now is the whole width known, still without the padding: a row of 320 in a parent of
    // 400 moves right by 40.
    if (isCentered && !isParentChangeWidthByChildren)
        for (std::size_t i = 0; i < items.size(); ++i)
            if (CustomLayout::IsPlaced(items[i]))
                prediction.positions[i].x += (size.x - prediction.resultSize) / 2;
    prediction.resultSize = std::max(0.0f, prediction.resultSize + float(padding.left + padding.right));
    return prediction;
}

} // namespace QorCommon
