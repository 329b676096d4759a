#pragma once

#include "engine/scene/Template.h"
#include "units/effects/CutObjectParticle.h"

#include <optional>
#include <vector>

namespace Talvex_Studio::GrassShader::Scripts {

/// Throws a handful of small pieces up from where something was cut, always the same ones.
class ObjectCutEffect final : public Component {
public:
    static constexpr float GRAVITY = -13;

    TemplateAsset cutObjectParticlePrefab;
    int count = 0;
    float lifetime = 1;
    float startSpeed = 4;
    float startSize = 1.5f;
    float coneAngle = 25; // from straight up, in degrees
    float gravityMultiplier = 2;
    float maxAngularVelocity = 360;
    Color startColor;

    /// What the next play changes in the pieces; where it says nothing they look as authored.
    struct Overrides {
        Asset<Material> material;
        Asset<Mesh> mesh;
        std::optional<float> startScale;
        std::optional<Color> tint;
    } overrides;

    /// Also calls back pieces that still fly. `onComplete` runs for each piece that ends.
    void PlayEffect(const std::function<void()>& onComplete = nullptr);
    bool IsPlaying() const;

private:
    bool MakePieces();
    void Dress(CutObjectParticle& piece) const;
    CutObjectParticle::Flight DrawFlight() const;

    std::vector<Ref<CutObjectParticle>> objects;
    BOOST_DESCRIBE_CLASS(ObjectCutEffect, (),
                         (cutObjectParticlePrefab, count, lifetime, startSpeed, startSize, coneAngle,
                          gravityMultiplier, maxAngularVelocity, startColor),
                         (), ())
};

/// A random direction, at most `angle` degrees from the axis.
Vec3 DrawDirectionInCone(Vec3 axis, float angle);

} // namespace Talvex_Studio::GrassShader::Scripts
