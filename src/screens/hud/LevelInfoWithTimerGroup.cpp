/*
 * Shows the remaining time as text and as a bar, recolours the bar as time runs down and starts or
 * stops a warning loop. Initialize sets the limit and the first colour, and UpdateTime then does
 * the regular work. Added time that is still pending is held back from the text and the bar only;
 * the warning and the colour go by the real time.
 */
#include "screens/hud/LevelInfoWithTimerGroup.h"

COMPONENT(View::LevelInfoWithTimerGroup)

namespace View {

/// Gives every digit the same room: a clock would tremble otherwise.
static void PlaceLikeAClock(std::vector<Label::Quad>& letters, float fontSize) {
    const auto widthOf = [&](std::size_t i) {
        // Counted from the end, so it works with one leading digit as well as two: in 1:05 the
        // second of four characters is three from the end.
        const bool isColon = (letters.size() - i) % 3 == 0;
        return fontSize * (isColon ? 0.27f : 0.53f);
    };
    float x = 0;
    // Starts half the total width left of zero, which centres the text. At font size 100, 1:05 is
    // 186 wide and begins at -93.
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
    // Kept from the first call only, so a later one made during a punch can't take the tinted
    // colour for the normal one.
    if (!timerDefaultColor) timerDefaultColor = timeText->color;
    fullTimer = fullTime;
    // Set before the update, which then finds the colour right and starts no fade.
    ChangeBarColor(GetBarColor(currentTime), true);
    UpdateTime(currentTime);
}

void LevelInfoWithTimerGroup::UpdateTime(float time) {
    if (fullTimer <= 0) return;
    // With 30 seconds left and 10 pending, 20 are shown.
    const float shown = std::max(0.0f, time - pendingVisualAddedTime);
    timeText->text =
        ToTimeFormat(double(shown), {.convertType = timeConvert, .singleDigitTimes = TimeConvert::Minutes});
    filledBar->SetValue(shown / fullTimer);
    if (time > showWarningTimerWhenLeft)
        StopWarning(); // time was added
    else if (time > 0 && !std::exchange(isWarningTimerActive, true) && warningLoopAnimation)
        warningLoopAnimation->StartAnimation();
    if (const Color& color = GetBarColor(time); color != barColor) ChangeBarColor(color);
}

void LevelInfoWithTimerGroup::StopWarning() {
    if (!std::exchange(isWarningTimerActive, false) || !warningLoopAnimation) return;
    warningLoopAnimation->StopAnimation(true);
}

void LevelInfoWithTimerGroup::ConsumePendingTime(float seconds) {
    pendingVisualAddedTime = std::max(0.0f, pendingVisualAddedTime - seconds);
}

const Color& LevelInfoWithTimerGroup::GetBarColor(float time) const {
    const Color* found = &defaultFilledBarColor;
    // The last match wins, which is why the list must run from most to fewest: with entries at 30
    // and 10, a time of 8 matches both and takes the second.
    for (const BarColor& color : filledBarColorByTime)
        if (time <= color.seconds) found = &color.color;
    return *found;
}

void LevelInfoWithTimerGroup::ChangeBarColor(const Color& color, bool isImmediate) {
    // Holds the target even while the bar is still fading, so updates in between don't restart the
    // fade.
    barColor = color;
    if (changeBarColorTween) changeBarColorTween->Kill();
    Graphic& bar = *filledBar->fillRect->GetObject().Get<Graphic>();
    if (isImmediate) {
        bar.color = color;
        return;
    }
    const TweenAnimationInfo& info = changeFilledBarColorAnimationInfo;
    Tween& tween =
        GetWorld().tweens.To(bar.color, color, info.Duration(), [&bar](const Color& c) { bar.color = c; });
    changeBarColorTween = info.Setup(tween, bar.GetObject());
}

void LevelInfoWithTimerGroup::PunchTimeTextWithColor() {
    if (timeTextScaleTween) timeTextScaleTween->Kill();
    const auto punch = [this](float share) {
        timeText->GetTransform().SetLocalScale(Vec3(timeTextScaleAnimationInfo.curve.At(share)));
        // Needs Initialize to have run, since the normal colour is stored there. The share is
        // clamped because a curve may go beyond 0 and 1.
        timeText->color = Lerp(*timerDefaultColor, timerColorForScale, Clamp01(changeColorCurve.At(share)));
    };
    // Applied at once, so the text takes its starting look even while the tween waits out its
    // delay.
    punch(0);
    timeTextScaleTween = GetWorld()
                             .tweens.Add(timeTextScaleAnimationInfo.Duration(), punch)
                             .SetDelay(timeTextScaleAnimationInfo.Delay())
                             .Link(timeText->GetObject());
}

} // namespace View
