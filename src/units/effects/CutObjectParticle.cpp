/*
 * Moves, turns and shrinks one piece frame by frame from Initialize until its lifetime is over,
 * then stops and calls back.
 */
#include "units/effects/CutObjectParticle.h"

#include "engine/scene/ComponentType.h"

#include <utility>

COMPONENT(Talvex_Studio::GrassShader::Scripts::CutObjectParticle)

namespace Talvex_Studio::GrassShader::Scripts {

void CutObjectParticle::Initialize(std::function<void()> whenComplete, const Flight& newFlight) {
    onComplete = std::move(whenComplete);
    flight = newFlight;
    elapsed = 0;
    isPlaying = true;
    GetTransform().SetLocalScale(Vec3(flight.startSize));
}

void CutObjectParticle::Update(float deltaTime) {
    if (!isPlaying) return;
    Transform& transform = GetTransform();
    flight.velocity += flight.gravity * deltaTime;
    transform.SetPosition(transform.GetPosition() + flight.velocity * deltaTime);
    transform.SetLocalRotation(transform.GetLocalRotation() * FromEuler(flight.angularVelocity * deltaTime));
    elapsed += deltaTime;
    // Capped at 1, or a late frame would make the scale negative. Shrinking starts slowly: at half
    // the lifetime a start size of 1.5 is still 0.75 * 1.5 = 1.125.
    const float age = std::min(elapsed / flight.lifetime, 1.0f);
    transform.SetLocalScale(Vec3((1 - age * age) * flight.startSize));
    if (elapsed < flight.lifetime) return;
    // Cleared first, so that the callback already finds the piece ended.
    isPlaying = false;
    if (onComplete) onComplete();
}

} // namespace Talvex_Studio::GrassShader::Scripts
