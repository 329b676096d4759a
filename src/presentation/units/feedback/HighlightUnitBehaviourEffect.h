#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "ui/animations/TweenAnimationInfo.h"
#include "units/components/HealthComponent.h"
#include "units/components/ICuttableUnitComponent.h"

namespace View::Units {

/// Lets a view light up for a moment.
class HighlightUnitBehaviourEffect final {
public:
    /// The curve tells how much of the colour is added over the time.
    TweenAnimationInfo highlightAnimationInfo;
    Color emissionHighlightColor{1, 1, 1, 1};

    /// A flash that is under way goes on undisturbed.
    void Play(UnitBehaviour& view);
    void Stop();

private:
    Ref<Tween> highLightTween;
    BOOST_DESCRIBE_CLASS(HighlightUnitBehaviourEffect, (), (highlightAnimationInfo, emissionHighlightColor),
                         (), ())
};

/// Flashes when a saw begins to cut, and again and again until it stops.
class HighlightOnCuttingComponentBehaviour final : public TUnitComponentBehaviour<ICuttableUnitComponent> {
public:
    HighlightUnitBehaviourEffect highlightEffect;
    float delayBetweenLoops = 0;

    void Update(float deltaTime) override;

private:
    void OnInitialize() override;
    void OnDeitilitalize() override { highlightEffect.Stop(); }
    bool isHighlightStarted = false;
    float highlightTimer = 0;
    BOOST_DESCRIBE_CLASS(HighlightOnCuttingComponentBehaviour, (), (highlightEffect, delayBetweenLoops), (),
                         ())
};

/// Flashes with every hit.
class HighLightOnDamageComponentBehaviour final : public TUnitComponentBehaviour<HealthComponent> {
public:
    HighlightUnitBehaviourEffect highlightEffect;

private:
    void OnInitialize() override;
    void OnDeitilitalize() override { highlightEffect.Stop(); }
    BOOST_DESCRIBE_CLASS(HighLightOnDamageComponentBehaviour, (), (highlightEffect), (), ())
};

/// The model swells with every hit. Its curve must come back to 0.
class BounceOnDamageComponentBehaviour final : public TUnitComponentBehaviour<HealthComponent> {
public:
    TweenAnimationInfo tweenAnimationInfo;
    float scaleMultiplier = 1;

private:
    void OnInitialize() override;
    void OnDeitilitalize() override;
    void Bounce();
    Ref<Tween> bounceTween;
    BOOST_DESCRIBE_CLASS(BounceOnDamageComponentBehaviour, (), (tweenAnimationInfo, scaleMultiplier), (), ())
};

} // namespace View::Units
