#pragma once

#include "units/core/Unit.h"

namespace Core::Units {

/// Where the units of a level come from, and where they end. It keeps every unit until the level is torn
/// down.
class IUnitFactory {
public:
    virtual ~IUnitFactory() = default;

    Event<Unit&> OnUnitCreated;
    /// To let go of a unit; its view is still there. It may come again for one that was let go before.
    Event<Unit&> OnUnitPreDestroyed;

    virtual Unit& CreateUnit(const UnitConfig& config, Vec3 position) = 0;
    /// Does nothing for a unit that is destroyed already.
    virtual void DestroyUnit(Unit& unit) = 0;
    /// Takes a view from its unit, and back to the pool as soon as it may go. Null is nothing to do.
    virtual void DespawnUnit(IUnitGameObject* view) = 0;
    /// Those that live, in the order of their creation.
    virtual const std::vector<Unit*>& GetUnitsCashed() const = 0;
};

} // namespace Core::Units
