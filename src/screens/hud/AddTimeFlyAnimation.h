#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "ui/animations/AnimationPlayer.h"

namespace View {

/// How added seconds fly to the timer.
struct AddTimeAnimationConfig {
    float helpPointPosition = 0.4f;                              // of the curve's middle point, along the way
    MinMaxVector3 helpPointOffset{{-250, -80, 0}, {250, 80, 0}}; // in units of the window
    TweenAnimationInfo flyAnimationInfo{0.7f, 0.0f};
    Curve timerScaleCurve = Curve::Linear(1, 1);

    BOOST_DESCRIBE_CLASS(AddTimeAnimationConfig, (),
                         (helpPointPosition, helpPointOffset, flyAnimationInfo, timerScaleCurve), (), ())
};

/// The icon of added seconds.
class AddTimeFlyBehaviour final : public Component {
public:
    Ref<Label> timeText;
    BaseAnimationList showHideAnimations;

    void Show(float addedTime);
    void HideAndDestroy();

private:
    AnimationPlayer animationPlayer{*this};
    BOOST_DESCRIBE_CLASS(AddTimeFlyBehaviour, (), (timeText, showHideAnimations), (), ())
};

/// Flies the icon from where the time came from to the timer; it may have an effect at either end.
void PlayAddTimeFlyAnimation(const AddTimeAnimationConfig& config, AddTimeFlyBehaviour& item,
                             Vec3 startPosition, Vec3 endPosition, const TemplateAsset& spawnTimerEffect,
                             const TemplateAsset& timerFlewEffect, std::function<void()> callback);

/// Start, middle and end of a curve in pixels; the offset is in units of the canvas.
std::vector<Vec3> CreateFlightCurve(const SceneObject& onCanvas, Vec3 start, Vec3 end,
                                    float helpPointPosition, const MinMaxVector3& helpPointOffset);

} // namespace View
