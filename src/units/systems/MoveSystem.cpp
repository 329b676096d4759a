/*
 * Moves each unit by one of two paths, chosen by isPhysicsMove when the unit is added. Transform
 * units move in the frame update and are clamped to the border as they go. Bodies get a velocity
 * or a target in the fixed update, and the frame update puts them back if they have left the
 * border. Both paths record the direction and speed of the last step in the component.
 */
#include "units/systems/MoveSystem.h"

#include <algorithm>

namespace Core::Units {

namespace {

/// Notes a step that leads straight to a place.
void NoteStep(MoveComponent& component, Vec3 way, float deltaTime) {
    component.lastMoveDirection = Normalized(way);
    // 2 units in 0.02 seconds make a speed of 100. A step without time gives 0 instead of a
    // division by zero.
    component.resultMoveSpeed = deltaTime > 0 ? glm::length(way) / deltaTime : 0;
}

void NoteSpeed(MoveComponent& component, float deltaTime) {
    component.lastMoveDirection = component.MoveDirection();
    // The new speed is worked out from the previous one, so this must run once per step, and
    // before the caller reads resultMoveSpeed.
    component.resultMoveSpeed = component.CalculateResultMoveSpeed(component.resultMoveSpeed, deltaTime);
}

} // namespace

MoveSystem::MoveSystem(IUpdateManager& updateManager) : updateManager(updateManager) {
    updateManager.AddToUpdate(*this);
    updateManager.AddToFixedUpdate(*this);
}

void MoveSystem::Dispose() {
    updateManager.RemoveFromUpdate(*this);
    updateManager.RemoveFromFixedUpdate(*this);
}

void MoveSystem::TryAddUnit(Unit& unit) {
    if (auto* component = unit.GetUnitComponent<MoveComponent>())
        (component->isPhysicsMove ? physicsMoveComponents : transformMoveComponents).push_back(component);
}

void MoveSystem::TryRemoveUnit(Unit& unit) {
    // For a unit without a MoveComponent this looks for null, which is never in the lists, so
    // nothing is erased.
    std::erase(physicsMoveComponents, unit.GetUnitComponent<MoveComponent>());
    std::erase(transformMoveComponents, unit.GetUnitComponent<MoveComponent>());
}

void MoveSystem::CustomUpdate(float deltaTime) {
    for (auto* component : transformMoveComponents) MoveByTransform(*component, deltaTime);
    if (!borderBounds) return;
    for (auto* component : physicsMoveComponents) {
        auto* body = component->GetUnit().rigidbody.Connected();
        if (!body) continue;
        const Vec3 position = body->GetPosition(), inside = InsideBorder(position);
        // Set only when clamping has changed something, so a body inside the border is left to the
        // physics.
        if (inside != position) body->SetPosition(inside);
    }
}

void MoveSystem::MoveByTransform(MoveComponent& component, float deltaTime) const {
    auto& transform = component.GetUnit().transform;
    if (!component.IsMoving()) {
        component.lastMoveDirection = Vec3(0);
    } else if (const auto& target = component.MoveToPosition()) {
        // Measured before SetPosition, as the way would be zero afterwards.
        NoteStep(component, *target - transform.Position(), deltaTime);
        transform.SetPosition(*target);
    } else {
        NoteSpeed(component, deltaTime);
        const Vec3 way = component.MoveDirection() * component.resultMoveSpeed * deltaTime;
        transform.SetPosition(InsideBorder(transform.Position() + way));
    }
}

void MoveSystem::CustomFixedUpdate(float fixedDeltaTime) {
    for (auto* component : physicsMoveComponents) MoveByBody(*component, fixedDeltaTime);
}

void MoveSystem::MoveByBody(MoveComponent& component, float step) {
    auto* body = component.GetUnit().rigidbody.Connected();
    if (!component.IsMoving()) {
        component.lastMoveDirection = Vec3(0);
        // Stops the body at once; otherwise it would keep the velocity of the last step.
        if (body) body->SetVelocity(Vec3(0));
    } else if (const auto target = component.MoveToPosition()) {
        if (body) {
            NoteStep(component, *target - body->GetPosition(), step);
            body->MovePosition(*target);
        }
        // Each target serves one step. It is dropped even when there is no body, so it can't pull
        // a body that connects later.
        component.ResetMoveToPosition();
    } else {
        NoteSpeed(component, step);
        // Also upwards, which is 0: the saw never falls.
        if (body) body->SetVelocity(component.MoveDirection() * component.resultMoveSpeed);
    }
}

Vec3 MoveSystem::InsideBorder(Vec3 position) const {
    if (!borderBounds) return position;
    const Vec3 min = borderBounds->Min(), max = borderBounds->Max();
    // With x from -10 to 10, a position at x = 12 comes back at 10 with its height untouched.
    // std::clamp requires that min is not above max.
    return {std::clamp(position.x, min.x, max.x), position.y, std::clamp(position.z, min.z, max.z)};
}

} // namespace Core::Units
