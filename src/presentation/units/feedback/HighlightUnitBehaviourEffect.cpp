/*
 * Lights up or bounces a view when its unit is sawn or hurt. Two of the components play a
 * HighlightUnitBehaviourEffect, one when cutting starts and then at intervals, the other with each
 * loss of health; the third scales the view's main parent. None starts a new tween while it holds
 * an earlier one, so quick hits don't stack.
 */
#include "presentation/units/feedback/HighlightUnitBehaviourEffect.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"

COMPONENT(View::Units::HighlightOnCuttingComponentBehaviour)
COMPONENT(View::Units::HighLightOnDamageComponentBehaviour)
COMPONENT(View::Units::BounceOnDamageComponentBehaviour)

namespace View::Units {

void HighlightUnitBehaviourEffect::Play(UnitBehaviour& view) {
    if (highLightTween) return;
    // The tween outlives this call, so colour and curve are copied. The view is held by reference,
    // and the tween is linked to its object.
    const auto light = [&view, color = emissionHighlightColor,
                        curve = highlightAnimationInfo.curve](float t) {
        // A curve that overshoots to 1.2 still gives just the full colour.
        const float share = Clamp01(curve.At(t));
        const Color added{color.r * share, color.g * share, color.b * share, 0};
        view.View().ForByAllRenderers(
            [&](SimpleRendererObject& object) { object.Renderer().look.emission = added; });
    };
    highLightTween = view.GetWorld()
                         .tweens.Add(highlightAnimationInfo.Duration(), light)
                         .SetEase(Ease::Linear)
                         .SetDelay(highlightAnimationInfo.Delay())
                         .Link(view.GetObject());
}

void HighlightUnitBehaviourEffect::Stop() {
    if (highLightTween) highLightTween->Kill();
}

void HighlightOnCuttingComponentBehaviour::OnInitialize() {
    // Clears what an earlier connection may have left, or Update would go on pulsing.
    isHighlightStarted = false;
    Listen(ConnectedUnitComponent().OnStartCutting.Subscribe(
        [this](ICuttableUnitComponent&, CuttingUnitComponent&) {
            isHighlightStarted = true;
            highlightTimer = 0;
            highlightEffect.Play(UnitBehaviour());
        }));
    Listen(ConnectedUnitComponent().OnStopCutting.Subscribe(
        [this](ICuttableUnitComponent&, CuttingUnitComponent&) { isHighlightStarted = false; }));
}

void HighlightOnCuttingComponentBehaviour::Update(float deltaTime) {
    if (!isHighlightStarted || !ConnectedUnit()) return;
    highlightTimer += deltaTime;
    // If the delay is shorter than the highlight, Play returns early and the wait starts over.
    if (highlightTimer < delayBetweenLoops) return;
    highlightTimer = 0;
    highlightEffect.Play(UnitBehaviour());
}

void HighLightOnDamageComponentBehaviour::OnInitialize() {
    Listen(
        ConnectedUnitComponent().OnHealthChanged.Subscribe([this](HealthComponent&, Unit*, bool isIncreased) {
            if (!isIncreased) highlightEffect.Play(UnitBehaviour());
        }));
}

void BounceOnDamageComponentBehaviour::OnInitialize() {
    Listen(
        ConnectedUnitComponent().OnHealthChanged.Subscribe([this](HealthComponent&, Unit*, bool isIncreased) {
            if (!isIncreased) Bounce();
        }));
}

void BounceOnDamageComponentBehaviour::OnDeitilitalize() {
    // Completed rather than killed, so the parent isn't left at a scale partway through.
    if (bounceTween) bounceTween->Complete();
}

void BounceOnDamageComponentBehaviour::Bounce() {
    // With a multiplier of 1.2, a second bounce begun at scale 1.1 would aim for 1.32 instead of
    // 1.2.
    if (bounceTween) return;
    SceneObject& parent = UnitBehaviour().MainParent();
    const Vec3 from = parent.transform.GetLocalScale(), to = from * scaleMultiplier;
    auto& tween = GetWorld().tweens.To(from, to, tweenAnimationInfo.Duration(),
                                       [&parent](Vec3 scale) { parent.transform.SetLocalScale(scale); });
    bounceTween = tweenAnimationInfo.Setup(tween, parent);
}

} // namespace View::Units
