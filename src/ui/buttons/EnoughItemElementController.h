/*
 * Declares the watcher that ties a number's look to the wallet. It checks once when built, again
 * for each new price and whenever the storage reports a change for the item's key, until Dispose
 * ends the subscription.
 */
#pragma once

#include "foundation/items/ItemsStorage.h"
#include "ui/elements/CountedElement.h"
#include "ui/texts/TextMaterial.h"

namespace View {

/// Colours a price by whether the wallet can pay it.
class EnoughItemElementController final {
public:
    struct TextData {
        TextMaterial material;
        Color color;
    };

    // The check inside the constructor comes before anyone can subscribe, so read IsEnough once
    // after building.
    Event<EnoughItemElementController&> OnEnoughStatusChanged;

    EnoughItemElementController(CountedElement& countedElement, const TextData& normalTextData,
                                const TextData& notEnoughTextData, Core::Items::ItemsStorage& itemsStorage,
                                const Core::Items::Item& itemData);

    void UpdateItemData(const Core::Items::Item& newItemData);
    void UpdateInfo();
    bool IsEnough() const { return isEnough; }
    void Dispose() { amountChanges.End(); }

private:
    const Ref<CountedElement> countedElement;
    const TextData normalTextData, notEnoughTextData;
    // Held by reference: the storage must outlive this object.
    Core::Items::ItemsStorage& itemsStorage;
    Core::Items::Item itemData;
    // Starts false, so a first result of enough counts as a change.
    bool isEnough = false;
    Subscription amountChanges;
};

} // namespace View
