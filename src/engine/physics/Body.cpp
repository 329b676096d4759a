#include "engine/physics/Physics.h"

namespace Engine {

struct Body::Simulated {
    Vec3 position{0}, velocity{0}, angularVelocity{0};
};

Body::Body() : simulated(std::make_unique<Simulated>()) {}
Body::~Body() = default;

void Body::SetKinematic(bool kinematic) { isKinematic = kinematic; }
Vec3 Body::GetVelocity() const { return isKinematic ? Vec3(0) : simulated->velocity; }
Vec3 Body::GetAngularVelocity() const { return isKinematic ? Vec3(0) : simulated->angularVelocity; }
void Body::SetVelocity(Vec3 velocity) { simulated->velocity = velocity; }
void Body::SetAngularVelocity(Vec3 degreesPerSecond) { simulated->angularVelocity = degreesPerSecond; }
void Body::AddVelocity(Vec3 change) { simulated->velocity += change; }
void Body::AddVelocityAt(Vec3 change, Vec3) { simulated->velocity += change; }
void Body::AddAngularVelocity(Vec3 degreesPerSecond) { simulated->angularVelocity += degreesPerSecond; }
Vec3 Body::GetPosition() const { return simulated->position; }
void Body::SetPosition(Vec3 position) { simulated->position = position; }
void Body::MovePosition(Vec3 position) { simulated->position = position; }
bool Body::IsSleeping() const { return false; }
void Body::Enabled() {}
void Body::Disabled() {}

} // namespace Engine
