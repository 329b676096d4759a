#include "engine/physics/Physics.h"

namespace Engine {

struct Collider::Simulated {};

Collider::Collider() = default;
Collider::~Collider() = default;

Body* Collider::GetBody() const { return nullptr; }
Vec3 Collider::GetClosestPoint(Vec3 worldPoint) const { return worldPoint; }
void Collider::Enabled() {}
void Collider::Disabled() {}
void Collider::Reshape() {}

void BoxCollider::SetSize(Vec3 newCenter, Vec3 newSize) {
    center = newCenter;
    size = newSize;
    Reshape();
}
Bounds BoxCollider::GetBounds() const { return {center, size * 0.5f}; }

void SphereCollider::SetSize(Vec3 newCenter, float newRadius) {
    center = newCenter;
    radius = newRadius;
    Reshape();
}
Bounds SphereCollider::GetBounds() const { return {center, Vec3(radius)}; }

} // namespace Engine
