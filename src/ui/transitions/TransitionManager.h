#pragma once

#include "engine/ui/Canvas.h"
#include "ui/animations/AnimationPlayer.h"

namespace View {

/// Covers the screen while one scene gives way to the next: a hole closes over the old one, and opens on the
/// new one. The last request counts; the callback of one that it interrupts is lost.
class TransitionManager final : public Component {
public:
    using Callback = std::function<void()>;

    Ref<Canvas> mainCanvas;               // left out: that of its object
    Ref<RectTransform> mainRectTransform; // the same
    BaseAnimationList showHideAnimations;
    float maskAdditionalHeight = 400; // of the open hole, beyond the screen's height
    Ref<RectTransform> maskImage;     // the hole
    TweenAnimationInfo downScaleMaskAnimationInfo{0.4f, Ease::InOutSine};
    TweenAnimationInfo upScaleMaskAnimationInfo{0.4f, Ease::InOutSine};

    /// Covers the screen.
    void Show(Callback callback = nullptr);
    void Hide(Callback callback = nullptr);
    /// The size of the open hole: a round one leaves no corner of the screen covered.
    float MaxHeight() const {
        const Vec2 screen = mainRectTransform->GetSize();
        return std::max(screen.y + maskAdditionalHeight, glm::length(screen));
    }

    void Created() override;

private:
    void SetUp(bool isUp);
    Tween& Resize(float from, float to, const TweenAnimationInfo& info);

    AnimationPlayer animationPlayer{*this};
    Ref<Tween> maskSizeTween;
    BOOST_DESCRIBE_CLASS(TransitionManager, (),
                         (mainCanvas, mainRectTransform, showHideAnimations, maskAdditionalHeight, maskImage,
                          downScaleMaskAnimationInfo, upScaleMaskAnimationInfo),
                         (), ())
};

} // namespace View
