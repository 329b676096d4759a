#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Core::Units {
class UnitConfig;
}

namespace Game {

/// A unit that a level starts with.
struct UnitSpawnInfo {
    /// Shared by the units of one preset.
    std::string subGroupId;
    std::shared_ptr<const Core::Units::UnitConfig> unitConfig;
    Vec3 position{0};
    Quat rotation = NoRotation;
    Vec3 scale{1};

    UnitSpawnInfo CloneWithNewTransform(Vec3 newPosition, const Quat& newRotation, Vec3 newScale) const {
        return {subGroupId, unitConfig, newPosition, newRotation, newScale};
    }
};

/// What makes a group of units a goal of its level.
struct GoalUnitsGroupConfig {
    bool shouldUseProgressBar = false;
};

/// Units that belong together, such as all trees of one kind. A group may be empty, also one that is a goal.
struct UnitsGroupConfig {
    std::string id;
    std::vector<UnitSpawnInfo> unitSpawns;
    std::optional<GoalUnitsGroupConfig> goal;
};

} // namespace Game
