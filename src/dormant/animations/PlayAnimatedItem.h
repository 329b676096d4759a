#pragma once

#include "ui/animations/AnimationPlayer.h"

namespace QorCommon {

/// Shows and hides its animations once, then removes its object.
class PlayAnimatedItem final : public Component {
public:
    BaseAnimationList animations;

    void Play() {
        animationPlayer.Play(animations, [this] { GetObject().Destroy(); });
    }

private:
    AnimationPlayer animationPlayer{*this};
    BOOST_DESCRIBE_CLASS(PlayAnimatedItem, (), (animations), (), ())
};

} // namespace QorCommon
