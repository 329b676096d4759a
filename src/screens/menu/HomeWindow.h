#pragma once

#include "foundation/types/DifficultyType.h"
#include "meta/coins/CurrencyBar.h"
#include "presentation/announcers/AmountAnnouncer.h"
#include "screens/lives/LivesBar.h"
#include "screens/race/MainMenuEventButton.h"
#include "ui/animations/BaseLoopAnimation.h"
#include "ui/buttons/CustomButton.h"
#include "ui/flights/FlyAnimationController.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// How the play button looks for one difficulty.
struct DifficultyButtonInfo {
    struct ChangeImageSpriteInfo {
        Ref<Image> icon;
        Asset<Texture> sprite;
        BOOST_DESCRIBE_CLASS(ChangeImageSpriteInfo, (), (icon, sprite), (), ())
    };

    bool isFlareAnimation = false, isWithDifficulty = false;
    TextMaterial difficultyTextMaterial, playTextMaterial;
    std::vector<ChangeImageSpriteInfo> changeImageSpriteInfos;

    BOOST_DESCRIBE_CLASS(DifficultyButtonInfo, (),
                         (isFlareAnimation, isWithDifficulty, difficultyTextMaterial, playTextMaterial,
                          changeImageSpriteInfos),
                         (), ())
};

/// The main menu's home: the button for the next level, the player's coins, and clouds that pass.
class HomeWindow final : public BaseWindow {
public:
    Ref<CurrencyBar> currencyBar;
    Ref<LivesBar> livesBar;
    Ref<CustomButton> playGeneralButton, settingsButton;
    Ref<MainMenuEventButton> raceButton;
    Ref<BaseLoopAnimation> flareButtonAnimation;
    Ref<Label> noDifficultyPlayText, withDifficultyPlayText, difficultyText;
    DifficultyButtonInfo simpleButtonInfo; // of a difficulty that is not listed
    std::map<Game::DifficultyType, DifficultyButtonInfo> difficultyButtonInfos;
    TemplateAsset cloudsGroup; // becomes as wide as its parent
    Ref<RectTransform> cloudsGroupParent;
    float moveCloudsSpeed = 0; // to the right, in units a second
    FlyAnimationConfig flyAnimationConfig;
    TemplateAsset flyingImage, addCoinsEffectHandler, addCoinsAnnouncer;
    Ref<SceneObject> flyingImagesParent, flyingImagesStartPosition, addCoinsAnnouncerParent;
    SoundKey startItemsFlySoundKey, itemFlewSoundKey;

    bool ShouldStopLevel() const override { return false; }
    void SetupButtons(int levelNumber, Game::DifficultyType difficulty);

    void Created() override;
    void Update(float deltaTime) override;

private:
    void MoveClouds(float deltaTime);
    /// Windows above would cover the play button by halves: it goes, and comes back after the last of them.
    void MakeRoom();

    std::array<Ref<RectTransform>, 2> clouds; // one follows the other
    float cloudsMovedDistance = 0;
    bool hasMadeRoom = false;
    BOOST_DESCRIBE_CLASS(HomeWindow, (BaseWindow),
                         (currencyBar, livesBar, playGeneralButton, settingsButton, raceButton,
                          flareButtonAnimation, noDifficultyPlayText, withDifficultyPlayText, difficultyText,
                          simpleButtonInfo, difficultyButtonInfos, cloudsGroup, cloudsGroupParent,
                          moveCloudsSpeed, flyAnimationConfig, flyingImage, addCoinsEffectHandler,
                          addCoinsAnnouncer, flyingImagesParent, flyingImagesStartPosition,
                          addCoinsAnnouncerParent, startItemsFlySoundKey, itemFlewSoundKey),
                         (), ())
};

} // namespace View
