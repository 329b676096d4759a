#pragma once

#include "units/components/ICuttableUnitComponent.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/Unit.h"

namespace View::Units {

/// Whether the thing is meant for a bigger saw than this one. It falls all the same, but not yet to the eye.
inline bool IsTooBig(const Unit& thing, const Unit* saw) {
    const auto* cuttable = thing.GetUnitComponent<ICuttableUnitComponent>();
    const auto* level = saw ? saw->GetUnitComponent<UnitLevelComponent>() : nullptr;
    return cuttable && level && cuttable->MinLevelToCut() > level->Level();
}

} // namespace View::Units
