#pragma once

#include "engine/physics/Physics.h"
#include "foundation/Vocabulary.h"

#include <optional>

namespace Core::Units {

/// How a unit moves by physics, whether or not a body is connected; what was set or left meanwhile goes into
/// the next one.
class RigidbodyComponent final {
public:
    /// True for a unit that never had a body, unless it was told otherwise.
    bool IsKinematic() const;
    void SetKinematic(bool value);

    /// Null when none is connected, or when it is gone.
    Body* Connected() const { return connected.Get(); }
    /// The kept velocities reach only a body that is not kinematic.
    void Connect(Body& body);
    void Disconnect();

private:
    Ref<Body> connected;
    std::optional<Vec3> velocity, angularVelocity;
    std::optional<bool> isKinematic;
};

} // namespace Core::Units
