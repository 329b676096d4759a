#include "units/components/HealthComponent.h"

#include <algorithm>

namespace Core::Units {

void HealthComponent::Change(int amount, Unit* changedUnit) {
    const int before = healthCount;
    healthCount = std::max(amount, 0);
    OnHealthChanged.Raise(*this, changedUnit, before < amount);
    if (IsKilled()) OnHealthZero.Raise(changedUnit); // unless a handler gave new health
}

} // namespace Core::Units
