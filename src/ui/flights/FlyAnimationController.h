#pragma once

#include "engine/scene/World.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <functional>

namespace QorCommon {

/// How a handful of things spreads out and then flies along curves to one place, one after another.
struct FlyAnimationConfig {
    int maxFlyElementsCount = 8;
    MinMaxVector3 minMaxBezierOffset;      // of the curve's middle point
    MinMaxVector3 startFlyPositionOffsets; // of the spread
    bool shouldSetStartPositionImmediately = false;
    TweenAnimationInfo moveToStartFlyPositionAnimationInfo;
    TweenAnimationInfo moveToEndPositionAnimationInfo;
    float delayBeforeSetStartPosition = 0, delayBeforeFlyToEnd = 0;
    float delayBetweenItemsToSetStartPosition = 0, delayBetweenItemsToEndFly = 0;
    float startScale = 1, beforeFlyToEndScale = 1, endScale = 1;
    TweenAnimationInfo beforeFlyToEndScaleAnimationInfo;
    TweenAnimationInfo endScaleAnimationInfo;

    BOOST_DESCRIBE_CLASS(FlyAnimationConfig, (),
                         (maxFlyElementsCount, minMaxBezierOffset, startFlyPositionOffsets,
                          shouldSetStartPositionImmediately, moveToStartFlyPositionAnimationInfo,
                          moveToEndPositionAnimationInfo, delayBeforeSetStartPosition, delayBeforeFlyToEnd,
                          delayBetweenItemsToSetStartPosition, delayBetweenItemsToEndFly, startScale,
                          beforeFlyToEndScale, endScale, beforeFlyToEndScaleAnimationInfo,
                          endScaleAnimationInfo),
                         (), ())
};

/// Flies things from one point of the world to another. The things belong to the caller.
class FlyAnimationController final {
public:
    using CreateItem = std::function<SceneObject&()>;
    using ItemFlew = std::function<void(int index, SceneObject& item, int stillFlying)>;

    FlyAnimationController(World& world, FlyAnimationConfig config)
        : world(world), flyAnimationConfig(std::move(config)) {}
    ~FlyAnimationController() { Dispose(); }

    /// Gives how many are started, at most as many as configured. `itemFlew` counts the arriving item as
    /// still flying; `callback` runs after the last arrival, at once when nothing flies. A flight under way
    /// is cut off, without its callbacks.
    int StartFlyAnimation(int amount, Vec3 startPosition, Vec3 endPosition,
                          const CreateItem& createItemTransform, ItemFlew itemFlew = nullptr,
                          std::function<void()> callback = nullptr);
    void StopAll();
    void Dispose() { StopAll(); }

private:
    Tween& Fly(SceneObject& item, int index, Vec3 start, Vec3 end);
    void AddScaling(Tween& sequence, SceneObject& item, float from, float to, const TweenAnimationInfo& info);

    World& world;
    const FlyAnimationConfig flyAnimationConfig;
    std::vector<Ref<Tween>> flyingItems;
    int currentFlyingItemsCount = 0;
};

} // namespace QorCommon
