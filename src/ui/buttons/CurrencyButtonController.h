#pragma once

#include "engine/ui/Canvas.h"
#include "ui/buttons/CurrencyButton.h"
#include "ui/buttons/EnoughItemElementController.h"

#include <memory>

namespace View {

/// Binds a button to its price and to the wallet. A click asks the owner to buy.
class CurrencyButtonController final {
public:
    using CurrenciesConfig = VortaConfigs::Currency::CurrenciesConfig;

    /// The purchase was refused.
    Event<CurrencyButtonController&> OnNotEnough;

    /// For effects of the owner.
    const std::string Placement;
    const Ref<Canvas> ParentCanvas;

    /// The wallet and the view data must outlive it.
    CurrencyButtonController(CurrencyButton& button, Core::Items::ItemsStorage& itemsStorage,
                             const CurrenciesConfig& currenciesViews, const Core::Items::Item& itemData,
                             std::function<bool()> tryPurchase, std::string placement, Canvas* parentCanvas,
                             bool shouldChangeStateOnNotEnough = false);

    void UpdateItem(const Core::Items::Item& newItem);
    const Core::Items::Item& ItemData() const { return itemData; }
    void Dispose();

private:
    const Ref<CurrencyButton> button;
    Core::Items::ItemsStorage& itemsStorage;
    const CurrenciesConfig& currenciesViews;
    const bool shouldChangeStateOnNotEnough;
    const std::function<bool()> tryPurchase;
    Core::Items::Item itemData;
    std::unique_ptr<EnoughItemElementController> enoughItemElementController;
    Subscription enoughChanges, clicks;
};

} // namespace View
