#pragma once

#include "engine/ui/RectTransform.h"
#include "ui/animations/AnimationPlayer.h"

namespace View {

/// How somebody falls who misses the next sunflower.
struct LoseAnimationSettings {
    int direction = 1; // 1 to the right, −1 to the left
    float loseXOffset = 150, loseEndYOffset = -30, loseArcMiddleYOffset = 100;
    BOOST_DESCRIBE_CLASS(LoseAnimationSettings, (),
                         (direction, loseXOffset, loseEndYOffset, loseArcMiddleYOffset), (), ())
};

/// One place of the race: a sunflower, or the ground where all begin.
class SunflowerLevelView final : public Component {
public:
    LoseAnimationSettings loseAnimationSettings;
    BaseAnimationList breakingAnimations;
    Ref<BaseAnimation> noddingAnimation;

    /// Where the player stands.
    Vec2 GetPlace() const { return GetObject().Get<RectTransform>()->GetAnchoredPosition(); }
    /// The player has landed on it.
    void Nod() { noddingAnimation->Show(); }
    /// It drops its head.
    void Break() { animationPlayer.Show(breakingAnimations); }

private:
    AnimationPlayer animationPlayer{*this};
    BOOST_DESCRIBE_CLASS(SunflowerLevelView, (),
                         (loseAnimationSettings, breakingAnimations, noddingAnimation), (), ())
};

} // namespace View
