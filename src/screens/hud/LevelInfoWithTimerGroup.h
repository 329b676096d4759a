#pragma once

#include "engine/ui/Canvas.h"
#include "foundation/extensions/TimeConvertExtensions.h"
#include "ui/animations/BaseLoopAnimation.h"
#include "ui/elements/FilledImage.h"

namespace View {

/// The level's time as a number and a bar; it warns when little is left. Time whose icon is still on its way
/// doesn't show yet.
class LevelInfoWithTimerGroup final : public Component {
public:
    /// From this many seconds on the bar has that colour.
    struct BarColor {
        float seconds = 0;
        Color color;
        BOOST_DESCRIBE_CLASS(BarColor, (), (seconds, color), (), ())
    };

    TimeConvert timeConvert = TimeConvert::Minutes | TimeConvert::Seconds;
    Ref<Label> timeText;
    float showWarningTimerWhenLeft = 10;
    Ref<BaseLoopAnimation> warningLoopAnimation;
    Ref<SceneObject> timerGroup;
    Ref<FilledImage> filledBar;
    Color defaultFilledBarColor;
    std::vector<BarColor> filledBarColorByTime; // from the most seconds to the fewest
    TweenAnimationInfo changeFilledBarColorAnimationInfo;
    Ref<Canvas> canvas;
    // How the number jumps when added time lands.
    TweenAnimationInfo timeTextScaleAnimationInfo;
    Curve changeColorCurve;
    Color timerColorForScale;

    /// Without a limit there is nothing to show.
    void Initialize(float fullTime, float currentTime);
    void UpdateTime(float time);
    void StopWarning();
    void AddPendingTime(float seconds) { pendingVisualAddedTime += seconds; }
    void ConsumePendingTime(float seconds);
    Vec3 TimeTextWorldPosition() const { return timeText->GetTransform().GetPosition(); }
    void PunchTimeTextWithColor();

    void Created() override;

private:
    const Color& GetBarColor(float time) const;
    void ChangeBarColor(const Color& color, bool isImmediate = false);

    float fullTimer = 0, pendingVisualAddedTime = 0;
    bool isWarningTimerActive = false;
    std::optional<Color> timerDefaultColor;
    Color barColor; // that it has, or is turning to
    Ref<Tween> changeBarColorTween, timeTextScaleTween;
    BOOST_DESCRIBE_CLASS(LevelInfoWithTimerGroup, (),
                         (timeConvert, timeText, showWarningTimerWhenLeft, warningLoopAnimation, timerGroup,
                          filledBar, defaultFilledBarColor, filledBarColorByTime,
                          changeFilledBarColorAnimationInfo, canvas, timeTextScaleAnimationInfo,
                          changeColorCurve, timerColorForScale),
                         (), ())
};

} // namespace View
