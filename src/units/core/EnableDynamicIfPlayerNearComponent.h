#pragma once

#include "units/core/UnitComponent.h"

namespace Core::Units {

/// Marks a unit whose body rests until the player comes near.
class EnableDynamicIfPlayerNearComponent final : public UnitComponent {};

} // namespace Core::Units
