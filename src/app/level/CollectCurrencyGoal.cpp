/*
 * Builds the coin goal and feeds it from the player's collecting component, whose events carry the
 * new total rather than the coins just picked up. The player unit must be set before Initialize.
 */
#include "app/level/CollectCurrencyGoal.h"

#include "foundation/extensions/FloatExtensions.h"
#include "units/components/Currency.h"

namespace Game {

void CollectCurrencyLevelGoalController::Initialize(Level& level) {
    goal = std::make_unique<CollectCurrencyGoal>(
        CurrencyKey::Coins, createIconCreator ? createIconCreator(CurrencyKey::Coins) : nullptr);
    auto* collect = level.GetPlayerUnit()->GetUnitComponent<CollectCurrencyComponent>();
    if (collect)
        currencyChanged = collect->OnCurrencyChanged.Subscribe(
            this, &CollectCurrencyLevelGoalController::Collect_OnCurrencyChanged);
}

void CollectCurrencyLevelGoalController::Collect_OnCurrencyChanged(Unit& unit, const CurrencyKey& key,
                                                                   float total) {
    if (key != goal->currencyKey) return;
    // Read before SetAmount overwrites it: going from 3 to a total of 5 raises 2.
    const int previous = goal->Current();
    goal->SetAmount(ToInt(total));
    OnGoalProgressChanged.Raise(*goal, unit, total - float(previous));
}

} // namespace Game
