#pragma once

#include "units/core/UnitConfig.h"

namespace Game {

/// The order in which goals are shown: the first kinds are the most important ones.
class GoalsPriority final {
public:
    /// A kind of unit. It stands for all variants that have at least its own overrides.
    struct Info {
        UnitTypeSerialized unitType;
        UnitConfigAsset unitConfig;

        /// Null without a view template.
        UnitTypePtr ToUnitType() const;
        BOOST_DESCRIBE_CLASS(Info, (), (unitType, unitConfig), (), ())
    };

    explicit GoalsPriority(std::vector<Info> infos = {}) : subUnitTypesPriorities(std::move(infos)) {}

    /// Lower comes first; the largest number for a kind that isn't listed.
    int GetSortingPriority(const IUnitType& unitType) const;

private:
    std::vector<Info> subUnitTypesPriorities;
    mutable std::vector<UnitTypePtr> createdCachedTypes; // made when they are first needed
    BOOST_DESCRIBE_CLASS(GoalsPriority, (), (), (), (subUnitTypesPriorities))
};

} // namespace Game
