#pragma once

#include "ui/animations/AnimationPlayer.h"

namespace QorCommon {

/// How a reward flies: as a few items that pop out, hover, and leave one after another.
struct FlyAnimationInfo {
    int animationsCoinsCount = 0;                // at most
    Vec3 minBezierOffset{0}, maxBezierOffset{0}; // of the middle point of an item's way
    TweenAnimationInfo moveAnimationInfo, moveToStartFlyPositionAnimationInfo; // only durations and curves
    float delayAfterAnimation = 0;                                             // until its end is told
    float delayForStartFly = 0.4f;                                             // an item hovers so long
    float delayBetweenCoins = 0;
    float normalScale = 1;
    float coinsFlySpeedMultiply = 4; // after a tap

    BOOST_DESCRIBE_CLASS(FlyAnimationInfo, (),
                         (animationsCoinsCount, minBezierOffset, maxBezierOffset, moveAnimationInfo,
                          moveToStartFlyPositionAnimationInfo, delayAfterAnimation, delayForStartFly,
                          delayBetweenCoins, normalScale, coinsFlySpeedMultiply),
                         (), ())
};

/// Where an item hovers: anywhere near its start, or on a ring around it, upright or lying.
enum class RandomEndPositionType { Normal = 0, CircleY = 1, CircleZ = 2 };
BOOST_DESCRIBE_ENUM(RandomEndPositionType, Normal, CircleY, CircleZ)

/// One flying item, and the share of the reward that it carries.
class ValueItem final : public Component {
public:
    using Callback = std::function<void(int value)>;

    RandomEndPositionType endPositionType = RandomEndPositionType::Normal;
    MinMaxVector3 startMinMaxOffset;       // for Normal
    float radius = 0, innerRadius = 0;     // of the ring
    MinMaxVector3 minMaxEndPositionOffset; // added to the start
    TweenAnimationInfo scaleAnimationInfo;
    BaseAnimationList hideAnimations; // when it has arrived

    /// All places are in the space of the frame, which may move; without one in that of the world.
    void Initialize(Vec3 position, const FlyAnimationInfo& flyAnimationInfo, int coinCount,
                    SceneObject* frame);
    /// Only the first call counts.
    void StartAnimation(Vec3 endPosition, const Callback& onStartFly, Callback onEndFly);
    void SpeedUp(float speedUpMultiply);
    bool IsMoveAvailable() const { return isMoveAvailable; }

    void Update(float deltaTime) override;

private:
    Vec3 GetRandomHoverPoint(Vec3 around) const;
    void Place(Vec3 position);
    void Arrive();

    FlyAnimationInfo info;
    Ref<SceneObject> frame;
    int coinsCount = 0;
    Vec3 start{0}, hover{0};
    std::vector<Vec3> points; // of its way, once it flies
    float hoverTime = 0, currentTime = 0, currentMultiply = 1;
    bool isMoveAvailable = false;
    Callback endMoveCallback;
    Ref<Tween> scaleTween;
    AnimationPlayer animationPlayer{*this};
    BOOST_DESCRIBE_CLASS(ValueItem, (),
                         (endPositionType, startMinMaxOffset, radius, innerRadius, minMaxEndPositionOffset,
                          scaleAnimationInfo, hideAnimations),
                         (), ())
};

} // namespace QorCommon
