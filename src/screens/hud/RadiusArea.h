#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Tweens.h"
#include "ui/animations/TweenAnimationInfo.h"

namespace View {

/// Marks a circle on the ground. Its picture is on a child that lies flat.
class RadiusArea final : public Component {
public:
    Ref<SpriteRenderer> spriteRenderer;
    TweenAnimationInfo showAnimationInfo, hideAnimationInfo;
    float additionalRadiusValue = 0;

    void SetRadius(float radius);
    void Show() { Fade(startFadeValue, showAnimationInfo); }
    void Hide() { Fade(0, hideAnimationInfo); }

    void Created() override;

private:
    void Fade(float endValue, const TweenAnimationInfo& animationInfo);

    float xSpriteSize = 1, zSpriteSize = 1; // while the object isn't scaled
    float startFadeValue = 1;
    Ref<Tween> currentTween;
    BOOST_DESCRIBE_CLASS(RadiusArea, (),
                         (spriteRenderer, showAnimationInfo, hideAnimationInfo, additionalRadiusValue), (),
                         ())
};

} // namespace View
