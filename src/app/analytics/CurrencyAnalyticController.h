/*
 * Passes every change of the currency storage on to ApiService as income or outcome, with the
 * amount and the total before the change cut to whole numbers.
 */
#pragma once

#include "foundation/extensions/FloatExtensions.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "foundation/service/ApiService.h"

namespace Game {

/// Reports what the player earns and spends, with what he had before.
class CurrencyAnalyticController final {
public:
    /// The storage must outlive it.
    explicit CurrencyAnalyticController(Core::Items::PlayerCurrencyStorage& playerCurrencyStorage)
        : itemChanges(playerCurrencyStorage.OnItemChanged.Subscribe(
              this, &CurrencyAnalyticController::Storage_OnItemChanged)) {}

private:
    void Storage_OnItemChanged(const Core::Items::ItemChangedInfo& info) {
        // Fractions are cut toward zero, not rounded: a change of 12.9 is reported as 12.
        const int amount = ToInt(std::trunc(info.amount)), total = ToInt(std::trunc(info.amountBeforeChange));
        ApiService& service = *ApiService::Instance();
        // Whatever is not an Add goes out as spending.
        if (info.changeType == Core::Items::ChangeType::Add)
            service.SoftInCome(amount, total, info.placement);
        else
            service.SoftOutCome(amount, total, info.placement);
    }

    Subscription itemChanges;
};

} // namespace Game
