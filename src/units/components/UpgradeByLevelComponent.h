#pragma once

#include "units/components/SlowDown.h"

#include <vector>

namespace Core::Units {

/// What the saw can do on one level.
struct UpgradeConfig {
    float cutRadius = 0, newSpeed = 0;
    int newDamage = 0;
    float newDamageDelay = 0;
    SlowDownCoefficients newSlowDownCoefficients;
};

/// What each level gives to a unit.
class UpgradeByLevelComponent final : public UnitComponent {
public:
    Event<UpgradeByLevelComponent&> OnAdditionalLevelChanged;

    /// For level 1, and for level 2, 3, …
    UpgradeByLevelComponent(UpgradeConfig defaultUpgrade, std::vector<UpgradeConfig> upgrades)
        : defaultUpgrade(std::move(defaultUpgrade)), upgrades(std::move(upgrades)) {}

    /// Beyond the last one it stays as it is.
    const UpgradeConfig& GetUpgrade(int level) const {
        if (level <= 1 || upgrades.empty()) return defaultUpgrade;
        return upgrades[std::min(std::size_t(level) - 2, upgrades.size() - 1)];
    }

    /// Levels that a booster adds for a time.
    int AdditionalLevel() const { return additionalLevel; }
    void ChangeAdditionalLevel(int newAdditionalLevel) {
        additionalLevel = newAdditionalLevel;
        OnAdditionalLevelChanged.Raise(*this);
    }

private:
    UpgradeConfig defaultUpgrade;
    std::vector<UpgradeConfig> upgrades;
    int additionalLevel = 0;
};

} // namespace Core::Units
