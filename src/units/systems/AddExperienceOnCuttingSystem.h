#pragma once

#include "units/components/UnitLevelComponent.h"
#include "units/systems/ISystem.h"

#include <unordered_map>

namespace Core::Units {

/// Pays experience to those who cut. What is cut pays zone by zone, in equal payments.
class AddExperienceOnCuttingSystem final : public ISystem {
public:
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;

private:
    struct Cuttable {
        ExperienceZone* zone;
        Subscription cutting;
    };
    /// Pieces that have not been paid for yet, by zone; multiplied, as the zone counts them.
    using UnpaidPieces = std::unordered_map<ExperienceZone*, std::int64_t>;

    void ProcessCut(UnitLevelComponent& level, ICuttableUnitComponent& cuttable, int amount);
    void Forget(ICuttableUnitComponent& cuttable);

    std::unordered_map<UnitLevelComponent*, UnpaidPieces> unitLevelData;
    std::unordered_map<ExperienceZoneConfigPtr, ExperienceZone> zones;
    std::unordered_map<ICuttableUnitComponent*, Cuttable> cuttables;
};

} // namespace Core::Units
