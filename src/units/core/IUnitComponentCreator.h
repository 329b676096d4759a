#pragma once

#include "units/core/ComponentsOverrides.h"
#include "units/core/UnitComponent.h"

#include <memory>

namespace Core::Units {

class PlayerUpgradeConfig;

/// The services of one unit, for the creators of its components and for its view.
struct UnitContainer {
    /// Only the player has one.
    std::shared_ptr<const PlayerUpgradeConfig> playerUpgrades;
};

/// Appends the components that it stands for, if any, to those of a new unit. Authored ones carry the
/// settings of a kind of unit; view components may be creators, too.
class IUnitComponentCreator {
public:
    virtual ~IUnitComponentCreator() = default;
    virtual void CreateComponents(const UnitContainer& container, const ComponentsOverrides& overrides,
                                  UnitComponentList& components) const = 0;
};

} // namespace Core::Units
