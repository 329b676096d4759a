#pragma once

#include "engine/ui/Graphic.h"
#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

/// Plays authored groups of animations, one group after another.
class BaseAnimationSequence final : public Component {
public:
    using Callback = BaseAnimation::Callback;
    enum class InvokeMethodType { None = 0, Show = 1, Hide = 2, Play = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(InvokeMethodType, None, Show, Hide, Play)
    struct AnimationInfo {
        Ref<BaseAnimation> animation;
        InvokeMethodType invokeMethodType = InvokeMethodType::None;
        BOOST_DESCRIBE_CLASS(AnimationInfo, (), (animation, invokeMethodType), (), ())
    };
    struct AnimationsGroup {
        float delay = 0; // before the group, in unscaled time
        std::vector<AnimationInfo> animations;
        BOOST_DESCRIBE_CLASS(AnimationsGroup, (), (delay, animations), (), ())
    };

    std::vector<AnimationsGroup> animationSequence;
    Ref<Label> text;
    bool isLoop = false;
    bool shouldSetInBegin = false; // hides first what will be shown

    /// The callback runs once, after the last group of the first round. Immediately played, it does not loop.
    void PlaySequence(Callback callback = nullptr, bool isImmediately = false);
    void TrySetText(const std::string& info);

private:
    void PlayGroup(std::size_t index, const Callback& callback, bool isImmediately);
    void StartGroup(const Callback& callback, bool isImmediately);
    void Finish(BaseAnimation* animation, const Callback& callback, bool isImmediately);

    std::size_t currentGroupIndex = 0;
    std::vector<Ref<BaseAnimation>> currentPlayingAnimations;
    Ref<Tween> delayedStart;
    BOOST_DESCRIBE_CLASS(BaseAnimationSequence, (), (animationSequence, text, isLoop, shouldSetInBegin), (),
                         ())
};

} // namespace QorCommon
