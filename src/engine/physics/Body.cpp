/*
 * Ties a scene object's pose and motion to a Bullet rigid body. The remembered version and shown
 * pose tell whether other code has moved the object since; if so, its transform wins over the
 * simulated pose. Velocities go straight to Bullet, while pose, target and kinematic changes wait
 * for the simulation's Refresh and Advance.
 */
#include "engine/physics/Simulation.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"

COMPONENT(Engine::Body)

namespace Engine {

namespace {

// q and -q are the same turn, so the sign that brings the two closer is the one compared.
bool AlmostEqual(const Quat& a, const Quat& b) {
    const Quat difference = glm::dot(a, b) < 0 ? a + b : a - b;
    return glm::dot(difference, difference) < 1e-10f;
}

} // namespace

Body::Simulated::Simulated() : rigid(1, nullptr, &shape, btVector3(1, 1, 1)) {
    rigid.setFlags(rigid.getFlags() | BT_DISABLE_WORLD_GRAVITY); // each body has its own
    rigid.setFriction(0.8f);
}

// A new version alone is not enough, since it may rise while the pose stays as it was. Version 0
// marks a pose that was never taken over and counts as moved.
bool Body::Simulated::WasMovedByHand(const Transform& transform) const {
    return version != transform.GetVersion() &&
           (version == 0 || !Engine::AlmostEqual(transform.GetPosition(), shownPosition) ||
            !AlmostEqual(transform.GetRotation(), shownRotation));
}

void Body::Simulated::Show(Transform& transform, Vec3 newPosition, const Quat& newRotation) {
    transform.SetPose(newPosition, newRotation);
    shownPosition = newPosition;
    shownRotation = newRotation;
    version = transform.GetVersion();
}

void Body::Simulated::Stop() {
    rigid.setLinearVelocity({0, 0, 0});
    rigid.setAngularVelocity({0, 0, 0});
}

Body::Body() : simulated(std::make_unique<Simulated>()) { simulated->rigid.setUserPointer(this); }
Body::~Body() = default;

void Body::Enabled() {
    simulated->version = 0;
    simulated->isStale = true;
    GetWorld().physics.simulation->bodies.push_back(this);
    for (Collider* collider : GetObject().GetAllBelow<Collider>()) collider->Reshape();
}

void Body::Disabled() {
    auto& simulation = *GetWorld().physics.simulation;
    for (Collider* collider : GetObject().GetAllBelow<Collider>()) collider->Reshape();
    // Release takes the collider out of this list, which ends the loop. Reshape then makes the
    // next Refresh find it another body or let it stand alone.
    while (!simulated->colliders.empty()) {
        Collider& collider = *simulated->colliders.back();
        simulation.Release(collider);
        collider.Reshape();
    }
    if (simulated->isInWorld) simulation.Remove(simulated->rigid);
    simulated->isInWorld = false;
    simulated->target.reset();
    simulated->Stop();
    std::erase(simulation.bodies, this);
}

void Body::SetKinematic(bool kinematic) {
    if (kinematic == isKinematic) return;
    isKinematic = kinematic;
    // The flag itself reaches Bullet in the next Refresh, which sees the mismatch and rebuilds the
    // body.
    simulated->Stop();
}

Vec3 Body::GetVelocity() const {
    return isKinematic ? Vec3(0) : FromBullet(simulated->rigid.getLinearVelocity());
}
Vec3 Body::GetAngularVelocity() const {
    return isKinematic ? Vec3(0) : FromBullet(simulated->rigid.getAngularVelocity()) * RadiansToDegrees;
}

void Body::SetVelocity(Vec3 velocity) {
    if (isKinematic) return;
    simulated->rigid.setLinearVelocity(ToBullet(velocity));
    if (velocity != Vec3(0)) simulated->rigid.activate();
}
void Body::SetAngularVelocity(Vec3 degreesPerSecond) {
    if (isKinematic) return;
    simulated->rigid.setAngularVelocity(ToBullet(degreesPerSecond * DegreesToRadians));
    if (degreesPerSecond != Vec3(0)) simulated->rigid.activate();
}

void Body::AddVelocity(Vec3 change) { SetVelocity(GetVelocity() + change); }
void Body::AddAngularVelocity(Vec3 degreesPerSecond) {
    SetAngularVelocity(GetAngularVelocity() + degreesPerSecond);
}

void Body::AddVelocityAt(Vec3 change, Vec3 worldPoint) {
    if (isKinematic || !IsRunning()) return;
    // Where its mass is must be known.
    if (simulated->isStale || simulated->WasMovedByHand(GetTransform()))
        GetWorld().physics.simulation->Refresh();
    btRigidBody& rigid = simulated->rigid;
    // Bullet divides by the mass again: with mass 2, a change of 3 is an impulse of 6 and adds 3
    // to the speed. Away from the centre of mass it adds spin too.
    rigid.applyImpulse(ToBullet(change * mass), ToBullet(worldPoint) - rigid.getCenterOfMassPosition());
    rigid.activate();
}

Vec3 Body::GetPosition() const {
    return simulated->WasMovedByHand(GetTransform()) ? GetTransform().GetPosition() : simulated->position;
}

void Body::SetPosition(Vec3 position) {
    // The object may be showing a turn between two steps. Moving it makes Refresh take over its
    // whole pose, so the simulated rotation has to be put back first.
    if (!simulated->WasMovedByHand(GetTransform())) GetTransform().SetRotation(simulated->rotation);
    GetTransform().SetPosition(position);
}

// Kept until Advance uses it up; a later call before then replaces it.
void Body::MovePosition(Vec3 position) { simulated->target = position; }
bool Body::IsSleeping() const { return !simulated->rigid.isActive(); }

} // namespace Engine
