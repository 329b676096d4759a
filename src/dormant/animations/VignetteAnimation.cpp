/*
 * Drives the opacity of an image along a curve, in one sequence that the next Show replaces and
 * Stop ends.
 */
#include "dormant/animations/VignetteAnimation.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::VignetteAnimation)

namespace View {

void VignetteAnimation::Created() { SetAlpha(0); }

void VignetteAnimation::Show(int count) {
    if (count == 0) return;
    if (fadeSequence) fadeSequence->Kill();
    Tweens& tweens = GetWorld().tweens;
    Tween& fades = tweens.Add(fadeDuration, [this](float share) { SetAlpha(fadeCurve.At(share)); });
    // The count is used for both loops: 2 gives two fades and a rest, twice over, so four fades in
    // all.
    fadeSequence = tweens.Sequence()
                       .Append(fades.SetLoops(count))
                       .Wait(delayBetweenFades)
                       .SetLoops(count)
                       .Link(GetObject());
}

void VignetteAnimation::Stop() {
    if (fadeSequence) fadeSequence->Kill();
    // A killed fade may leave the image half visible, so the opacity is reset by hand.
    SetAlpha(0);
}

void VignetteAnimation::SetAlpha(float alpha) {
    if (vignetteImage) vignetteImage->color.a = alpha;
}

} // namespace View
