/*
 * Sends a group of items from one point to another, each on its own tween sequence: wait, spread
 * out, wait again, then follow a curve to the end. StartFlyAnimation creates the items and counts
 * the arrivals, Fly builds a sequence, and AddScaling lets the size change alongside a movement.
 * The counter is shared by the whole group, so one controller runs one group at a time.
 */
#include "ui/flights/FlyAnimationController.h"

#include "foundation/extensions/FloatExtensions.h"
#include "foundation/types/BezierCurveHelper.h"

namespace QorCommon {

int FlyAnimationController::StartFlyAnimation(int amount, Vec3 startPosition, Vec3 endPosition,
                                              const CreateItem& createItemTransform, ItemFlew itemFlew,
                                              std::function<void()> callback) {
    StopAll();
    // With a maximum of 8, an amount of 20 gives 8 and a negative one 0. A negative maximum is
    // raised to 0 first, since std::clamp needs its lower bound not to exceed the upper.
    const int count = std::clamp(amount, 0, std::max(flyAnimationConfig.maxFlyElementsCount, 0));
    currentFlyingItemsCount = count;
    if (count == 0 && callback) callback();
    for (int i = 0; i < count; ++i) {
        const Ref<SceneObject> item = createItemTransform();
        Tween& flight = Fly(*item, i, startPosition, endPosition);
        flight.OnComplete([this, i, item, itemFlew, callback] {
            // Counts down after the call, so three items report 3, 2 and 1. An item that is gone
            // isn't reported but still counts as arrived, or the final callback would never come.
            if (itemFlew && item) itemFlew(i, *item, currentFlyingItemsCount);
            if (--currentFlyingItemsCount == 0 && callback) callback();
        });
        flyingItems.emplace_back(flight);
    }
    return count;
}

void FlyAnimationController::StopAll() {
    // The member is emptied before the first Kill, so the loop walks a list of its own.
    for (const auto& flight : std::exchange(flyingItems, {}))
        if (flight) flight->Kill();
}

Tween& FlyAnimationController::Fly(SceneObject& item, int index, Vec3 start, Vec3 end) {
    const FlyAnimationConfig& config = flyAnimationConfig;
    const Vec3 spread = start + config.startFlyPositionOffsets.RandomValue();
    // Halfway between the spread position and the end, then shifted at random, which gives each
    // item a curve of its own.
    const Vec3 middle = (spread + end) * 0.5f + config.minMaxBezierOffset.RandomValue();
    const auto place = [&item](Vec3 position) { item.transform.SetPosition(position); };
    place(start);
    item.transform.SetLocalScale(Vec3(config.startScale));

    Tween& sequence = world.tweens.Sequence().Link(item);
    // The wait grows with the index: 0.1 between items and a delay of 0.5 let the item of index 3
    // start after 0.8 seconds. The second wait further down adds its own stagger to this one.
    sequence.Wait(config.delayBetweenItemsToSetStartPosition * float(index) +
                  std::max(config.delayBeforeSetStartPosition, 0.0f));
    if (config.shouldSetStartPositionImmediately)
        sequence.Call([place, spread] { place(spread); });
    else {
        const TweenAnimationInfo& info = config.moveToStartFlyPositionAnimationInfo;
        sequence.Append(info.Setup(world.tweens.To(start, spread, info.Duration(), place)));
    }
    AddScaling(sequence, item, config.startScale, config.beforeFlyToEndScale,
               config.beforeFlyToEndScaleAnimationInfo);

    sequence.Wait(std::max(config.delayBetweenItemsToEndFly, 0.0f) * float(index) +
                  std::max(config.delayBeforeFlyToEnd, 0.0f));
    const TweenAnimationInfo& info = config.moveToEndPositionAnimationInfo;
    const std::vector<Vec3> curve{spread, middle, end};
    // The points are captured by value, because the tween runs long after this call has returned.
    sequence.Append(info.Setup(world.tweens.Add(info.Duration(), [place, curve](float share) {
        place(BezierCurveHelper::GetBezierPositionForTime(share, curve));
    })));
    AddScaling(sequence, item, config.beforeFlyToEndScale, config.endScale, config.endScaleAnimationInfo);
    return sequence;
}

/// Together with what was added last.
void FlyAnimationController::AddScaling(Tween& sequence, SceneObject& item, float from, float to,
                                        const TweenAnimationInfo& info) {
    if (Approximately(from, to)) return;
    sequence.Join(info.Setup(world.tweens.To(
        from, to, info.Duration(), [&item](float scale) { item.transform.SetLocalScale(Vec3(scale)); })));
}

} // namespace QorCommon
