#pragma once

#include "units/grass/CuttableZoneUnitComponent.h"
#include "units/systems/ISystem.h"

namespace Core::Units {

/// Reports mown blades as cut pieces of their field, and fells what is left of a field that is nearly mown.
class GrassesSystem final : public ISystem {
public:
    /// A field falls as a whole once this share of it is cut (0 to 1). With the flag, fields that count for a
    /// goal go by the number of blades that they name themselves.
    GrassesSystem(float autoCutGrassAfterPercent, bool shouldCustomAutoCutMissionUnits)
        : autoCutGrassAfterPercent(autoCutGrassAfterPercent),
          shouldCustomAutoCutMissionUnits(shouldCustomAutoCutMissionUnits) {}

    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;
    void Dispose() override { fields.clear(); }

private:
    struct Field {
        CuttableZoneUnitComponent* zone;
        Subscription countChanges;
    };

    void Grass_OnGrassesCountChanged(CuttableZoneUnitComponent& zone, int from, int to) const;
    bool ShouldFall(const CuttableZoneUnitComponent& zone) const;

    float autoCutGrassAfterPercent;
    bool shouldCustomAutoCutMissionUnits;
    std::vector<Field> fields;
};

} // namespace Core::Units
