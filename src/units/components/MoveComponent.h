#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"
#include "units/core/UnitComponent.h"

#include <optional>
#include <vector>

namespace Core::Units {

/// Multiplies the speed of a unit for as long as it is registered with it.
class IMultiplySpeed {
public:
    virtual ~IMultiplySpeed() = default;
    virtual float Coefficient() const = 0;
};

/// Where a unit wants to go, and how fast it can.
class MoveComponent final : public UnitComponent {
public:
    Event<bool /*isMoving*/> OnMoveStateChanged;
    /// The speed that its level gives, without bonuses.
    Event<float> OnMoveSpeedChanged;

    /// The speed that is used follows changes by `changeSpeedSpeed` a second; with 0 it never moves.
    MoveComponent(float moveSpeed, float changeSpeedSpeed, bool isPhysicsMove)
        : isPhysicsMove(isPhysicsMove), startSpeed(moveSpeed), changeSpeedSpeed(changeSpeedSpeed),
          defaultMoveSpeed(moveSpeed) {}

    /// Moved by its body in fixed steps; otherwise by its transform in frame updates.
    const bool isPhysicsMove;
    const float startSpeed;
    /// What the last step did; the movement system writes it.
    Vec3 lastMoveDirection{0};
    float resultMoveSpeed = 0;

    /// From now on, until told otherwise; no direction is to stand.
    void Move(Vec3 direction, float strength);
    void SetMoveToPosition(Vec3 position);
    void ResetMoveToPosition();

    bool IsMoving() const { return isMoving; }
    Vec3 MoveDirection() const { return moveDirection; }
    float Strength() const { return strength; }
    const std::optional<Vec3>& MoveToPosition() const { return moveToPosition; }

    float DefaultMoveSpeed() const { return defaultMoveSpeed; }
    void ChangeSpeed(float newSpeed);
    void AddSpeed(float speed) { currentAddedSpeed += speed; }
    void RemoveSpeed(float speed) { currentAddedSpeed -= speed; }
    /// Counts once, however often it is added; it must leave before it dies.
    void AddSpeedMultiply(const IMultiplySpeed& multiplier);
    void RemoveSpeedMultiply(const IMultiplySpeed& multiplier) { std::erase(multipliers, &multiplier); }
    bool HasSpeedMultipliers() const { return !multipliers.empty(); }

    /// Another speed of the unit, such as the spin of the saw, slowed down like its movement. It grows with
    /// the square of the strength.
    float CalculateResultSpeed(float speed) const;
    /// The speed of the next step.
    float CalculateResultMoveSpeed(float wasSpeed, float deltaTime) const;

private:
    void SetMoving(bool moving);

    float changeSpeedSpeed, defaultMoveSpeed, currentAddedSpeed = 0, strength = 0;
    std::vector<const IMultiplySpeed*> multipliers;
    std::optional<Vec3> moveToPosition;
    Vec3 moveDirection{0};
    bool isMoving = false;
};

/// Marks a unit that the player steers.
class PlayerMoveComponent final : public UnitComponent {};

} // namespace Core::Units
