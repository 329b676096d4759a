/*
 * Holds the parts of a timer card and one player that runs a single animation list for both
 * showing and hiding.
 */
#pragma once

#include "ui/animations/AnimationPlayer.h"
#include "ui/elements/FilledImage.h"

namespace View {

/// A card that tells how long a booster still works.
class TimableBoosterApplierView final : public Component {
public:
    Ref<Image> boosterIcon;
    BaseAnimationList showHideAnimations;
    Ref<FilledImage> sliderImage;
    Ref<Label> timerText;

    void Show(const Asset<Texture>& icon);
    // Treat the card as gone after this call, since its object destroys itself later.
    void HideAndDestroy();
    void UpdateTime(float leftTime, float allTime);

private:
    AnimationPlayer animationPlayer{*this};
    BOOST_DESCRIBE_CLASS(TimableBoosterApplierView, (),
                         (boosterIcon, showHideAnimations, sliderImage, timerText), (), ())
};

} // namespace View
