/*
 * Scales an object between a begin and an end scale, the same on all axes. The end scale can be
 * replaced at run time.
 */
#pragma once

#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

/// Grows and shrinks its object evenly.
class ScaleAnimation final : public BaseAnimation {
public:
    float beginScale = 0, endScale = 1;

    float EndScale() const { return currentEndScale.value_or(endScale); }
    // Counts from the next show on; a tween under way keeps the goal it was given.
    void SetEndScale(float scale) { currentEndScale = scale; }

    void RecalculateValues() override {}
    void SetInBegin() override { SetScale(beginScale); }

private:
    void SetShowImmediately() override { SetScale(EndScale()); }
    void SetHideImmediately() override { SetScale(beginScale); }
    Tween& CreateShowTween() override { return ScaleTween(EndScale(), ShowDuration()); }
    Tween& CreateHideTween() override { return ScaleTween(beginScale, HideDuration()); }
    Tween& ScaleTween(float to, float duration);
    void SetScale(float scale) { GetTransform().SetLocalScale(Vec3(scale)); }

    // Empty until SetEndScale is called; then it wins over `endScale`, even when 0.
    std::optional<float> currentEndScale;
    BOOST_DESCRIBE_CLASS(ScaleAnimation, (BaseAnimation), (beginScale, endScale), (), ())
};

} // namespace QorCommon
