/*
 * Holds two subscriptions for each upgradable unit, keyed by its address.
 */
#pragma once

#include "units/components/UnitLevelComponent.h"
#include "units/systems/ISystem.h"

#include <unordered_map>

namespace Core::Units {

/// Gives a unit what its new level offers.
class UpgradeSystem final : public ISystem {
public:
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override { subscriptions.erase(&unit); }

private:
    static void UpdateParameters(Unit& unit);

    struct Changes {
        Subscription level, additionalLevel;
    };
    // The listeners refer to the unit, so its entry must go before the unit does; adding it again
    // replaces the entry.
    std::unordered_map<Unit*, Changes> subscriptions;
};

} // namespace Core::Units
