/*
 * Plays bursts of particles as a unit is cut. On connecting it subscribes to the view's cuttable
 * component and counts the cuts, and when enough have come it makes a burst. The burst takes
 * place, direction and size from the pose of the cut piece, and uses an override where one is
 * given, else the component's own value.
 */
#include "presentation/units/cutting/CutEffectUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "foundation/effects/EffectGenerationInfo.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/GrassFieldViewComponent.h"

COMPONENT(View::Units::CutEffectUnitComponentBehaviour)

namespace View::Units {

// Only values that are set are taken over, so several calls add up, a later one wins, and an unset
// value clears nothing.
void CutEffectUnitComponentBehaviour::Override(const CutEffectOverrideBehaviour& changes) {
    const auto take = [](auto& value, const auto& change) {
        if (change) value = change;
    };
    take(overrides.particleSystemEffect, changes.particleSystemEffect);
    take(overrides.particleSystemMaterial, changes.particleSystemMaterial);
    take(overrides.cutParticleStartScale, changes.cutParticleStartScale);
    take(overrides.particleSpawnOffset, changes.particleSpawnOffset);
    take(overrides.cutParticleMesh, changes.cutParticleMesh);
    take(overrides.effectSettings, changes.effectSettings);
}

void CutEffectUnitComponentBehaviour::TryConnectUnitInternal() {
    currentCutGrassesCountForParticle = 0;
    imageColorsComponent = ConnectedUnit()->GetUnitComponent<Level::Presets::ImageColorsComponent>();
    auto* cuttable = UnitBehaviour().GetViewComponent<ICuttableViewComponentBehaviour>();
    // The effect is looked up now, so if the component has none of its own, an override must be
    // given before the unit connects. Otherwise nothing is subscribed.
    if (!cuttable || !overrides.particleSystemEffect.value_or(cutEffectHandler)) return;
    Listen(cuttable->OnCut.Subscribe([this](const Mat4& pose, int subUnitIndex, Vec3 cutter, float) {
        // A variant changes how much flies, never how often.
        if (++currentCutGrassesCountForParticle < effectSettings.playerEveryCuts) return;
        // With playerEveryCuts at 3, two cuts return above and the third gets here; at 1 or less
        // each cut does.
        currentCutGrassesCountForParticle = 0;
        Burst(pose, subUnitIndex, cutter);
    }));
}

void CutEffectUnitComponentBehaviour::Burst(const Mat4& pose, int subUnitIndex, Vec3 cutter) {
    Vec3 position, scale;
    Quat rotation;
    Decompose(pose, position, rotation, scale);
    const Vec3 away = Normalized(Vec3(position.x - cutter.x, 0, position.z - cutter.z));
    // A cutter at the same x and z leaves no direction to look in, so the effect stays unrotated.
    rotation = shouldIgnoreCutDirection || away == Vec3(0) ? NoRotation : LookRotation(away);
    if (shouldIgnoreScale) scale = Vec3(1);

    EffectGenerationInfo info;
    info.effect = overrides.particleSystemEffect.value_or(cutEffectHandler);
    info.isFromPool = true;
    // The offset grows with the piece but doesn't turn with it: (0, 1, 0) at scale 2 becomes (0,
    // 2, 0).
    const Vec3 offset = overrides.particleSpawnOffset.value_or(effectOffset) * scale;
    for (int i = 0; i < overrides.effectSettings.value_or(effectSettings).effectsCount; ++i) {
        auto* effect = dynamic_cast<TalvexGrass::CutEffectHandler*>(
            info.CreateEffect(position + offset, rotation, GetObject().GetParent()));
        // If no handler of this type comes back, the rest of the burst is dropped too.
        if (!effect) return;
        // Starts from the template's scale, because a pooled effect may still have the scale of
        // its last use, which would multiply up.
        effect->GetTransform().SetLocalScale(info.effect->GetRoot().transform.GetLocalScale() * scale);
        if (const auto color = FindColor(subUnitIndex)) effect->SetNewColor(*color);
        if (overrides.particleSystemMaterial) effect->ChangeMaterial(*overrides.particleSystemMaterial);
        if (overrides.cutParticleMesh) effect->OverrideCutParticleMesh(*overrides.cutParticleMesh);
        effect->OverrideCutParticleStartScale(overrides.cutParticleStartScale);
        // Comes last, when colour, material, mesh and scale are in place.
        effect->PlayEffect(true, true);
    }
}

/// Painted pieces have their own colours, other blades of grass that of their tips.
std::optional<Color> CutEffectUnitComponentBehaviour::FindColor(int subUnitIndex) const {
    // The cast turns a negative index such as -1 into a huge number, which fails the bound and
    // falls through to the grass colour.
    if (imageColorsComponent && std::size_t(subUnitIndex) < imageColorsComponent->colors->size())
        return (*imageColorsComponent->colors)[std::size_t(subUnitIndex)];
    const auto* field = GetObject().Get<GrassFieldViewComponent>();
    // Without a colour the caller leaves that of the effect alone.
    if (!field || field->GrassGPUInstancing().grassMaterials.empty()) return {};
    return field->GrassGPUInstancing().grassMaterials.front()->color;
}

} // namespace View::Units
