#pragma once

#include "engine/core/Token.h"
#include "ui/animations/AnimationPlayer.h"

namespace QorCommon {

/// Covers and uncovers part of a scene with its animations.
class Transition final : public Component {
public:
    using Callback = BaseAnimation::Callback;

    BaseAnimationList animations;
    bool isNeedDisableTouches = false; // until it is hidden again

    void Show(Callback callback = nullptr);
    void Hide(Callback callback = nullptr);
    void Play(Callback shownCallback = nullptr);
    void Destroyed() override { inputBlock.Lift(); }

private:
    AnimationPlayer animationPlayer{*this};
    Token inputBlock;
    BOOST_DESCRIBE_CLASS(Transition, (), (animations, isNeedDisableTouches), (), ())
};

} // namespace QorCommon
