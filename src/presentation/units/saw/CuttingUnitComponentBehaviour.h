#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/cutting/ICuttingEffectModifierComponentBehaviour.h"
#include "ui/animations/TweenAnimationInfo.h"
#include "units/components/CuttingUnitComponent.h"

namespace View::Units {

/// Lets the saw grow and shrink with what it reaches: the model, the sphere that cuts, and the effects of its
/// cuts.
class CuttingUnitComponentBehaviour final : public TUnitComponentBehaviour<CuttingUnitComponent>,
                                            public ICuttingEffectModifierComponentBehaviour {
public:
    /// How high the saw reaches, and how high it stands for what it runs into. Both spheres are so wide on
    /// the ground as their radius says.
    float playerCuttingHeight = 1, playerCollisionHeight = 0.4f;
    TweenAnimationInfo scaleAnimationInfo, downScaleAnimationInfo;
    std::vector<float> cutEffectParticleMultiplierPerLevel;

    float EffectScale() const override { return cutEffectScale; }
    float ParticlesMultiplier() const override { return cutEffectParticleMultiplier; }

private:
    void OnInitialize() override;
    void OnDeitilitalize() override;
    /// What the model's parent must be scaled to.
    float TargetScale() const;
    void SetSize(float scale, float radius);
    void Scale(float radiusFrom);
    void ChangeEffects(float scale, float particleMultiplier);

    Ref<Tween> tween;
    float defaultRadius = 0, cutEffectParticleMultiplier = 1, cutEffectScale = 1;
    Ref<SphereCollider> sphereCollider;
    BOOST_DESCRIBE_CLASS(CuttingUnitComponentBehaviour, (),
                         (playerCuttingHeight, playerCollisionHeight, scaleAnimationInfo,
                          downScaleAnimationInfo, cutEffectParticleMultiplierPerLevel),
                         (), ())
};

} // namespace View::Units
