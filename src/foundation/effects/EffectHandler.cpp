/*
 * Plays, stops, pauses and removes one effect through two lists, its particle systems and its
 * trails, which are gathered on creation if left empty. A play call stores whether the effect came
 * from a pool, and DestroyEffect reads that later to choose between destroying the object and
 * handing it back. Timed removal runs through despawnTween, which pausing holds and continuing
 * resumes.
 */
#include "foundation/effects/EffectHandler.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Pools.h"
#include "foundation/extensions/UnitObjectsExtensions.h"

#include <algorithm>
#include <utility>

COMPONENT(QorCommon::EffectHandler)

namespace QorCommon {

void EffectHandler::Created() {
    if (particleSystems.empty())
        for (ParticleSystem* system : GetObject().GetAllBelow<ParticleSystem>())
            particleSystems.emplace_back(system);
    if (trailsRenderer.empty())
        for (Trail* trail : GetObject().GetAllBelow<Trail>()) trailsRenderer.emplace_back(trail);
}

// Entries whose object is gone are left out, so the loops in this class need no null check.
std::vector<ParticleSystem*> EffectHandler::ParticleSystems() const { return GetLiving(particleSystems); }
std::vector<Trail*> EffectHandler::TrailsRenderers() const { return GetLiving(trailsRenderer); }

void EffectHandler::PlayEffect(bool isNeedDestroy, bool fromPool) {
    isFromPool = fromPool;
    isStoppedImmediately = false;
    for (ParticleSystem* system : ParticleSystems()) system->Play();
    for (Trail* trail : TrailsRenderers()) trail->SetEnabled(true);
    if (isNeedDestroy) DestroyWithDelay();
}

void EffectHandler::PlayLoopingEffect(bool isNeedLoop, bool fromPool) {
    isLooping = isNeedLoop;
    EffectHandler::PlayEffect(false, fromPool); // what derived types add plays once only
    // Written for false as well, so a system that loops by its template plays just once when no
    // looping is wanted.
    for (ParticleSystem* system : ParticleSystems()) system->isLooping = isNeedLoop;
}

void EffectHandler::StopEffect(bool isImmediate, bool isForce) {
    if (!canStop && !isForce) return;
    isStoppedImmediately = isImmediate;
    for (ParticleSystem* system : ParticleSystems()) isImmediate ? system->Stop() : system->StopEmitting();
    for (Trail* trail : TrailsRenderers()) trail->SetEnabled(false);
}

void EffectHandler::Clear() {
    // This stop is not forced: with canStop false it changes nothing, yet the clearing below still
    // happens.
    StopEffect();
    for (ParticleSystem* system : ParticleSystems()) system->Clear();
    for (Trail* trail : TrailsRenderers()) trail->Clear();
}

void EffectHandler::DestroyWithDelay(std::function<void(EffectHandler&)> onDestroy) {
    // Otherwise an earlier request would still fire at its own time and remove the effect too
    // soon.
    if (despawnTween) despawnTween->Kill();
    const auto end = [this, onDestroy = std::move(onDestroy)] {
        DestroyEffect();
        if (onDestroy) onDestroy(*this);
    };
    despawnTween = GetWorld().tweens.Call(destroyDelay, end).SetUnscaled().Link(GetObject());
}

void EffectHandler::StopWithDestroy(std::function<void(EffectHandler&)> onDestroy) {
    StopEffect();
    DestroyWithDelay(std::move(onDestroy));
}

void EffectHandler::DestroyEffect() {
    // Taken out first because Renew empties the event. The subscribers are told further down, and
    // only when the effect goes back to a pool.
    const auto told = std::exchange(OnDespawnToPool, {});
    Renew();
    if (!isFromPool) return GetObject().Destroy();
    told.Raise(*this);
    GetWorld().pools.Despawn(GetObject());
}

void EffectHandler::Renew() {
    // Pointers to the members, so that setting null reaches the members themselves and not copies.
    for (Ref<Tween>* tween : {&despawnTween, &delayTween}) {
        if (*tween) (*tween)->Kill();
        *tween = nullptr;
    }
    OnDespawnToPool = {};
}

void EffectHandler::PauseEffect() {
    for (const Ref<Tween>& tween : {despawnTween, delayTween})
        if (tween) tween->Pause();
    for (ParticleSystem* system : ParticleSystems()) system->Pause();
}

void EffectHandler::ContinueEffect() {
    for (const Ref<Tween>& tween : {despawnTween, delayTween})
        if (tween) tween->Resume();
    // Only paused systems are played again; one that was stopped or had run out before the pause
    // stays as it is.
    for (ParticleSystem* system : ParticleSystems())
        if (system->IsPaused()) system->Play();
}

bool EffectHandler::IsPaused() const {
    return std::ranges::all_of(ParticleSystems(),
                               [](const ParticleSystem* system) { return system->IsPaused(); });
}

bool EffectHandler::IsPlaying() const {
    const auto systems = ParticleSystems();
    return !systems.empty() && std::ranges::all_of(systems, [](const ParticleSystem* system) {
        // A system that has stopped playing still counts while it has particles, unless it is
        // paused. Each system has to pass this test.
        return system->IsPlaying() || (!system->IsPaused() && !system->GetParticles().empty());
    });
}

void EffectHandler::SetColor(const Color& color) {
    // Both start colours get the same value, so no range is left between them.
    for (ParticleSystem* system : ParticleSystems()) system->startColor = system->startColorTo = color;
}

void EffectHandler::EmitParticle(int emitCount) {
    for (ParticleSystem* system : ParticleSystems()) system->Emit(emitCount);
}

} // namespace QorCommon
