/*
 * Animates the size of a mask: Show shrinks it from MaxHeight to zero, Hide grows it back, and
 * each calls back when its tween completes. The canvas is on and takes touches from the start of
 * Show to the end of Hide.
 */
#include "ui/transitions/TransitionManager.h"

COMPONENT(View::TransitionManager)

namespace View {

void TransitionManager::Created() {
    if (!mainCanvas) mainCanvas = GetObject().Get<Canvas>();
    if (!mainRectTransform) mainRectTransform = GetObject().Get<RectTransform>();
    SetUp(false);
}

void TransitionManager::SetUp(bool isUp) {
    mainCanvas->SetEnabled(isUp);
    mainCanvas->receivesTouches = isUp;
}

void TransitionManager::Show(Callback callback) {
    SetUp(true);
    maskImage->SetSizeDelta(Vec2(MaxHeight()));
    animationPlayer.Show(showHideAnimations);
    Resize(MaxHeight(), 0, downScaleMaskAnimationInfo).OnComplete([callback = std::move(callback)] {
        if (callback) callback();
    });
}

void TransitionManager::Hide(Callback callback) {
    animationPlayer.Hide(showHideAnimations);
    Resize(0, MaxHeight(), upScaleMaskAnimationInfo).OnComplete([this, callback = std::move(callback)] {
        // Comes before the callback, which may call Show again: the other way round, this would
        // switch that new cover off.
        SetUp(false);
        if (callback) callback();
    });
}

Tween& TransitionManager::Resize(float from, float to, const TweenAnimationInfo& info) {
    // Otherwise two tweens would write the same size in turn.
    if (maskSizeTween) maskSizeTween->Kill();
    Tween& tween = GetWorld().tweens.To(from, to, info.Duration(),
                                        [this](float size) { maskImage->SetSizeDelta(Vec2(size)); });
    maskSizeTween = info.Setup(tween, GetObject());
    return tween;
}

} // namespace View
