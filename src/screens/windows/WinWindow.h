#pragma once

#include "foundation/effects/EffectHandler.h"
#include "foundation/extensions/TimeConvertExtensions.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// A star that was earned: it lands in its place.
class StarView final : public Component {
public:
    BaseAnimationList showStarAnimations;
    Ref<EffectHandler> starEffectHandler; // once it has landed; may be left out

    void ShowStar();

private:
    AnimationPlayer animationPlayer{*this};
    BOOST_DESCRIBE_CLASS(StarView, (), (showStarAnimations, starEffectHandler), (), ())
};

/// Lets a gleam run over its parent, once.
class BlinkEffect final : public Component {
public:
    Vec2 startAnchoredPositionOffset{0};
    Vec2 endAnchoredPositionOffset{0}; // on top of the parent's size
    Ref<RectTransform> parentRectTransform, blinkRectTransform;
    TweenAnimationInfo moveBlinkAnimationInfo;

    void PlayBlink(std::function<void()> callback = nullptr);
    void Created() override { GetObject().SetActive(false); }

private:
    BOOST_DESCRIBE_CLASS(BlinkEffect, (),
                         (startAnchoredPositionOffset, endAnchoredPositionOffset, parentRectTransform,
                          blinkRectTransform, moveBlinkAnimationInfo),
                         (), ())
};

/// What a won level was worth: stars, time and coins, and more coins for an advertisement.
class WinWindow final : public BaseWindow {
public:
    struct StarInfo {
        Ref<StarView> starView;
        SoundKey starSound;
        BOOST_DESCRIBE_CLASS(StarInfo, (), (starView, starSound), (), ())
    };
    std::vector<StarInfo> stars;
    float firstStarDelay = 0.5f, starDelay = 0.5f; // seconds
    Ref<Label> leftTimeText;
    TimeConvert convertType = TimeConvert::Minutes | TimeConvert::Seconds;
    Ref<CustomButton> withAdsNextButton, singleNextButton, adsCoinsButton;
    Ref<Label> rewardAmount, adsCoinsText, wellDoneText, bonusLevelCompleteText;
    Ref<BaseAnimation> bonusLevelShowAnimation;
    Ref<RectTransform> timerGroup, starsGroup, coinsGroup;
    Vec2 startsOffsetOnBonusLevel{0}, coinsOffsetOnBonusLevel{0};
    SoundKey showSoundKey;
    // With the last star.
    Ref<BlinkEffect> ribbonBlink;
    Ref<EffectHandler> paperRain;

    bool ShouldStopLevel() const override { return false; }
    void Initialize(int starsAmount, float timeLeft, int coinsByAds,
                    std::function<void(const SoundKey&)> startShowStarCallback);
    void SetRewardAmount(int amount) { rewardAmount->text = std::to_string(amount); }
    void SetBonusLevel();
    /// There is nothing to show without a time limit.
    void HideTime();
    void HideAdsCoins();

private:
    BOOST_DESCRIBE_CLASS(WinWindow, (BaseWindow),
                         (stars, firstStarDelay, starDelay, leftTimeText, convertType, withAdsNextButton,
                          singleNextButton, adsCoinsButton, rewardAmount, adsCoinsText, wellDoneText,
                          bonusLevelCompleteText, bonusLevelShowAnimation, timerGroup, starsGroup, coinsGroup,
                          startsOffsetOnBonusLevel, coinsOffsetOnBonusLevel, showSoundKey, ribbonBlink,
                          paperRain),
                         (), ())
};

} // namespace View
