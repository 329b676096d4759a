#pragma once

#include "engine/physics/Physics.h"
#include "foundation/effects/EffectGenerationInfo.h"
#include "presentation/units/View.h"

namespace View::Units {

/// A part of a breakable object.
class BaseBreakPart : public Component {
public:
    bool IsBroken() const { return isBroken; }
    /// Whole again, and in its place.
    virtual void Initialize() { isBroken = false; }
    /// Without force, effect or event: it was broken before anybody looked.
    virtual void BrokeImmediate() { isBroken = true; }

private:
    bool isBroken = false;
};

/// A piece that flies off. It stands beside its renderer, its body and its collider.
class PhysicsBreakPart final : public BaseBreakPart {
public:
    bool isDisableOnBreak = false; // it just disappears
    EffectGenerationInfo breakEffect;
    float forceCoefficient = 1, torqueCoefficient = 1;

    /// Null for a part that nobody sees.
    SimpleRendererObject* RendererObject() const;
    /// Changes of velocity and of spin (degrees a second), at its middle where no place is given.
    void Broke(Vec3 force, Vec3 torque, std::optional<Vec3> atPosition);
    void DisablePhysics();

    void Initialize() override;
    void BrokeImmediate() override;
    void Created() override;

private:
    Vec3 localPosition{0};
    Quat localRotation = NoRotation;
    BOOST_DESCRIBE_CLASS(PhysicsBreakPart, (),
                         (isDisableOnBreak, breakEffect, forceCoefficient, torqueCoefficient), (), ())
};

/// A place where another unit sits; breaking it lets that unit go.
class ConnectedUnitBreakPart final : public BaseBreakPart {
    BOOST_DESCRIBE_CLASS(ConnectedUnitBreakPart, (), (), (), ())
};

} // namespace View::Units
