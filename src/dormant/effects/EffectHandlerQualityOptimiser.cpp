/*
 * Scales the particle limits and rates of an effect by the multiplier of the current quality
 * level. Created() notes the authored values of each particle system once, and AdjustSettings()
 * works from those notes.
 */
#include "dormant/effects/EffectHandlerQualityOptimiser.h"

#include "engine/scene/ComponentType.h"
#include "foundation/extensions/FloatExtensions.h"

COMPONENT(QorCommon::EffectHandlerQualityOptimiser)

namespace QorCommon {

void EffectHandlerQualityOptimiser::Created() {
    auto* const handler = GetObject().Get<EffectHandler>();
    if (!handler) {
        Engine::Log::Warning("Effect handler (" + GetObject().name +
                             ") is null, disable particle quality optimiser");
        return;
    }
    handler->EffectHandler::Created(); // its turn may come after ours
    for (ParticleSystem* system : handler->ParticleSystems())
        originalParticleInfos.push_back(
            {system, system->maxParticles, system->rateMultiplier, system->distanceRateMultiplier});
    // Without particle systems there is nothing to adjust, so the base class isn't started.
    if (!originalParticleInfos.empty()) QualityOptimiser::Created();
}

void EffectHandlerQualityOptimiser::AdjustSettings(QualityLevelType type) {
    const BaseQualitySettingsInfo* const settings = QualitySettingsManager::GetQualitySettings(type);
    if (!shouldApplyMultiplier || !settings) return;
    const float multiplier = settings->particleAmountMultiply;
    // The multiplier starts at 1, the state of the authored values, so a level with 1 changes
    // nothing at first.
    if (Approximately(multiplier, currentParticleCountMultiply)) return;
    currentParticleCountMultiply = multiplier;
    // Starting from the originals keeps changes from piling up: 100 particles become 50 at 0.5 and
    // 100 again at 1.
    for (const SaveParticleInfo& original : originalParticleInfos) {
        if (!original.system) continue;
        // Rounded up, so a small effect keeps a particle at any positive multiplier: 1 at 0.3
        // stays 1.
        original.system->maxParticles = int(std::ceil(float(original.maxParticleAmount) * multiplier));
        original.system->rateMultiplier = original.rateOverTimeMultiplier * multiplier;
        original.system->distanceRateMultiplier = original.rateOverDistanceMultiplier * multiplier;
    }
}

} // namespace QorCommon
