#pragma once

#include "engine/core/Event.h"
#include "engine/render/Particles.h"
#include "engine/scene/Tweens.h"
#include "foundation/Vocabulary.h"

#include <functional>
#include <vector>

namespace QorCommon {

/// Stands at the root of every effect template: plays its particle systems and trails, and removes the effect
/// a while after it was told to, in unscaled time. A pooled effect goes back to its pool instead.
class EffectHandler : public Component {
public:
    /// False: only forced stops stop it.
    bool canStop = true;
    /// Left empty, all that are found on its object and below.
    std::vector<Ref<ParticleSystem>> particleSystems;
    std::vector<Ref<Trail>> trailsRenderer;
    float destroyDelay = 3;
    /// From 1 on, as many copies at most; the oldest one makes room for another.
    int poolCapacity = 0;
    bool shouldSpawnOnlyInScreenBounds = false;

    /// Before it goes back to its pool. Nobody stays subscribed after that.
    Event<EffectHandler&> OnDespawnToPool;

    virtual void PlayEffect(bool isNeedDestroy = true, bool isFromPool = false);
    void PlayLoopingEffect(bool isNeedLoop, bool isFromPool = false);
    void StopEffect(bool isImmediate = false, bool isForce = false);
    void Clear();
    /// The latest request counts.
    void DestroyWithDelay(std::function<void(EffectHandler&)> onDestroy = nullptr);
    void StopWithDestroy(std::function<void(EffectHandler&)> onDestroy = nullptr);
    void DestroyEffect();
    void PauseEffect();
    void ContinueEffect();
    /// True without any system.
    bool IsPaused() const;
    /// Until the last particle is gone; false without any system.
    virtual bool IsPlaying() const;

    void SetColor(const Color& color);
    void EmitParticle(int emitCount);

    /// The last stop left nothing in the air.
    bool IsStoppedImmediately() const { return isStoppedImmediately; }
    bool IsLooping() const { return isLooping; }
    std::vector<ParticleSystem*> ParticleSystems() const;
    std::vector<Trail*> TrailsRenderers() const;

    void Created() override;

private:
    friend struct EffectGenerationInfo;
    /// Lets go of what its last use has left.
    void Renew();

    bool isFromPool = false, isStoppedImmediately = false, isLooping = false;
    Ref<Tween> despawnTween, delayTween;
    BOOST_DESCRIBE_CLASS(EffectHandler, (),
                         (canStop, particleSystems, trailsRenderer, destroyDelay, poolCapacity,
                          shouldSpawnOnlyInScreenBounds),
                         (), ())
};

} // namespace QorCommon
