#pragma once

#include "dormant/quality/QualityOptimiser.h"
#include "foundation/effects/EffectHandler.h"

#include <vector>

namespace QorCommon {

/// Gives the effect on its object more or fewer particles with the level of quality.
class EffectHandlerQualityOptimiser final : public QualityOptimiser {
public:
    bool shouldApplyMultiplier = true;

    void Created() override;

private:
    void AdjustSettings(QualityLevelType type) override;

    struct SaveParticleInfo {
        Ref<ParticleSystem> system;
        int maxParticleAmount;
        float rateOverTimeMultiplier, rateOverDistanceMultiplier;
    };
    std::vector<SaveParticleInfo> originalParticleInfos;
    float currentParticleCountMultiply = 1;
    BOOST_DESCRIBE_CLASS(EffectHandlerQualityOptimiser, (), (shouldApplyMultiplier), (), ())
};

} // namespace QorCommon
