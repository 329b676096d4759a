#pragma once

#include "dormant/types/EnumFlag.h"
#include "units/core/Layers.h"
#include "units/core/Unit.h"

namespace Core::Units {

/// The layers that a collider need not look at when it is meant for one side only, as a mask.
inline int OptimizeEnemyPlayerExcludeLayers(EnumFlag<UnitCategory> allowedTypes, int defaultExcludeLayers) {
    using Utilities::Layers;
    if (allowedTypes.IsEqualOr({UnitCategory::Player})) return 1 << Layers::Enemy;
    if (allowedTypes.IsEqualOr({UnitCategory::Enemy})) return 1 << Layers::Player;
    return defaultExcludeLayers;
}

} // namespace Core::Units
