#pragma once

#include "foundation/update/IUpdateManager.h"
#include "units/components/MoveComponent.h"
#include "units/systems/IInputHandler.h"
#include "units/systems/ISystem.h"

namespace Core::Units {

/// Turns the player's input into the movement of all units that follow it.
class PlayerMovementSystem final : public ISystem, public IUpdate {
public:
    /// After each change of direction or strength.
    Event<> OnInput;

    PlayerMovementSystem(const std::vector<IInputHandler*>& inputHandlers, IUpdateManager& updateManager);

    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;
    void CustomUpdate(float deltaTime) override;
    void Dispose() override;

private:
    IUpdateManager& updateManager;
    std::vector<Subscription> subscriptions;
    std::vector<MoveComponent*> components;
    Vec3 direction{0};
    float strength = 0;
};

} // namespace Core::Units
