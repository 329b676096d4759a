/*
 * Sends each read and write of the pose to the connected object, or to the kept fields when there
 * is none. The fields are not updated while an object is connected, so DisconnectTransform copies
 * its pose into them.
 */
#include "units/core/TransformComponent.h"

namespace Core::Units {

Vec3 TransformComponent::Position() const {
    const auto* object = connected.Get();
    return object ? object->transform.GetPosition() : position;
}

Quat TransformComponent::Rotation() const {
    const auto* object = connected.Get();
    return object ? object->transform.GetRotation() : rotation;
}

Vec3 TransformComponent::Scale() const {
    const auto* object = connected.Get();
    return object ? object->transform.GetLocalScale() : scale;
}

void TransformComponent::SetPosition(Vec3 value) {
    if (auto* object = connected.Get())
        object->transform.SetPosition(value);
    else
        position = value;
    // Raised with or without an object, even for an unchanged value; moves made on the object
    // directly do not raise it.
    OnPositionChanged.Raise(*this);
}

void TransformComponent::SetRotation(const Quat& value) {
    if (auto* object = connected.Get())
        object->transform.SetRotation(value);
    else
        rotation = value;
}

void TransformComponent::SetScale(Vec3 value) {
    if (auto* object = connected.Get())
        object->transform.SetLocalScale(value);
    else
        scale = value;
}

void TransformComponent::ConnectAndUpdateTransform(SceneObject& object) {
    object.transform.SetPose(position, rotation);
    object.transform.SetLocalScale(scale);
    connected = object;
}

void TransformComponent::DisconnectTransform() {
    // An object that is gone cannot be read, so the fields stay as they were last written.
    if (const auto* object = connected.Get()) {
        position = object->transform.GetPosition();
        rotation = object->transform.GetRotation();
        scale = object->transform.GetLocalScale();
    }
    connected = nullptr;
}

} // namespace Core::Units
