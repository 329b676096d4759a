/*
 * Holds what a unit wants to do, a direction with a strength or a target position, and computes
 * its speed from that. Move drops a target position, and changes of the moving state go through
 * SetMoving, which raises its event only when the state differs.
 */
#include "units/components/MoveComponent.h"

#include <algorithm>

namespace Core::Units {

void MoveComponent::Move(Vec3 direction, float newStrength) {
    moveToPosition.reset();
    moveDirection = direction;
    strength = newStrength;
    SetMoving(glm::dot(direction, direction) >= 1e-10f);
}

void MoveComponent::SetMoveToPosition(Vec3 position) {
    moveToPosition = position;
    SetMoving(true);
}

void MoveComponent::ResetMoveToPosition() {
    // Without a target this does nothing, so it can't stop a movement started by Move.
    if (!moveToPosition) return;
    moveToPosition.reset();
    SetMoving(false);
}

void MoveComponent::SetMoving(bool moving) {
    if (std::exchange(isMoving, moving) != moving) OnMoveStateChanged.Raise(moving);
}

void MoveComponent::ChangeSpeed(float newSpeed) {
    defaultMoveSpeed = newSpeed;
    OnMoveSpeedChanged.Raise(newSpeed);
}

void MoveComponent::AddSpeedMultiply(const IMultiplySpeed& multiplier) {
    // Only the address is kept, so the multiplier must outlive its entry.
    if (std::ranges::find(multipliers, &multiplier) == multipliers.end()) multipliers.push_back(&multiplier);
}

float MoveComponent::CalculateResultSpeed(float speed) const {
    float factor = 1;
    for (const auto* multiplier : multipliers) factor *= multiplier->Coefficient();
    // Strength counts squared: 0.5 leaves a quarter of the speed.
    return factor * strength * strength * speed;
}

float MoveComponent::CalculateResultMoveSpeed(float wasSpeed, float deltaTime) const {
    const float target = CalculateResultSpeed(defaultMoveSpeed + currentAddedSpeed);
    const float step = changeSpeedSpeed * deltaTime;
    // Moves towards the target without overshooting: from 2 to 5 with a step of 1 gives 3.
    return wasSpeed + std::clamp(target - wasSpeed, -step, step);
}

} // namespace Core::Units
