/*
 * Switches a button between a price and a free text, and fills in the text looks that were not
 * authored.
 */
#include "ui/buttons/CurrencyButton.h"

COMPONENT(View::CurrencyButton)

namespace View {

void CurrencyButton::Created() {
    if (!button) button = GetObject().Get<CustomButton>();
    // The number's look is read here, before a controller recolours it. CurrencyButtonController
    // dereferences these optionals, so Created must have run before it builds its colouring.
    const Label& number = *countedItem->countText;
    const TextMaterial material{number.outlineColor, number.outlineWidth};
    if (!normalPriceTextColor) normalPriceTextColor = number.color;
    if (!normalPriceTextMaterial) normalPriceTextMaterial = material;
    if (!notEnoughPriceTextMaterial) notEnoughPriceTextMaterial = material;
}

void CurrencyButton::SetupPrice(const Core::Items::Item& price,
                                const VortaConfigs::Currency::CurrencyInfo& view) {
    if (freeText) freeText->SetEnabled(false);
    countedItem->GetObject().SetActive(true);
    countedItem->UpdateInfo(view.icon, price.amount);
}

// The counterpart of SetupPrice: each undoes what the other switched, so they can be called in any
// order.
void CurrencyButton::SetFree() {
    if (freeText) freeText->SetEnabled(true);
    countedItem->GetObject().SetActive(false);
}

void CurrencyButton::UpdateLockUnlockButton(bool isUnlocked) {
    if (isUnlocked)
        button->UnlockOnlyVisual();
    else
        button->LockOnlyVisual();
}

} // namespace View
