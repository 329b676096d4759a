/*
 * Keeps the latest direction and strength from the input handlers and passes them to every player
 * unit in each update. All handlers write to the same two values, so the last event wins.
 */
#include "units/systems/PlayerMovementSystem.h"

namespace Core::Units {

PlayerMovementSystem::PlayerMovementSystem(const std::vector<IInputHandler*>& inputHandlers,
                                           IUpdateManager& updateManager)
    : updateManager(updateManager) {
    for (auto* handler : inputHandlers) {
        subscriptions.push_back(handler->OnInput.Subscribe([this](Vec3 towards, float newStrength) {
            direction = Normalized(towards);
            strength = newStrength;
            OnInput.Raise();
        }));
        // The strength stays as it was; the zero direction alone marks the release.
        subscriptions.push_back(handler->OnInputUp.Subscribe([this] { direction = Vec3(0); }));
    }
    updateManager.AddToUpdate(*this);
}

void PlayerMovementSystem::TryAddUnit(Unit& unit) {
    auto* move = unit.GetUnitComponent<MoveComponent>();
    if (move && unit.GetUnitComponent<PlayerMoveComponent>()) components.push_back(move);
}

void PlayerMovementSystem::TryRemoveUnit(Unit& unit) {
    std::erase(components, unit.GetUnitComponent<MoveComponent>());
}

void PlayerMovementSystem::CustomUpdate(float) {
    // Also called with a zero direction, which is how units learn that input has ended.
    for (auto* component : components) component->Move(direction, strength);
}

void PlayerMovementSystem::Dispose() {
    updateManager.RemoveFromUpdate(*this);
    // The handlers' callbacks capture this, so they must not outlive the system.
    subscriptions.clear();
}

} // namespace Core::Units
