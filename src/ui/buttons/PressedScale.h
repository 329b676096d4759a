#pragma once

#include "ui/animations/TweenAnimationInfo.h"

namespace QorCommon {

class LoopScaleButtonAnimation;

/// Lets an object give way to a finger, and brings it back to the size that it has at rest. The button's
/// pulse waits meanwhile.
class PressedScale final {
public:
    PressedScale(const SceneObject& button, SceneObject& scaled);

    void Shrink(float factor, const TweenAnimationInfo& info);
    /// Nothing unless it was shrunken.
    void Grow(const TweenAnimationInfo& info);
    /// The present movement ends at once.
    void Complete();

private:
    Vec3 FindRestScale() const;
    Tween& ScaleTo(Vec3 scale, const TweenAnimationInfo& info);

    const Ref<LoopScaleButtonAnimation> pulse;
    const Ref<SceneObject> scaled;
    Vec3 restScale{1};
    Ref<Tween> activeTween;
    bool isShrunken = false;
};

} // namespace QorCommon
