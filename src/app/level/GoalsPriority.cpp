/*
 * Ranks a unit type by its place in the configured list, taking the first entry for which the
 * type's IsParentFor holds.
 */
#include "app/level/GoalsPriority.h"

#include <algorithm>
#include <limits>

namespace Game {

UnitTypePtr GoalsPriority::Info::ToUnitType() const {
    return unitType.ViewTemplate() ? unitType.ToUnitType(unitConfig.Share()) : nullptr;
}

int GoalsPriority::GetSortingPriority(const IUnitType& unitType) const {
    // Entries without a view template are cached as null to keep the places: in A, null, C the
    // last has priority 2.
    if (createdCachedTypes.empty())
        for (const Info& info : subUnitTypesPriorities) createdCachedTypes.push_back(info.ToUnitType());
    const auto found = std::ranges::find_if(
        createdCachedTypes, [&](const UnitTypePtr& type) { return type && unitType.IsParentFor(*type); });
    return found == createdCachedTypes.end() ? std::numeric_limits<int>::max()
                                             : int(found - createdCachedTypes.begin());
}

} // namespace Game
