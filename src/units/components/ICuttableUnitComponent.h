#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"
#include "units/core/UnitComponent.h"

namespace Core::Units {

class CuttingUnitComponent;

/// Whatever the saw can cut: so many pieces of which so many still stand. One for an object, one a blade for
/// a field.
class ICuttableUnitComponent : public virtual IUnitComponent {
public:
    Event<ICuttableUnitComponent&, Unit* /*whoCut; null for nobody*/, int /*amount*/> OnCut;
    Event<ICuttableUnitComponent&, CuttingUnitComponent&> OnStartCutting, OnStopCutting;

    virtual int MaxCount() const = 0;
    virtual int CurrentCount() const = 0;
    /// The player level it is meant for. It doesn't keep anybody from cutting it earlier.
    virtual int MinLevelToCut() const = 0;
    virtual Vec3 GetSubUnitPosition(int index) const = 0;
    virtual bool IsSubUnitAlive(int index) const = 0;
};

/// Kills who cuts it.
class IKillOnCutUnitComponent : public virtual ICuttableUnitComponent {
public:
    /// Seconds that contact must last.
    virtual float KillDelay() const = 0;
};

} // namespace Core::Units
