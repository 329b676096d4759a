/*
 * Shows a currency picture and writes the amount with a plus sign into each text that is set.
 */
#include "ui/buttons/AddCurrencyButton.h"

COMPONENT(View::AddCurrencyButton)

namespace View {

void AddCurrencyButton::SetAmount(int amount, const Asset<Texture>& icon) {
    currencyImage->sprite = icon;
    for (const auto& text : texts)
        if (text) text->text = "+" + std::to_string(amount);
}

} // namespace View
