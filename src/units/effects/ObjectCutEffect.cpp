/*
 * Throws up a fixed set of pieces, which are made at the first play and then reused. Each play
 * puts the pieces back to the centre, wakes them, draws a new flight for each and dresses them
 * from the template and the overrides. A piece that ends puts its own object to sleep until the
 * next play.
 */
#include "units/effects/ObjectCutEffect.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/ComponentType.h"

#include <algorithm>
#include <cmath>

COMPONENT(Talvex_Studio::GrassShader::Scripts::ObjectCutEffect)

namespace Talvex_Studio::GrassShader::Scripts {

Vec3 DrawDirectionInCone(Vec3 axis, float angle) {
    const float around = Random::Shared().Float(0, 360) * DegreesToRadians;
    // The axis must have length 1, as the tangent is the sideways step for one step along it: at
    // 25 degrees at most about 0.47. Even steps, not even areas, make directions near the axis
    // more frequent.
    const float away = Random::Shared().Float(0, std::tan(angle * DegreesToRadians));
    Vec3 u = glm::cross(axis, Right);
    // An axis along Right gives no usable cross product, so another helper is taken.
    if (glm::dot(u, u) < 0.001f) u = glm::cross(axis, Forward);
    u = Normalized(u);
    const Vec3 v = Normalized(glm::cross(axis, u));
    return Normalized(axis + away * (std::cos(around) * u + std::sin(around) * v));
}

bool ObjectCutEffect::MakePieces() {
    const auto* original =
        cutObjectParticlePrefab ? cutObjectParticlePrefab->GetRoot().Get<CutObjectParticle>() : nullptr;
    if (!original) {
        Log::Error("Cut object prefab is not assigned.");
        return false;
    }
    for (int i = 0; i < count; ++i) {
        SceneObject& piece = GetWorld().Instantiate(cutObjectParticlePrefab->GetRoot(), &GetObject());
        piece.SetActive(false);
        objects.emplace_back(piece.Get<CutObjectParticle>());
    }
    return true;
}

void ObjectCutEffect::PlayEffect(const std::function<void()>& onComplete) {
    // Later changes of count have no effect once there are pieces. With a count of 0 the list
    // stays empty and nothing is thrown.
    if (objects.empty() && !MakePieces()) return;
    for (const Ref<CutObjectParticle>& piece : objects) {
        const float turnY = Random::Shared().Float(0, 180), turnZ = Random::Shared().Float(0, 360);
        SceneObject& object = piece->GetObject();
        object.transform.SetLocal(Vec3(0), FromEuler({0, turnY, turnZ}), Vec3(1));
        object.SetActive(true);
        const auto complete = [&object, onComplete] {
            object.SetActive(false);
            if (onComplete) onComplete();
        };
        // Replaces the callback of a piece that still flies, so the earlier play hears nothing
        // more of it.
        piece->Initialize(complete, DrawFlight());
        Dress(*piece);
    }
}

CutObjectParticle::Flight ObjectCutEffect::DrawFlight() const {
    // Scales speed and size, but not gravity: at 2 the default speed 4 becomes 8 and size 1.5
    // becomes 3, while gravity stays 2 * -13 = -26 along Up.
    const float scale = GetTransform().GetScale().x;
    const Vec3 direction = DrawDirectionInCone(Up, coneAngle);
    const float spinX = Random::Shared().Float(0, maxAngularVelocity);
    const float spinY = Random::Shared().Float(0, maxAngularVelocity);
    const float spinZ = Random::Shared().Float(0, maxAngularVelocity);
    return {direction * startSpeed * scale,
            Up * (gravityMultiplier * GRAVITY),
            {spinX, spinY, spinZ},
            lifetime,
            scale * overrides.startScale.value_or(startSize)};
}

void ObjectCutEffect::Dress(CutObjectParticle& piece) const {
    MeshRenderer* const renderer = piece.Renderer();
    const auto* const original = cutObjectParticlePrefab->GetRoot().Get<MeshRenderer>();
    if (!renderer || !original) return;
    // Falls back to the template's renderer, not the piece's, which may still wear the overrides
    // of an earlier play.
    renderer->materials = overrides.material ? std::vector{overrides.material} : original->materials;
    renderer->mesh = overrides.mesh ? overrides.mesh : original->mesh;
    renderer->look.tint = overrides.tint.value_or(startColor);
}

bool ObjectCutEffect::IsPlaying() const {
    return std::ranges::any_of(objects, [](const auto& piece) { return piece->IsPlaying(); });
}

} // namespace Talvex_Studio::GrassShader::Scripts
