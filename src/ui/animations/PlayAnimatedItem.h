#pragma once

#include "ui/animations/BaseAnimationList.h"

namespace QorCommon {

/// Shows and hides its animations once, then removes its object.
class PlayAnimatedItem final : public Component {
public:
    BaseAnimationList animations;

    void Play() {
        QorCommon::Play(animations, [this] { GetObject().Destroy(); });
    }

private:
    BOOST_DESCRIBE_CLASS(PlayAnimatedItem, (), (animations), (), ())
};

} // namespace QorCommon
