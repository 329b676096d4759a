/*
 * Keeps an object's local pose and derives its world matrix on demand. The local setters store a
 * changed value and mark the object and all below it stale; GetMatrix later rebuilds a stale
 * matrix from the parent's. The world setters convert into the parent's space and then go through
 * the local ones.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"

#include <cmath>

namespace Engine {

// A stale matrix has only stale ones below it: reading one refreshes all above it first.
void Transform::Touch() {
    // Ten moves between two reads therefore walk the subtree once and raise the version once.
    if (isStale) return;
    isStale = true;
    ++version;
    for (const auto& child : owner.children) child->transform.Touch();
}

void Transform::SetLocalPosition(Vec3 position) {
    if (position == localPosition) return;
    localPosition = position;
    Touch();
}

void Transform::SetLocalRotation(const Quat& rotation) {
    if (rotation == localRotation) return;
    localRotation = glm::normalize(rotation);
    Touch();
}

void Transform::SetLocalScale(Vec3 scale) {
    if (scale == localScale) return;
    localScale = scale;
    Touch();
}

void Transform::SetLocal(Vec3 position, const Quat& rotation, Vec3 scale) {
    SetLocalPosition(position);
    SetLocalRotation(rotation);
    SetLocalScale(scale);
}

const Mat4& Transform::GetMatrix() const {
    if (isStale) {
        matrix = Compose(localPosition, localRotation, localScale);
        if (owner.parent) matrix = owner.parent->transform.GetMatrix() * matrix;
        isStale = false;
    }
    return matrix;
}

Quat Transform::GetRotation() const {
    return owner.parent ? owner.parent->transform.GetRotation() * localRotation : localRotation;
}

Vec3 Transform::GetScale() const {
    return owner.parent ? owner.parent->transform.GetScale() * localScale : localScale;
}

void Transform::SetPosition(Vec3 position) {
    if (owner.parent) position = owner.parent->transform.ToLocal(position);
    // Inverting a matrix of scale 0 gives no finite numbers; the old local position then stays.
    if (std::isfinite(position.x)) SetLocalPosition(position); // below scale 0 all places are one
}

void Transform::SetRotation(const Quat& rotation) {
    // World is parent times local: with the parent at 90 degrees and 120 wanted about the same
    // axis, 30 is stored.
    SetLocalRotation(owner.parent ? glm::inverse(owner.parent->transform.GetRotation()) * rotation
                                  : rotation);
}

void Transform::SetPose(Vec3 position, const Quat& rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

void Transform::RotateAround(Vec3 worldPoint, Vec3 axis, float degrees) {
    const Quat turn = AngleAxis(degrees, Normalized(axis));
    // An object at (3, 0, 0) turned by 180 degrees about y around (1, 0, 0) lands at (-1, 0, 0).
    SetPose(worldPoint + turn * (GetPosition() - worldPoint), turn * GetRotation());
}

} // namespace Engine
