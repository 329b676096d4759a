#pragma once

#include "foundation/effects/EffectHandler.h"
#include "units/effects/ObjectCutEffect.h"

namespace TalvexGrass {
using namespace QorCommon;

/// The burst where grass or a plant was cut: particles, and pieces that fly off, in the colours of what was
/// cut. Its next use from the pool starts with its own colours again.
class CutEffectHandler final : public EffectHandler {
public:
    std::vector<Ref<ParticleSystem>> changeMaterialParticles; // those that take other colours and materials
    Ref<Talvex_Studio::GrassShader::Scripts::ObjectCutEffect> cutEffectSpawner; // may be missing

    void PlayEffect(bool isNeedDestroy = true, bool isFromPool = false) override;
    /// Until the last particle and the last piece are gone.
    bool IsPlaying() const override;

    void SetNewColor(const Color& color);
    void ChangeMaterial(const Asset<Material>& material);
    void OverrideCutParticleMesh(const Asset<Mesh>& mesh);
    void OverrideCutParticleStartScale(std::optional<float> scale);

    void Disabled() override;

private:
    struct Look {
        Ref<ParticleSystem> system;
        Asset<Material> material;
        Color startColor, startColorTo;
    };
    void RememberLooks();

    std::vector<Look> defaultLooks; // while there are others
    BOOST_DESCRIBE_CLASS(CutEffectHandler, (EffectHandler), (changeMaterialParticles, cutEffectSpawner), (),
                         ())
};

} // namespace TalvexGrass
