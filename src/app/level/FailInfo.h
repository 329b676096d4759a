#pragma once

#include "foundation/types/FailType.h"
#include "units/core/Unit.h"

namespace Game {

/// Why a level was lost.
struct FailInfo {
    FailType failType = FailType::None;
    /// The unit that took the player's last health; null when there is none.
    Unit* killer = nullptr;
};

} // namespace Game
