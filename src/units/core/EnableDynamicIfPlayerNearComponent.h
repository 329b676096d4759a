#pragma once

#include "units/core/Unit.h"

namespace Core::Units {

/// Marks a unit whose body rests until the player comes near. It rests from the start, so that whoever wakes
/// it finds it at rest in its first view, too.
class EnableDynamicIfPlayerNearComponent final : public UnitComponent {
public:
    void Initialize(Unit& unit) override {
        UnitComponent::Initialize(unit);
        unit.rigidbody.SetKinematic(true);
    }
};

} // namespace Core::Units
