/*
 * Flies a label with the added time along a curve. PlayAddTimeFlyAnimation puts the item at the
 * start, plays an effect there and lets a tween move and scale it; at the end come the callback
 * and a second effect. Setting the text and destroying the item are separate calls, which the
 * flight does not make.
 */
#include "screens/hud/AddTimeFlyAnimation.h"

#include "engine/core/Numbers.h"
#include "foundation/effects/EffectHandler.h"
#include "foundation/types/BezierCurveHelper.h"
#include "ui/texts/FormatText.h"

COMPONENT(View::AddTimeFlyBehaviour)

namespace View {

void AddTimeFlyBehaviour::Show(float addedTime) {
    timeText->text = FormatText("+{0}", {NumberText(addedTime)});
    animationPlayer.Show(showHideAnimations);
}

void AddTimeFlyBehaviour::HideAndDestroy() {
    animationPlayer.Hide(showHideAnimations, false, [this] { GetObject().Destroy(); });
}

std::vector<Vec3> CreateFlightCurve(const SceneObject& onCanvas, Vec3 start, Vec3 end,
                                    float helpPointPosition, const MinMaxVector3& helpPointOffset) {
    const Canvas* canvas = onCanvas.GetAbove<Canvas>();
    // The offset grows with the canvas scale, or stays as it is without a canvas. On one axis from
    // 0 to 100, with a position of 0.5, an offset of 10 and a scale of 2, the middle point lies at
    // 50 + 20 = 70.
    const Vec3 offset = helpPointOffset.RandomValue() * (canvas ? canvas->GetScaleFactor() : 1);
    return {start, start + (end - start) * Clamp01(helpPointPosition) + offset, end};
}

static void PlayEffect(const TemplateAsset& effect, const SceneObject& item) {
    if (!effect) return;
    // Created beside the item and not under it, so the effect neither moves nor scales with it and
    // outlasts its destruction.
    SceneObject& created = item.GetWorld()->Instantiate(effect->GetRoot(), item.GetParent());
    created.transform.SetPose(item.transform.GetPosition(), NoRotation);
    if (auto* handler = created.Get<EffectHandler>()) handler->PlayEffect();
}

void PlayAddTimeFlyAnimation(const AddTimeAnimationConfig& config, AddTimeFlyBehaviour& item,
                             Vec3 startPosition, Vec3 endPosition, const TemplateAsset& spawnTimerEffect,
                             const TemplateAsset& timerFlewEffect, std::function<void()> callback) {
    SceneObject& object = item.GetObject();
    // Worked out once and copied into the tween: the offset is random, so a new curve at each step
    // would make the item jump.
    const auto curve = CreateFlightCurve(object, startPosition, endPosition, config.helpPointPosition,
                                         config.helpPointOffset);
    object.transform.SetPosition(startPosition);
    PlayEffect(spawnTimerEffect, object);
    const auto move = [&object, curve, scale = config.timerScaleCurve](float share) {
        object.transform.SetPosition(BezierCurveHelper::GetBezierPositionForTime(share, curve));
        object.transform.SetLocalScale(Vec3(scale.At(share)));
    };
    config.flyAnimationInfo
        .Setup(object.GetWorld()->tweens.Add(config.flyAnimationInfo.Duration(), move), object)
        .OnComplete([&object, timerFlewEffect, callback = std::move(callback)] {
            // The callback may be empty. It runs before the effect, which appears where the item
            // is by then.
            if (callback) callback();
            PlayEffect(timerFlewEffect, object);
        });
}

} // namespace View
