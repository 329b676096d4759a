/*
 * Sets a rectangle's anchors to the safe area as shares of the screen, on creation and again in
 * LateUpdate, writing them just when they differ.
 */
#include "ui/windows/SafeArea.h"

#include "engine/render/Graphics.h"

COMPONENT(QorCommon::SafeArea)

namespace QorCommon {

void SafeArea::UpdateArea(bool isAreaX, bool isAreaY) {
    isSafeAreaX = isAreaX;
    isSafeAreaY = isAreaY;
    const Vec2 screen = GetWorld().graphics.screenSize;
    const Rect& safe = GetWorld().graphics.safeArea;
    Rect area{Vec2(0), screen};
    if (isSafeAreaX) area.min.x = safe.min.x * scaleX.minValue, area.max.x = safe.max.x * scaleX.maxValue;
    if (isSafeAreaY) area.min.y = safe.min.y * scaleY.minValue, area.max.y = safe.max.y * scaleY.maxValue;
    auto& rect = *GetObject().Get<RectTransform>();
    // On a screen 2000 high, edges at 100 and 1900 give 0.05 and 0.95.
    const Vec2 min = area.min / screen, max = area.max / screen;
    if (rect.GetAnchorMin() != min || rect.GetAnchorMax() != max) rect.SetAnchors(min, max);
}

} // namespace QorCommon
