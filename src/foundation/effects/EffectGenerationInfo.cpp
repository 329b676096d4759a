/*
 * Turns a configured effect into a handler that plays. CreateEffect() settles pose, parent and
 * world, then takes an object from the pool or instantiates one. The CreateAndPlay methods choose
 * between looping and playing once and hand that choice to Start(), which quiets the new handler
 * and plays it now or after the delay. Where nothing could be created, null goes through to the
 * caller.
 */
#include "foundation/effects/EffectGenerationInfo.h"

#include "engine/render/Camera.h"
#include "engine/scene/Pools.h"
#include "foundation/singletons/Singleton.h"

namespace QorCommon {

namespace {

// Without a main camera everything counts as seen. Otherwise the point must lie in front of it and
// within 0 to 1 both ways: (0.5, 1.2, 3) is outside.
bool IsOnScreen(World& world, Vec3 position) {
    const Camera* const camera = Camera::Main(world);
    if (!camera) return true;
    const Vec3 seen = camera->WorldToViewport(position);
    return seen.z > 0 && seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1;
}

} // namespace

EffectHandler* EffectGenerationInfo::CreateEffect(std::optional<Vec3> position, std::optional<Quat> rotation,
                                                  SceneObject* parentOverride) const {
    if (!effect) return nullptr;
    const Transform& own = effect->GetRoot().transform;
    // A given position is taken as it is, in the world. Otherwise the effect's own one counts as
    // local to `parent`: (0, 1, 0) below an unturned, unscaled parent at (10, 0, 0) gives (10, 1,
    // 0). The override of the parent has no part in this.
    const Vec3 place = position ? *position
                       : parent ? parent->transform.ToWorld(own.GetPosition())
                                : own.GetPosition();
    const Quat turn = rotation ? *rotation
                      : parent ? parent->transform.GetRotation() * own.GetRotation()
                               : own.GetRotation();
    // `parent` may serve for the pose alone: the object goes below it only if isNeedSetItsParent
    // is set.
    SceneObject* const under = parentOverride ? parentOverride : isNeedSetItsParent ? parent.Get() : nullptr;
    World* const world = under ? under->GetWorld() : parent ? parent->GetWorld() : singletonWorld;
    // Sought on the original before anything is spawned, so that a missing handler leaves no stray
    // object behind.
    const auto* const original = effect->GetRoot().Get<EffectHandler>();
    if (!world || !original) return nullptr;

    SceneObject* object = nullptr;
    if (isFromPool) {
        // Only pooled effects are left out when off screen; instantiated ones are made wherever
        // they are.
        if (original->shouldSpawnOnlyInScreenBounds && !IsOnScreen(*world, place)) return nullptr;
        object = &world->pools.Spawn(*effect, place, turn, under);
        // A capacity below 1 leaves that of the pool as it is.
        if (original->poolCapacity >= 1) world->pools.SetCapacity(*effect, original->poolCapacity, true);
    } else {
        object = &world->Instantiate(effect->GetRoot(), under);
        object->transform.SetPose(place, turn);
    }
    auto* const handler = object->Get<EffectHandler>();
    handler->Renew();
    // Written every time, like the plane below, null included: a pooled object may still carry the
    // values of its last user.
    handler->canStop = canStop;
    for (ParticleSystem* system : handler->ParticleSystems())
        system->collisionPlane = shouldSetCollisionPlane ? collisionPlane : nullptr;
    return handler;
}

EffectHandler* EffectGenerationInfo::CreateAndPlayEffect(std::optional<Vec3> position,
                                                         std::optional<Quat> rotation,
                                                         SceneObject* parentOverride) const {
    return isLoop ? CreateAndPlayLoopingEffect(loopAll, position, rotation, parentOverride)
                  : CreateAndPlayEffectNonLooping(position, rotation, parentOverride);
}

EffectHandler* EffectGenerationInfo::CreateAndPlayLoopingEffect(bool isAllLoop, std::optional<Vec3> position,
                                                                std::optional<Quat> rotation,
                                                                SceneObject* parentOverride) const {
    // The flags are copied into the lambda, which may run after the delay, when this configuration
    // may have changed or gone.
    return Start(CreateEffect(position, rotation, parentOverride),
                 [=, fromPool = isFromPool](EffectHandler& handler) {
                     handler.PlayLoopingEffect(isAllLoop, fromPool);
                 });
}

EffectHandler* EffectGenerationInfo::CreateAndPlayEffectNonLooping(std::optional<Vec3> position,
                                                                   std::optional<Quat> rotation,
                                                                   SceneObject* parentOverride) const {
    return Start(CreateEffect(position, rotation, parentOverride),
                 [fromPool = isFromPool](EffectHandler& handler) { handler.PlayEffect(true, fromPool); });
}

EffectHandler* EffectGenerationInfo::Start(EffectHandler* handler,
                                           std::function<void(EffectHandler&)> play) const {
    if (!handler) return nullptr;
    handler->StopEffect(); // its systems may play by themselves
    handler->Clear();
    // Without a delay the effect already plays when the caller gets the handler.
    if (delay <= 0) {
        play(*handler);
        return handler;
    }
    const auto start = [handler, play = std::move(play)] {
        // An effect that was stopped at once during the wait isn't started after all.
        if (!handler->IsStoppedImmediately()) play(*handler);
    };
    // The wait runs in unscaled time, so slowed game time doesn't stretch it. The lambda holds a
    // bare pointer to the handler, hence the link to its object.
    handler->delayTween =
        handler->GetWorld().tweens.Call(delay, start).SetUnscaled().Link(handler->GetObject());
    return handler;
}

} // namespace QorCommon
