/*
 * Plays the particles and flying pieces of a cut in borrowed looks, and takes those looks off
 * again when disabled. The setters write straight into the particle systems, but for the pieces
 * they fill the spawner's overrides, which are read when it plays; so they belong before
 * PlayEffect.
 */
#include "units/effects/CutEffectHandler.h"

#include "engine/scene/ComponentType.h"

COMPONENT(TalvexGrass::CutEffectHandler)

namespace TalvexGrass {

void CutEffectHandler::PlayEffect(bool isNeedDestroy, bool isFromPool) {
    EffectHandler::PlayEffect(isNeedDestroy, isFromPool);
    if (cutEffectSpawner) cutEffectSpawner->PlayEffect();
}

bool CutEffectHandler::IsPlaying() const {
    return EffectHandler::IsPlaying() || (cutEffectSpawner && cutEffectSpawner->IsPlaying());
}

void CutEffectHandler::RememberLooks() {
    // Keeps the first look: once SetNewColor has painted the systems red, a following
    // ChangeMaterial must not remember red as their own colour.
    if (!defaultLooks.empty()) return;
    for (const Ref<ParticleSystem>& system : changeMaterialParticles)
        if (system)
            defaultLooks.push_back({system, system->material, system->startColor, system->startColorTo});
}

void CutEffectHandler::SetNewColor(const Color& color) {
    RememberLooks();
    for (const Look& look : defaultLooks) look.system->startColor = look.system->startColorTo = color;
    if (cutEffectSpawner) cutEffectSpawner->overrides.tint = color;
}

void CutEffectHandler::ChangeMaterial(const Asset<Material>& material) {
    RememberLooks();
    for (const Look& look : defaultLooks) look.system->material = material;
    if (cutEffectSpawner) cutEffectSpawner->overrides.material = material;
}

void CutEffectHandler::OverrideCutParticleMesh(const Asset<Mesh>& mesh) {
    if (cutEffectSpawner) cutEffectSpawner->overrides.mesh = mesh;
}

void CutEffectHandler::OverrideCutParticleStartScale(std::optional<float> scale) {
    if (cutEffectSpawner) cutEffectSpawner->overrides.startScale = scale;
}

void CutEffectHandler::Disabled() {
    for (const Look& look : defaultLooks) {
        // The system may have gone since its look was remembered.
        if (!look.system) continue;
        look.system->material = look.material;
        look.system->startColor = look.startColor;
        look.system->startColorTo = look.startColorTo;
    }
    // The empty list lets the next use remember the looks afresh.
    defaultLooks.clear();
    if (cutEffectSpawner) cutEffectSpawner->overrides = {};
}

} // namespace TalvexGrass
