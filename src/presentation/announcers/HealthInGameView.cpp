/*
 * Fades one heart by tweening the alpha of its sprite, with one fade running at a time.
 */
#include "presentation/announcers/HealthInGameView.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"

COMPONENT(View::Level::HealthInGameView)

namespace View::Level {

void HealthInGameView::Show(Callback onComplete) {
    // Starts from fully clear even when a fade was cut short; HideHealth instead goes on from the
    // present alpha.
    spriteRenderer->color.a = 0;
    Fade(1, showHealthAnimationInfo, std::move(onComplete));
}

void HealthInGameView::HideHealth(Callback onComplete) {
    Fade(0, hideHealthAnimationInfo, std::move(onComplete));
}

void HealthInGameView::Fade(float to, const TweenAnimationInfo& info, Callback onComplete) {
    // Otherwise two fades would write the same alpha.
    Stop();
    float& alpha = spriteRenderer->color.a;
    Tween& fade = GetWorld().tweens.To(alpha, to, info.Duration(), [&alpha](float value) { alpha = value; });
    if (onComplete) fade.OnComplete(std::move(onComplete));
    showHideTween = info.Setup(fade, GetObject());
}

void HealthInGameView::Stop() {
    if (showHideTween) showHideTween->Kill();
}

} // namespace View::Level
