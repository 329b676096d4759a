#pragma once

#include "units/core/Unit.h"

namespace Core::Units {

/// A rule of the game. It is offered every unit of a level, and keeps those with the components that it
/// needs; what it does each frame it registers with the update manager of the level.
class ISystem {
public:
    virtual ~ISystem() = default;
    /// Once, before the first unit comes.
    virtual void Initialize() {}
    virtual void TryAddUnit(Unit& unit) = 0;
    /// Just before the unit is destroyed, whether or not the system kept it.
    virtual void TryRemoveUnit(Unit& unit) = 0;
    /// Stops working. May run twice.
    virtual void Dispose() {}
};

} // namespace Core::Units
