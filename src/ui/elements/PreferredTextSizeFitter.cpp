/*
 * Measures a text, keeps the result within limits and sizes the frame around it. Whoever changes
 * the text other than by SetText has to call FixSize afterwards.
 */
#include "ui/elements/PreferredTextSizeFitter.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::PreferredTextSizeFitter)

namespace View {

void PreferredTextSizeFitter::SetText(const std::string& newText) {
    text->text = newText;
    FixSize();
}

void PreferredTextSizeFitter::FixSize() {
    RectTransform& rect = text->GetRectTransform();
    Vec2 size = rect.GetSize();
    if (shouldControlWidth) size.x = minMaxTextWidth.Clamp(text->GetPreferredWidth());
    if (shouldControlHeight) {
        // The width has to be settled first, because the line breaks and so the height depend on
        // it.
        size.y = text->GetPreferredHeight(size.x);
        // With a highest height of 100, a text of 102 keeps its 102, while one of 104 is cut to
        // 100.
        if (size.y < minMaxTextHeight.minValue || size.y > minMaxTextHeight.maxValue + HEIGHT_ERROR)
            size.y = minMaxTextHeight.Clamp(size.y);
    }
    rect.SetSize(size);
    const auto both = [](const MinMaxValue& margins) { return margins.minValue + margins.maxValue; };
    if (mainRectTransform)
        mainRectTransform->SetSize(size + Vec2(both(textXBorderOffset), both(textYBorderOffset)));
}

} // namespace View
