#pragma once

#include "units/components/ICuttableUnitComponent.h"
#include "units/systems/ISystem.h"

namespace Core::Units {

/// A rule by which saws cut; each knows its own kind of cuttable.
class ICuttingSystem : public ISystem {
public:
    /// Cuts all that is left, wherever it is, in the name of `who`. Does nothing for cuttables of other
    /// kinds.
    virtual void ForceCutAll(Unit& who, ICuttableUnitComponent& what) = 0;
};

} // namespace Core::Units
