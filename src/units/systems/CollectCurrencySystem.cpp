/*
 * Subscribes to the cuts of units that drop currency and pays each cut to the collector on the
 * cutting unit, if it has one.
 */
#include "units/systems/CollectCurrencySystem.h"

#include "units/components/Currency.h"
#include "units/components/ICuttableUnitComponent.h"

namespace Core::Units {

void CollectCurrencySystem::TryAddUnit(Unit& unit) {
    const auto* drops = unit.GetUnitComponent<GiveCurrencyOnCutComponent>();
    auto* cuttable = unit.GetUnitComponent<ICuttableUnitComponent>();
    if (!drops || !cuttable) return;
    // Holds on to the unit and its drops, so the subscription must end before they do.
    const auto give = [&unit, drops](ICuttableUnitComponent&, Unit* whoCut, int amount) {
        auto* collector = whoCut ? whoCut->GetUnitComponent<CollectCurrencyComponent>() : nullptr;
        if (!collector) return;
        // Three pieces at 0.5 each give 1.5.
        for (const auto& data : drops->giveCurrencyOnCut)
            collector->AddCurrency(unit, data.key, float(amount) * data.amount);
    };
    subscriptions.insert_or_assign(&unit, cuttable->OnCut.Subscribe(give));
}

} // namespace Core::Units
