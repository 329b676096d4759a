#pragma once

#include "app/level/ReviveConfig.h"
#include "meta/coins/CurrencyBar.h"
#include "screens/windows/LoseItems.h"
#include "ui/buttons/CurrencyButton.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// One headline.
struct LoseWindowTextInfo {
    std::string textKey;
    Vec2 anchorPosition{0};
    float fontSize = 0;
};

/// What the revive window shows in its middle, one after the other.
struct ReviveViewType {
    enum class Kind { Time, Death, LoseItems };

    Kind kind = Kind::Death;
    std::string reviveAdsPlace;
    int addedTimeByPrice = 0; // seconds; of the time
    LoseItemTypes loseItemTypes;
};

/// How a loss is told, and what it takes to go on.
struct LoseWindowType {
    std::string reviveAdsButtonText, reviveCoinsButtonText, soloReviveCoinsButtonText;
    Game::ReviveInfo reviveInfo;
    std::vector<LoseWindowTextInfo> loseWindowTextInfos;
    std::string saveKey;
    ReviveViewType reviveViewType; // comes first

    /// The seconds that an advertisement brings, and coins.
    static LoseWindowType Time(const Game::ReviveInfo& reviveInfo, int addedTimeByAds, int addedTimeByPrice);
    static LoseWindowType Death(const Game::ReviveInfo& reviveInfo);
};

class ReviveView final : public Component {
public:
    BaseAnimationList showAnimations, hideAnimations;
    Ref<Label> addSecondsTimeText;        // of the time
    Ref<LoseItemsLayout> loseItemsLayout; // of what would be lost

    void Show(const ReviveViewType& type, bool isImmediately);
    void Hide() { animationPlayer.Hide(hideAnimations); }

private:
    AnimationPlayer animationPlayer{*this};
    BOOST_DESCRIBE_CLASS(ReviveView, (),
                         (showAnimations, hideAnimations, addSecondsTimeText, loseItemsLayout), (), ())
};

/// Offers to go on with a lost level.
class ReviveWindow final : public BaseWindow {
public:
    Ref<CustomButton> exitButton;
    SoundKey showSound;
    Ref<CustomButton> reviveAdsButton;
    Ref<CurrencyButton> reviveCurrencyButton;
    Ref<View::CurrencyBar> currencyBar;
    Vec2 soloCurrencyButtonSize{0}, soloCurrencyButtonPosition{0};
    TemplateAsset textPrefab;
    Ref<SceneObject> textsParent;
    /// Below everything else; while it is held the island can be seen.
    Ref<CustomButton> holdToSeeBoardButton;
    float holdTimeToSeeBoard = 0.5f; // seconds
    BaseAnimationList hideOnHoldAnimations;
    TemplateAsset deathReviveViewPrefab, timeReviveViewPrefab, itemsReviveViewPrefab;
    Ref<SceneObject> viewParent;

    /// The level rests since it was lost.
    bool ShouldStopLevel() const override { return false; }
    void SetupView(const LoseWindowType& loseWindowType, bool isWithAds);
    ReviveView& CreateReviveView(const ReviveViewType& type);
    void ShowContent(bool isShown);

private:
    AnimationPlayer contentPlayer{*this};
    BOOST_DESCRIBE_CLASS(ReviveWindow, (BaseWindow),
                         (exitButton, showSound, reviveAdsButton, reviveCurrencyButton, currencyBar,
                          soloCurrencyButtonSize, soloCurrencyButtonPosition, textPrefab, textsParent,
                          holdToSeeBoardButton, holdTimeToSeeBoard, hideOnHoldAnimations,
                          deathReviveViewPrefab, timeReviveViewPrefab, itemsReviveViewPrefab, viewParent),
                         (), ())
};

} // namespace View
