/*
 * Writes a count beside an icon and, where asked to, fits both to the width of the number.
 * SetCount turns the count into text, puts it into the format if there is one, and lets
 * UpdateLayout measure the result. Created has to run before UpdateLayout, as it records the icon
 * size that shrinking starts from.
 */
#include "ui/elements/CountedElement.h"

#include "engine/core/Numbers.h"
#include "foundation/types/LongNumber.h"
#include "ui/texts/FormatText.h"

COMPONENT(View::CountedElement)

namespace View {

void CountedElement::Created() {
    // What is below is created later.
    RectTransform& picture = icon->GetObject().GetOrAdd<RectTransform>();
    RectTransform& number = countText->GetObject().GetOrAdd<RectTransform>();
    iconSize = picture.GetSize();
    if (!layoutForUpdate) return;
    layoutForUpdate->AddItemToLayout(isAmountFirst ? number : picture, false);
    layoutForUpdate->AddItemToLayout(isAmountFirst ? picture : number, false);
}

void CountedElement::UpdateInfo(const Asset<Texture>& sprite, float amount) {
    SetIcon(sprite);
    SetCount(amount);
}

void CountedElement::SetIcon(const Asset<Texture>& sprite) { icon->sprite = sprite; }

void CountedElement::SetCount(float count) {
    const std::string text =
        isFloatPrettyPrinted ? LongNumberUtilities::ToPrettyString(count) : NumberText(count);
    countText->text = format.empty() ? text : FormatText(format, {text});
    UpdateLayout();
}

void CountedElement::UpdateLayout() {
    if (!shouldUsePreferredWidth) return;
    float width = countText->GetPreferredWidth();
    if (maxTextWidth > 0) {
        // Scales from the recorded size, not the current one, so repeated calls don't add up and a
        // shorter text brings the icon back. With a maximum of 80 and a text of 100, the factor is
        // 0.8 and the number becomes 80 wide.
        const float shrinking = width > maxTextWidth ? maxTextWidth / width : 1;
        IconRectTransform().SetSize(iconSize * shrinking);
        width = std::min(width, maxTextWidth);
    }
    RectTransform& number = countText->GetRectTransform();
    number.SetSize({width, number.GetSize().y});
    if (layoutForUpdate) layoutForUpdate->UpdateCurrentLayout();
}

} // namespace View
