/*
 * Stretches a filling from the left or the bottom edge of its background. Created pins it to that
 * edge, so that UpdateVisuals can set its length through the size delta alone.
 */
#include "ui/elements/FilledImage.h"

COMPONENT(View::FilledImage)

namespace View {

void FilledImage::Created() {
    if (!fillRect) return;
    fillRect->SetAnchors({0, 0}, isHorizontal ? Vec2(0, 1) : Vec2(1, 0));
    fillRect->SetPivot({0, isHorizontal ? 0.5f : 0});
    fillRect->SetAnchoredPosition(Vec2(0));
    UpdateVisuals();
}

void FilledImage::SetValue(float value) {
    currentValue = Clamp01(value);
    UpdateVisuals();
}

void FilledImage::UpdateVisuals() {
    if (!fillRect || !backgroundRect) return;
    const Vec2 background = backgroundRect->GetSize();
    Vec2 size = fillRect->GetSizeDelta();
    if (!isHorizontal)
        size.y = std::max(minimalSize, background.y * currentValue);
    else if (overridenSizeWhen0 >= 0 && currentValue <= 0)
        size.x = overridenSizeWhen0;
    else
        size.x = minimalSize + (background.x - minimalSize) * Clamp01(currentValue);
    fillRect->SetSizeDelta(size);
}

} // namespace View
