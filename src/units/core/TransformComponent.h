#pragma once

#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Vocabulary.h"

namespace Core::Units {

/// Where something stands, whether or not an object shows it: with one connected its pose is the only truth,
/// without one the last pose is kept.
class TransformComponent final {
public:
    /// After every write of the position.
    Event<TransformComponent&> OnPositionChanged;

    Vec3 Position() const;
    Quat Rotation() const;
    /// Against the parent of the connected object.
    Vec3 Scale() const;
    void SetPosition(Vec3 value);
    void SetRotation(const Quat& value);
    void SetScale(Vec3 value);

    /// Null when nothing is connected, or when it is gone.
    SceneObject* ConnectedTransform() const { return connected.Get(); }
    /// The object takes the kept pose.
    void ConnectAndUpdateTransform(SceneObject& object);
    /// The object keeps its own.
    void ConnectTransform(SceneObject& object) { connected = object; }
    void DisconnectTransform();

private:
    Ref<SceneObject> connected;
    Vec3 position{0}, scale{1};
    Quat rotation = NoRotation;
};

} // namespace Core::Units
