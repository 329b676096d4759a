/*
 * Hides a model by scaling it to 0 and grows it back with one tween that drives three curves.
 * Connecting a unit resets the scale to 1 and clears the hidden mark, which growing back leaves
 * set; disconnecting kills a tween still running.
 */
#include "presentation/units/feedback/ShowByScaleUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
COMPONENT(View::Units::ShowByScaleUnitComponentBehaviour)

namespace View::Units {

void ShowByScaleUnitComponentBehaviour::TryConnectUnitInternal() {
    isHidden = false;
    if (animationParent) animationParent->transform.SetLocalScale(Vec3(1));
}

void ShowByScaleUnitComponentBehaviour::TryDisconnectUnitInternal() {
    if (showing) showing->Kill();
}

void ShowByScaleUnitComponentBehaviour::HideImmediate() {
    isHidden = true;
    if (animationParent) animationParent->transform.SetLocalScale(Vec3(0));
}

void ShowByScaleUnitComponentBehaviour::TryShow(std::function<void()> callback) {
    if (!isHidden) {
        if (callback) callback();
        return;
    }
    const auto grow = [this](float time) {
        const auto along = [time](const Curve& curve, float duration) {
            // With 0.2 for x and 0.4 for y, a tween value of 0.3 puts x at its end and y at 0.75.
            // An axis with duration 0 is at its end from the start, without a division by 0.
            return curve.At(duration > 0 ? std::min(time / duration, 1.0f) : 1);
        };
        const Vec3 scale(along(xShowCurve, xShowDuration), along(yShowCurve, yShowDuration),
                         along(zShowCurve, zShowDuration));
        if (animationParent) animationParent->transform.SetLocalScale(scale);
    };
    if (showing) showing->Kill();
    auto& tween = GetWorld().tweens.To(0.0f, ShowDuration(), ShowDuration(), grow).Link(GetObject());
    if (callback) tween.OnComplete(std::move(callback));
    showing = tween;
    showEffectInfo.CreateAndPlayEffect(GetTransform().GetPosition(), {}, GetObject().GetParent());
}

} // namespace View::Units
