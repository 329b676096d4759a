/*
 * Works out a grid from the count of placed items, the cell size and the gaps. The base class
 * predicts twice in an update: first for the height that ApplySizes hands out, then again, because
 * the layout's own rectangle may be among those resized. Nothing is moved here.
 */
#include "ui/layouts/CustomGroupLayout.h"

COMPONENT(QorCommon::CustomGroupLayout)

namespace QorCommon {

CustomLayout::Prediction CustomGroupLayout::GetPredictedPositions(const Items& items) const {
    const int count = int(std::ranges::count_if(items, IsPlaced)), columns = std::max(columnCount, 1);
    // Rounds up: 7 items in 3 columns give (7 + 2) / 3 = 3 rows.
    const int rows = (count + columns - 1) / columns;
    const Vec2 inside =
        GetRectTransform().GetSize() - Vec2(padding.left + padding.right, padding.top + padding.bottom);
    float top = float(padding.top);
    if (verticalAnchorType == VerticalAnchorType::MiddleCenter) top += (inside.y - Span(rows, 1)) / 2;

    Prediction prediction{std::vector<Vec2>(items.size())};
    int index = 0;
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (!IsPlaced(items[i])) continue;
        const int row = index / columns, column = index % columns;
        // Of 7 items in 3 columns the last row gets min(3, 7 - 6) = 1, and is centred by that.
        const int inRow = std::min(columns, count - row * columns);
        const Vec2 item = items[i]->GetSize(), pivot = items[i]->GetPivot();
        const float left = float(padding.left) + (inside.x - Span(inRow, 0)) / 2;
        prediction.positions[i] = {left + (cellSize.x + spacing.x) * float(column) + item.x * pivot.x,
                                   -top - (cellSize.y + spacing.y) * float(row) - item.y * (1 - pivot.y)};
        ++index;
    }
    prediction.resultSize = std::max(0.0f, Span(rows, 1) + float(padding.top + padding.bottom));
    return prediction;
}

void CustomGroupLayout::ApplySizes(float contentSize) {
    // All columns count, even if the items fill fewer: 3 of 100 with gaps of 10 make 320 before
    // the padding.
    const float gridWidth = Span(columnCount, 0) + float(padding.left + padding.right);
    for (const auto& info : sizeInfos) {
        if (!info.rectTransform) continue;
        Vec2 size = info.rectTransform->GetSizeDelta();
        if (info.shouldApplyWidth)
            size.x = info.isMinMaxWidth ? info.minMaxWidth.Clamp(gridWidth) : gridWidth;
        if (info.shouldApplyHeight)
            size.y = info.isMinMaxHeight ? info.minMaxHeight.Clamp(contentSize) : contentSize;
        info.rectTransform->SetSizeDelta(size);
    }
}

} // namespace QorCommon
