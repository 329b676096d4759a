#pragma once

#include "units/systems/ISystem.h"

#include <unordered_map>

namespace Core::Units {

/// Gives what a cut unit drops to the one who cut it, if it collects.
class CollectCurrencySystem final : public ISystem {
public:
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override { subscriptions.erase(&unit); }
    void Dispose() override { subscriptions.clear(); }

private:
    std::unordered_map<Unit*, Subscription> subscriptions;
};

} // namespace Core::Units
