#pragma once

#include "engine/core/Event.h"
#include "units/core/UnitComponent.h"

#include <optional>

namespace Core::Units {

/// How much a unit can take; never below 0.
class HealthComponent final : public UnitComponent {
public:
    Event<HealthComponent&, Unit* /*who changed it; null for nobody*/, bool /*increased*/> OnHealthChanged;
    /// After every change that leaves nothing, also when nothing was left before.
    Event<Unit* /*who changed it*/> OnHealthZero;

    /// What its views have broken off: less than its health tells when a saw that was too small has hurt it.
    /// Empty before the first view.
    std::optional<int> brokenParts;

    explicit HealthComponent(int healthCount) : defaultHealthCount(healthCount), healthCount(healthCount) {}

    int DefaultHealthCount() const { return defaultHealthCount; }
    int HealthCount() const { return healthCount; }
    bool IsKilled() const { return healthCount <= 0; }

    void AddHealth(int added, Unit* changedUnit) { Change(healthCount + added, changedUnit); }
    void RemoveHealth(int removed, Unit* changedUnit) { Change(healthCount - removed, changedUnit); }
    void SetHealthZero(Unit* changedUnit) { Change(0, changedUnit); }

private:
    void Change(int amount, Unit* changedUnit);

    int defaultHealthCount, healthCount;
};

} // namespace Core::Units
