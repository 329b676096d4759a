/*
 * Registers colliders with the simulation and works out their shapes in the world. GetShape gives
 * a shape before the object's pose and scale, and GetSolid applies both. Changes only reset the
 * remembered version, which leaves the work to the next Refresh. The serial drawn on enabling lets
 * contact pairs notice a collider that has gone.
 */
#include "engine/physics/Simulation.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"

#include <algorithm>

COMPONENT(Engine::BoxCollider)
COMPONENT(Engine::SphereCollider)

namespace Engine {

Collider::Collider() : simulated(std::make_unique<Simulated>()) {}
Collider::~Collider() = default;

void Collider::Enabled() {
    auto& simulation = *GetWorld().physics.simulation;
    simulated->serial = ++simulation.lastSerial;
    simulated->version = 0;
    simulation.colliders.push_back(this);
}

void Collider::Disabled() {
    auto& simulation = *GetWorld().physics.simulation;
    // Release still needs the body, so it comes before that is cleared. The serial must be 0
    // before the pairs are sifted, because that is what makes them invalid.
    simulation.Release(*this);
    simulated->body = nullptr;
    simulated->serial = 0;
    std::erase(simulation.colliders, this);
    const auto isOver = [](const Physics::Simulation::Pair& pair) { return !pair.IsValid(); };
    std::erase_if(simulation.colliding, isOver);
    std::erase_if(simulation.triggered, isOver);
}

Body* Collider::GetBody() const {
    // The nearest body upward wins; a disabled one is passed over for one further up.
    for (const SceneObject* object = &GetObject(); object; object = object->GetParent())
        if (Body* body = object->Get<Body>(); body && body->IsEnabledSelf()) return body;
    return nullptr;
}

Solid Collider::GetSolid() const {
    const Transform& transform = GetTransform();
    const Vec3 signedScale = transform.GetScale(), scale = glm::abs(signedScale);
    Solid solid = GetShape();
    solid.center = transform.ToWorld(solid.center);
    solid.rotation = transform.GetRotation();
    if (signedScale != scale) { // in a mirror, turns go the other way
        Vec3 position, ignored;
        Decompose(transform.GetMatrix(), position, solid.rotation, ignored);
    }
    solid.extents *= scale;
    // A scale of (1, 2, 3) turns radius 0.5 into 1.5, whereas box extents grow side by side.
    solid.radius *= std::max({scale.x, scale.y, scale.z});
    solid.floor = transform.GetPosition().y + solid.floor * scale.y;
    return solid;
}

Vec3 Collider::GetClosestPoint(Vec3 worldPoint) const { return GetSolid().GetClosestPoint(worldPoint); }
Bounds Collider::GetBounds() const { return GetSolid().GetBounds(); }
// Version 0 differs from the transform's, so the next Refresh reads the shape anew.
void Collider::Reshape() { simulated->version = 0; }

void BoxCollider::SetSize(Vec3 newCenter, Vec3 newSize) {
    center = newCenter;
    size = newSize;
    Reshape();
}
Solid BoxCollider::GetShape() const { return {center, NoRotation, glm::abs(size) * 0.5f, 0}; }

void SphereCollider::SetSize(Vec3 newCenter, float newRadius, float newFloor) {
    center = newCenter;
    radius = newRadius;
    floor = newFloor;
    Reshape();
}
Solid SphereCollider::GetShape() const { return {center, NoRotation, Vec3(0), std::abs(radius), floor}; }

} // namespace Engine
