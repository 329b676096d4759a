#pragma once

#include "engine/data/RecordKinds.h"
#include "units/core/IUnitComponentCreator.h"

namespace Core::Units {

/// All that files of units may list. Other layers add theirs before the program begins:
///
///     static const bool isKnown = (ComponentCreatorKinds().Add<HealCreator>("HealCreator"), true);
RecordKinds<const IUnitComponentCreator>& ComponentCreatorKinds();

} // namespace Core::Units
