/*
 * Compares the wallet with a price, repaints the number accordingly and reports when the answer
 * flips.
 */
#include "ui/buttons/EnoughItemElementController.h"

namespace View {

EnoughItemElementController::EnoughItemElementController(CountedElement& countedElement,
                                                         const TextData& normalTextData,
                                                         const TextData& notEnoughTextData,
                                                         Core::Items::ItemsStorage& itemsStorage,
                                                         const Core::Items::Item& itemData)
    : countedElement(countedElement), normalTextData(normalTextData), notEnoughTextData(notEnoughTextData),
      itemsStorage(itemsStorage) {
    UpdateItemData(itemData);
}

void EnoughItemElementController::UpdateItemData(const Core::Items::Item& newItemData) {
    itemData = newItemData;
    // The key may differ from the last one, so the subscription is replaced before the look is
    // refreshed.
    amountChanges = itemsStorage.SubscribeToItemAmountChanged(itemData.key, [this] { UpdateInfo(); });
    UpdateInfo();
}

void EnoughItemElementController::UpdateInfo() {
    // Stores the new answer and returns the old one. Owning exactly the price is enough: 50
    // against 50 gives true, 49 gives false.
    const bool wasEnough = std::exchange(isEnough, itemsStorage.GetAmount(itemData.key) >= itemData.amount);
    if (countedElement) {
        const TextData& look = isEnough ? normalTextData : notEnoughTextData;
        countedElement->countText->color = look.color;
        look.material.Apply(*countedElement->countText);
    }
    // Going from 60 to 55 against a price of 50 repaints the number but raises nothing; going to
    // 45 does.
    if (isEnough != wasEnough) OnEnoughStatusChanged.Raise(*this);
}

} // namespace View
