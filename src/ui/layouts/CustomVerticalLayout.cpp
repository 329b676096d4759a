/*
 * Stacks items downwards from the top padding, each centred in the width or set to the left. Items
 * that aren't placed are passed over, but keep their entry in the result. Only the width of the
 * rectangle is read, so ApplySizes can change its height after the placing and the positions still
 * hold.
 */
#include "ui/layouts/CustomVerticalLayout.h"

COMPONENT(QorCommon::CustomVerticalLayout)

namespace QorCommon {

CustomLayout::Prediction CustomVerticalLayout::GetPredictedPositions(const Items& items) const {
    const float width = GetRectTransform().GetSize().x;
    Prediction prediction{std::vector<Vec2>(items.size()), float(padding.top)};
    float y = -float(padding.top);
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (!IsPlaced(items[i])) continue;
        const Vec2 item = items[i]->GetSize(), pivot = items[i]->GetPivot();
        const float indent = anchorType == AnchorType::UpperCenter ? (width - item.x) / 2 : 0;
        prediction.positions[i] = {float(padding.left) + item.x * pivot.x + indent,
                                   y - item.y * (1 - pivot.y)};
        // Two items of 50 with a gap of 10 and paddings of 5 end at 5 + 50 + 10 + 50 + 5 = 120.
        prediction.resultSize += item.y + (i + 1 < items.size() ? spacing : 0);
        y -= item.y + spacing;
    }
    prediction.resultSize = std::max(0.0f, prediction.resultSize + float(padding.bottom));
    return prediction;
}

void CustomVerticalLayout::ApplySizes(float contentSize) {
    for (const auto& info : sizeInfos)
        if (info.rectTransform)
            info.rectTransform->SetSizeDelta(
                {info.rectTransform->GetSizeDelta().x,
                 info.isMinMaxHeight ? info.minMaxHeight.Clamp(contentSize) : contentSize});
}

} // namespace QorCommon
