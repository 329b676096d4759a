/*
 * Presents the result of a won level. Initialize plans one delayed call for each earned star, and
 * the last of them also sets off the ribbon's gleam and the paper rain. The remaining methods
 * adapt the layout by switching objects off and shifting groups from where they stand, so
 * repeating a shift would move them further.
 */
#include "screens/windows/WinWindow.h"

COMPONENT(View::StarView)
COMPONENT(View::BlinkEffect)
COMPONENT(View::WinWindow)

namespace View {

void StarView::ShowStar() {
    // The looping effect waits until the time of the landing animations is over.
    animationPlayer.Show(showStarAnimations, false, [this] {
        if (starEffectHandler) starEffectHandler->PlayLoopingEffect(true);
    });
}

void BlinkEffect::PlayBlink(std::function<void()> callback) {
    GetObject().SetActive(true);
    const Vec2 from = startAnchoredPositionOffset;
    // Read when the gleam starts, so the parent needs its final size by then: a size of 400 by 100
    // and an offset of (50, 0) end at (450, 100).
    const Vec2 to = endAnchoredPositionOffset + parentRectTransform->GetSize();
    blinkRectTransform->SetAnchoredPosition(from);
    Tween& move = GetWorld().tweens.To(from, to, moveBlinkAnimationInfo.Duration(), [this](Vec2 position) {
        blinkRectTransform->SetAnchoredPosition(position);
    });
    moveBlinkAnimationInfo.Setup(move, GetObject());
    if (callback) move.OnComplete(std::move(callback));
}

void WinWindow::Initialize(int starsAmount, float timeLeft, int coinsByAds,
                           std::function<void(const SoundKey&)> startShowStarCallback) {
    // Keeps the index within the authored stars: 5 earned with 3 places shows 3, and a negative
    // amount shows none. With none, the ribbon and paper stay still too.
    const int shown = std::clamp(starsAmount, 0, int(stars.size()));
    for (int i = 0; i < shown; ++i) {
        const auto show = [this, i, isLast = i + 1 == shown, startShowStarCallback] {
            startShowStarCallback(stars[std::size_t(i)].starSound);
            stars[std::size_t(i)].starView->ShowStar();
            if (isLast && ribbonBlink) ribbonBlink->PlayBlink();
            if (isLast && paperRain) paperRain->PlayEffect(false);
        };
        // With both delays at 0.5 the stars come after 0.5, 1 and 1.5 seconds.
        const float delay = firstStarDelay + starDelay * float(i);
        GetWorld().tweens.Call(delay, show).SetUnscaled().Link(GetObject());
    }
    leftTimeText->text = ToTimeFormat(double(timeLeft),
                                      {.convertType = convertType, .singleDigitTimes = TimeConvert::Minutes});
    adsCoinsText->text = "+" + std::to_string(coinsByAds);
}

void WinWindow::SetBonusLevel() {
    wellDoneText->GetObject().SetActive(false);
    bonusLevelCompleteText->GetObject().SetActive(true);
    if (bonusLevelShowAnimation) bonusLevelShowAnimation->Show();
    starsGroup->SetAnchoredPosition(starsGroup->GetAnchoredPosition() + startsOffsetOnBonusLevel);
    // Shifts the coins as well, so a bonus level needs no HideTime of its own.
    HideTime();
}

void WinWindow::HideTime() {
    timerGroup->GetObject().SetActive(false);
    coinsGroup->SetAnchoredPosition(coinsGroup->GetAnchoredPosition() + coinsOffsetOnBonusLevel);
}

void WinWindow::HideAdsCoins() {
    withAdsNextButton->GetObject().SetActive(false);
    adsCoinsButton->GetObject().SetActive(false);
    singleNextButton->GetObject().SetActive(true);
    singleNextButton->Show();
}

} // namespace View
