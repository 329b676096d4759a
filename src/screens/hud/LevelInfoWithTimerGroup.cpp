#include "screens/hud/LevelInfoWithTimerGroup.h"

COMPONENT(View::LevelInfoWithTimerGroup)

namespace View {

/// Gives every digit the same room: a clock would tremble otherwise.
static void PlaceLikeAClock(std::vector<Label::Quad>& letters, float fontSize) {
    const auto widthOf = [&](std::size_t i) {
        const bool isColon = (letters.size() - i) % 3 == 0;
        return fontSize * (isColon ? 0.27f : 0.53f);
    };
    float x = 0;
    for (std::size_t i = 0; i < letters.size(); ++i) x -= widthOf(i) / 2;
    for (std::size_t i = 0; i < letters.size(); ++i) {
        auto& corners = letters[i].corners;
        const float move = x + widthOf(i) / 2 - (corners[0].x + corners[3].x) / 2;
        for (Vec2& corner : corners) corner.x += move;
        x += widthOf(i);
    }
}

void LevelInfoWithTimerGroup::Created() {
    timeText->placeLetters = [this](auto& letters) { PlaceLikeAClock(letters, timeText->fontSize); };
}

void LevelInfoWithTimerGroup::Initialize(float fullTime, float currentTime) {
    timerGroup->SetActive(fullTime > 0);
    if (!timerDefaultColor) timerDefaultColor = timeText->color;
    fullTimer = fullTime;
    UpdateTimerBarColorImmediate(currentTime);
    UpdateTime(currentTime);
}

void LevelInfoWithTimerGroup::UpdateTime(float time) {
    if (fullTimer <= 0) return;
    const float shown = std::max(0.0f, time - pendingVisualAddedTime);
    timeText->text =
        ToTimeFormat(double(shown), {.convertType = timeConvert, .singleDigitTimes = TimeConvert::Minutes});
    filledBar->SetValue(shown / fullTimer);
    if (time > 0 && !isWarningTimerActive && time <= showWarningTimerWhenLeft) {
        isWarningTimerActive = true;
        if (warningLoopAnimation) warningLoopAnimation->StartAnimation();
    }
    if (nextColor && time < nextColor->seconds) ChangeBarColor(*nextColor, time);
}

void LevelInfoWithTimerGroup::StopWarning() {
    if (!std::exchange(isWarningTimerActive, false) || !warningLoopAnimation) return;
    warningLoopAnimation->StopAnimation(true);
}

void LevelInfoWithTimerGroup::ConsumePendingTime(float seconds) {
    pendingVisualAddedTime = std::max(0.0f, pendingVisualAddedTime - seconds);
}

const LevelInfoWithTimerGroup::BarColor* LevelInfoWithTimerGroup::FindNextColor(float time) const {
    const auto found = std::ranges::find_if(filledBarColorByTime,
                                            [&](const BarColor& color) { return color.seconds < time; });
    return found == filledBarColorByTime.end() ? nullptr : &*found;
}

void LevelInfoWithTimerGroup::UpdateTimerBarColorImmediate(float time) {
    if (changeBarColorTween) changeBarColorTween->Kill();
    nextColor = FindNextColor(time);
    GetBarGraphic().color = defaultFilledBarColor;
    for (const BarColor& color : filledBarColorByTime) {
        if (color.seconds < time) break;
        GetBarGraphic().color = color.color;
    }
}

void LevelInfoWithTimerGroup::ChangeBarColor(const BarColor& next, float time) {
    if (changeBarColorTween) changeBarColorTween->Kill();
    Graphic& bar = GetBarGraphic();
    const TweenAnimationInfo& info = changeFilledBarColorAnimationInfo;
    Tween& tween = GetWorld().tweens.To(bar.color, next.color, info.Duration(),
                                        [&bar](const Color& color) { bar.color = color; });
    changeBarColorTween = info.Setup(tween, bar.GetObject());
    nextColor = FindNextColor(time);
}

void LevelInfoWithTimerGroup::PunchTimeTextWithColor() {
    if (timeTextScaleTween) timeTextScaleTween->Kill();
    const auto punch = [this](float share) {
        timeText->GetTransform().SetLocalScale(Vec3(timeTextScaleAnimationInfo.curve.At(share)));
        timeText->color = Lerp(*timerDefaultColor, timerColorForScale, Clamp01(changeColorCurve.At(share)));
    };
    punch(0);
    timeTextScaleTween = GetWorld()
                             .tweens.Add(timeTextScaleAnimationInfo.Duration(), punch)
                             .SetDelay(timeTextScaleAnimationInfo.Delay())
                             .Link(timeText->GetObject());
}

} // namespace View
