#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "foundation/items/CurrencyData.h"
#include "units/core/UnitComponent.h"

namespace Core::Units {

/// What each cut piece of a unit gives to a collector.
class GiveCurrencyOnCutComponent final : public UnitComponent {
public:
    explicit GiveCurrencyOnCutComponent(std::vector<Currency::CurrencyData> giveCurrencyOnCut)
        : giveCurrencyOnCut(std::move(giveCurrencyOnCut)) {}
    const std::vector<Currency::CurrencyData> giveCurrencyOnCut;
};

/// Collects what the unit cuts out of others in a level; the wallet is not touched.
class CollectCurrencyComponent final : public UnitComponent {
public:
    Event<Unit& /*fromWho*/, const Currency::CurrencyKey&, float /*newTotal*/> OnCurrencyChanged;

    const OrderedMap<Currency::CurrencyKey, float>& CollectedCurrency() const { return collectedCurrency; }
    void AddCurrency(Unit& fromWho, const Currency::CurrencyKey& key, float amount) {
        const float total = collectedCurrency[key] += amount;
        OnCurrencyChanged.Raise(fromWho, key, total);
    }

private:
    OrderedMap<Currency::CurrencyKey, float> collectedCurrency;
};

} // namespace Core::Units
