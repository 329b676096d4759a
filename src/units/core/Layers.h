#pragma once

#include "foundation/Vocabulary.h"
#include "foundation/types/Layer.h"

namespace Core::Utilities {

/// The physics layers of units.
struct Layers {
    static inline const Layer Player{6}, Enemy{7}, UnitsCollisions{9};
    static inline const Layer Islands{11}, Debris{12}, IslandBorders{13};
};

} // namespace Core::Utilities
