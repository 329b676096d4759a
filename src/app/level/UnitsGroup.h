#pragma once

#include "engine/core/Event.h"
#include "level-content/templates/UnitsGroupConfig.h"
#include "units/core/Unit.h"

#include <unordered_set>
#include <vector>

namespace Game {

/// Units that were created together, and how many of them are left.
class UnitsGroup final {
public:
    Event<UnitsGroup&, Unit&> OnUnitRemoved;

    /// The configuration must outlive it.
    UnitsGroup(const UnitsGroupConfig& unitsGroupConfig, std::vector<Unit*> units)
        : unitsGroupConfig(unitsGroupConfig), startUnitsCount(int(units.size())), leftUnits(std::move(units)),
          leftUnitsSet(leftUnits.begin(), leftUnits.end()) {}

    const UnitsGroupConfig& unitsGroupConfig;
    const int startUnitsCount;

    /// In the order of their creation.
    const std::vector<Unit*>& LeftUnits() const { return leftUnits; }
    bool Contains(Unit& unit) const { return leftUnitsSet.contains(&unit); }
    void RemoveUnit(Unit& unit) {
        if (!leftUnitsSet.erase(&unit)) return;
        std::erase(leftUnits, &unit);
        OnUnitRemoved.Raise(*this, unit);
    }

private:
    std::vector<Unit*> leftUnits;
    std::unordered_set<Unit*> leftUnitsSet;
};

} // namespace Game
