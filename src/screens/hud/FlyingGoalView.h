#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "ui/animations/BaseAnimation.h"

namespace View {

/// How icons fly to a goal's counter.
struct FlyingGoalViewAnimationConfig {
    float helpPointPosition = 0.5f; // of the curve's middle point, along the way
    MinMaxVector3 helpPointOffset;  // in units of the window
    TweenAnimationInfo flyAnimationInfo;
    TweenAnimationInfo scaleAnimationInfo; // grows in

    BOOST_DESCRIBE_CLASS(FlyingGoalViewAnimationConfig, (),
                         (helpPointPosition, helpPointOffset, flyAnimationInfo, scaleAnimationInfo), (), ())
};

/// An icon on its way from what was cut to the counter.
class FlyingGoalView final : public Component {
public:
    Ref<Image> unitIcon;
    Ref<BaseAnimation> showAnimation;

    void Setup(const Asset<Texture>& icon, Vec2 size, float scale);
    /// Gives the flight. The target may move meanwhile.
    Tween& Fly(const FlyingGoalViewAnimationConfig& config, Vec3 start, std::function<Vec3()> findTarget);

private:
    float iconScale = 1;
    BOOST_DESCRIBE_CLASS(FlyingGoalView, (), (unitIcon, showAnimation), (), ())
};

} // namespace View
