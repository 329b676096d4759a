#pragma once

#include "foundation/items/CurrenciesConfig.h"
#include "foundation/items/ItemsStorage.h"
#include "meta/coins/CurrencyBar.h"

namespace View {

/// Shows how much of a currency the wallet holds.
class CurrencyBarController final {
public:
    /// The wallet must outlive it.
    CurrencyBarController(View::CurrencyBar& currencyBar, const Core::Currency::CurrencyKey& itemKey,
                          Core::Items::ItemsStorage& itemsStorage,
                          const VortaConfigs::Currency::CurrenciesConfig& currenciesViews,
                          bool shouldSubscribeOnStart = true);

    void StartSubscribing();
    /// The counter keeps what it shows.
    void StopSubscribing() { amountChanges.End(); }
    void UpdateBar();
    /// Only on the counter.
    void SetAmount(float amount);
    /// On top of the stored amount from the next change on, and of the shown one at once.
    void SetAdditionalAmount(float amount);
    void PlayBounceAnimation();
    float CurrentAmount() const { return currentAmount; }
    /// Null once its window is gone.
    View::CurrencyBar* CurrencyBar() const { return currencyBar.Get(); }
    void Dispose();

private:
    const Ref<View::CurrencyBar> currencyBar;
    const std::string itemKey;
    Core::Items::ItemsStorage& itemsStorage;
    float additionalAmount = 0, currentAmount = 0;
    Subscription amountChanges;
    Ref<Tween> bounceTween;
};

} // namespace View
