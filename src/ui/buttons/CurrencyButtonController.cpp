/*
 * Connects a price button to a purchase callback and, if asked, to the wallet. The constructor
 * shows the first price through UpdateItem and then listens for clicks. UpdateItem can be called
 * again for a new price, and the helper that watches the wallet is built on first need and kept.
 */
#include "ui/buttons/CurrencyButtonController.h"

#include "foundation/extensions/FloatExtensions.h"

namespace View {

CurrencyButtonController::CurrencyButtonController(CurrencyButton& button,
                                                   Core::Items::ItemsStorage& itemsStorage,
                                                   const CurrenciesConfig& currenciesViews,
                                                   const Core::Items::Item& itemData,
                                                   std::function<bool()> tryPurchase, std::string placement,
                                                   Canvas* parentCanvas, bool shouldChangeStateOnNotEnough)
    : Placement(std::move(placement)), ParentCanvas(parentCanvas), button(button), itemsStorage(itemsStorage),
      currenciesViews(currenciesViews), shouldChangeStateOnNotEnough(shouldChangeStateOnNotEnough),
      tryPurchase(std::move(tryPurchase)) {
    UpdateItem(itemData);
    clicks = button.OnButtonClicked().Subscribe([this](CustomButton&) {
        // The member is meant: the constructor's parameter of the same name has already been moved
        // from.
        if (!this->tryPurchase()) OnNotEnough.Raise(*this);
    });
}

void CurrencyButtonController::UpdateItem(const Core::Items::Item& newItem) {
    itemData = newItem;
    // An amount of about 0 counts as free, and no currency view is looked up for it.
    if (Approximately(itemData.amount, 0))
        button->SetFree();
    else
        button->SetupPrice(itemData, currenciesViews.GetView(itemData.key));
    // Without this flag the wallet is not watched, and the button keeps its look however little is
    // owned.
    if (!shouldChangeStateOnNotEnough) return;
    if (enoughItemElementController)
        enoughItemElementController->UpdateItemData(itemData);
    else {
        using TextData = EnoughItemElementController::TextData;
        // The dereferenced looks are filled by CurrencyButton::Created, which must have run by
        // now.
        enoughItemElementController = std::make_unique<EnoughItemElementController>(
            *button->countedItem, TextData{*button->normalPriceTextMaterial, *button->normalPriceTextColor},
            TextData{*button->notEnoughPriceTextMaterial, button->notEnoughPriceTextColor}, itemsStorage,
            itemData);
        enoughChanges = enoughItemElementController->OnEnoughStatusChanged.Subscribe(
            [this](EnoughItemElementController& enough) {
                if (button) button->UpdateLockUnlockButton(enough.IsEnough());
            });
    }
    // Set by hand, because the helper's constructor does its first check before the subscription
    // above exists, and a new price may leave the status as it was, which raises nothing.
    button->UpdateLockUnlockButton(enoughItemElementController->IsEnough());
}

void CurrencyButtonController::Dispose() {
    if (enoughItemElementController) enoughItemElementController->Dispose();
    enoughChanges.End();
    clicks.End();
}

} // namespace View
