/*
 * Shows a number as text that rises and fades at the same time, then tells its caller that it is
 * done. Show fills in the labels, resets height and opacity, stops a show that is still running
 * and starts a sequence of two tweens. Amount and start time are kept so that others can ask what
 * was shown and when.
 */
#include "presentation/announcers/AmountAnnouncer.h"

#include "engine/scene/ComponentType.h"
#include "ui/texts/FormatText.h"

COMPONENT(View::Level::AmountAnnouncer)

namespace View::Level {

void AmountAnnouncer::Show(int newAmount, std::function<void(AmountAnnouncer&)> callback,
                           const std::string& overridePattern) {
    // Must be set before GetFontSize, which reads this field.
    amount = newAmount;
    shownTime = GetWorld().clock.Time();
    const int fontSize = GetFontSize();
    const auto setAlpha = [this](float alpha) {
        for (const auto& text : amountTexts) text->color.a = alpha;
    };
    for (const auto& text : amountTexts) {
        text->fontSize = float(fontSize);
        text->text =
            FormatText(overridePattern.empty() ? pattern : overridePattern, {std::to_string(amount)});
    }
    // Hidden and back at the bottom from the start, so a reused announcer doesn't show where its
    // last run ended.
    setAlpha(0);
    // The capture refers to the object's own transform, not to a local, so the tween can use it
    // after Show has returned.
    const auto move = [&place = movingTransform->transform](float height) {
        place.SetLocalPosition(Up * height);
    };
    move(0);

    // Without this, two sequences would move and fade the same labels at once.
    if (showing) showing->Kill();
    Tweens& tweens = GetWorld().tweens;
    Tween& rise = tweens.To(0.0f, offsetForMove, moveAnimationInfo.Duration(), move);
    Tween& fade = tweens.Add(fadeAnimationInfo.Duration(), setAlpha);
    showing = tweens.Sequence()
                  .Append(moveAnimationInfo.Setup(rise))
                  .Join(fadeAnimationInfo.Setup(fade))
                  .Link(GetObject())
                  .OnComplete([this, callback = std::move(callback)] {
                      if (callback) callback(*this);
                  });
}

// Where ranges overlap the earlier one wins: with 1 to 10 before 10 to 20, an amount of 10 takes
// the first size. An amount outside all of them gets the default.
int AmountAnnouncer::GetFontSize() const {
    for (const TextSizes& size : textSizes)
        if (size.from <= amount && amount <= size.to) return size.fontSize;
    return defaultFontSize;
}

} // namespace View::Level
