/*
 * Moves one item from its start to a hover point, later along a bent way to its end, where it
 * hides and is destroyed. Initialize has to come first, as it sets the frame and the timings that
 * Update reads. While `points` is empty Update hovers; StartAnimation fills it and so switches
 * Update to the flight, which ends in Arrive.
 */
#include "ui/flights/ValueItem.h"

#include "engine/scene/World.h"
#include "foundation/types/BezierCurveHelper.h"

COMPONENT(QorCommon::ValueItem)

namespace QorCommon {

namespace {
float GetShare(const TweenAnimationInfo& info, float time) {
    // The clamp holds an item at the end of its way: of 0.6 s, 0.3 s reads the curve at 0.5, and
    // 0.9 s at 1.
    return info.curve.At(info.Duration() > 0 ? Clamp01(time / info.Duration()) : 0);
}
} // namespace

void ValueItem::Initialize(Vec3 position, const FlyAnimationInfo& flyAnimationInfo, int coinCount,
                           SceneObject* newFrame) {
    info = flyAnimationInfo;
    frame = newFrame;
    coinsCount = coinCount;
    start = position + minMaxEndPositionOffset.RandomValue();
    hover = GetRandomHoverPoint(start);
    Place(start);
    const auto scale = [&transform = GetTransform()](float size) { transform.SetLocalScale(Vec3(size)); };
    scale(0.001f);
    scaleTween = GetWorld()
                     .tweens.To(0.001f, info.normalScale, scaleAnimationInfo.Duration(), scale)
                     .SetEase(scaleAnimationInfo.curve)
                     .Link(GetObject());
}

Vec3 ValueItem::GetRandomHoverPoint(Vec3 around) const {
    if (endPositionType == RandomEndPositionType::Normal) return around + startMinMaxOffset.RandomValue();
    Vec2 offset = Random::Shared().InsideDisc() * radius;
    // A point too near the middle keeps its direction but gets a new length: with radii 60 and
    // 100, 30 becomes something from 60 to 100, and 80 stays. Near zero there is no direction to
    // keep, so the item hovers at its start.
    if (const float length = glm::length(offset); length < innerRadius)
        offset = length > 0.00001f ? offset / length * Random::Shared().Float(innerRadius, radius) : Vec2(0);
    return around + (endPositionType == RandomEndPositionType::CircleY ? Vec3(offset, 0)
                                                                       : Vec3(offset.x, 0, offset.y));
}

void ValueItem::Place(Vec3 position) {
    GetTransform().SetPosition(frame ? frame->transform.ToWorld(position) : position);
}

void ValueItem::StartAnimation(Vec3 endPosition, const Callback& onStartFly, Callback onEndFly) {
    // `points` is never cleared, so a later call ends here without calling either callback.
    if (!points.empty()) return;
    if (onStartFly) onStartFly(coinsCount);
    endMoveCallback = std::move(onEndFly);
    const Vec3 position = GetTransform().GetPosition();
    const Vec3 from = frame ? frame->transform.ToLocal(position) : position;
    const MinMaxVector3 offset(info.minBezierOffset, info.maxBezierOffset);
    points = {from, (from + endPosition) * 0.5f + offset.RandomValue(), endPosition};
    isMoveAvailable = true;
}

void ValueItem::SpeedUp(float speedUpMultiply) {
    // Ends the hovering at once, since its time isn't multiplied. That of the flight is: at 4, a
    // frame of 0.02 s counts as 0.08 s.
    hoverTime = info.moveToStartFlyPositionAnimationInfo.Duration();
    currentMultiply = speedUpMultiply;
    if (scaleTween) scaleTween->SetTimeScale(speedUpMultiply);
}

void ValueItem::Update(float deltaTime) {
    if (points.empty()) {
        hoverTime += deltaTime;
        Place(start + (hover - start) * GetShare(info.moveToStartFlyPositionAnimationInfo, hoverTime));
    }
    if (!isMoveAvailable) return;
    currentTime += deltaTime * currentMultiply;
    Place(BezierCurveHelper::GetBezierPositionForTime(GetShare(info.moveAnimationInfo, currentTime), points));
    if (currentTime >= info.moveAnimationInfo.Duration()) Arrive();
}

void ValueItem::Arrive() {
    // Without this, Update would arrive again on each frame while the hide animations run.
    isMoveAvailable = false;
    animationPlayer.Hide(hideAnimations, false, [this] { GetObject().Destroy(); });
    if (endMoveCallback) endMoveCallback(coinsCount);
}

} // namespace QorCommon
