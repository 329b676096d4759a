/*
 * Fits a sprite lying on the ground to a circle of a given radius and fades it in or out.
 * `Created` has to run first, because it measures the sprite and keeps its alpha as the target for
 * showing.
 */
#include "screens/hud/RadiusArea.h"

#include "engine/render/EffectBatches.h"
#include "engine/scene/World.h"

COMPONENT(View::RadiusArea)

namespace View {

void RadiusArea::Created() {
    const Vec2 size = GetSpriteSize(*spriteRenderer) * Vec2(spriteRenderer->GetTransform().GetLocalScale());
    xSpriteSize = size.x;
    zSpriteSize = size.y; // it lies
    startFadeValue = spriteRenderer->color.a;
}

void RadiusArea::SetRadius(float radius) {
    // With an extra of 0.5 and a radius of 2 the width is 5; a sprite 2.5 wide is then scaled by
    // 2.
    const float width = 2 * (additionalRadiusValue + radius);
    GetTransform().SetLocalScale({width / xSpriteSize, 1, width / zSpriteSize});
}

void RadiusArea::Fade(float endValue, const TweenAnimationInfo& animationInfo) {
    // Two running tweens would both write the alpha.
    if (currentTween) currentTween->Kill();
    currentTween = animationInfo.Setup(
        GetWorld().tweens.To(spriteRenderer->color.a, endValue, animationInfo.Duration(),
                             [this](float alpha) { spriteRenderer->color.a = Clamp01(alpha); }),
        GetObject());
}

} // namespace View
