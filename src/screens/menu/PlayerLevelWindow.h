#pragma once

#include "screens/menu/TurboSawView.h"
#include "ui/layouts/CustomLayout.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// What the player takes along into a level: pre-boosters, the gardener's bag, the turbo saw; and the race
/// that could be joined.
class PlayerLevelWindow final : public BaseWindow {
public:
    /// Where the panels make room for the race.
    struct DaduvivorUvavazLayout {
        Vec2 basePopupPosition{0}, turboSawPosition{0};
        float basePopupScale = 1, turboSawScale = 1;
        BOOST_DESCRIBE_CLASS(DaduvivorUvavazLayout, (),
                             (basePopupPosition, turboSawPosition, basePopupScale, turboSawScale), (), ())
    };

    Ref<CustomButton> playButton, closeButton;
    Ref<Label> levelText;
    Ref<DifficultyPopupStyleSwitcher> difficultyPopupStyleSwitcher;
    Ref<RectTransform> basePopup;
    Ref<CustomLayout> preBoostersLayout;
    TemplateAsset preBoosterButtonPrefab;
    Ref<TurboSawView> turboSawView;
    float basePopupYPositionWhenTurboDisabled = 52.5493f;

    Ref<Image> gardenersBagBackground, gardenerBagIcon, gardenersBagProgressFillingImage;
    std::vector<float> gardenersBagProgressBarValues; // by the level of the bag, up to the last but one
    Ref<Label> gardenersBagProgressText, bagName, unlockText;
    Ref<SceneObject> progressBarParent, lockOverlay;
    Ref<CustomButton> gardenersBagInfoButton;
    Vec2 lockedNameAnchoredPosition{138.47998f, 34.69995f};
    Asset<Texture> lockedGardenersBagSprite;
    TextMaterial lockedGardenersBagNameMaterial;
    Color lockedGardenersBagNameColor;

    TemplateAsset daduvivorUvavazJoinViewPrefab;
    Ref<SceneObject> sunflowerViewParent;
    DaduvivorUvavazLayout layoutWhenDaduvivorUvavaz, layoutWhenDaduvivorUvavaz16_9;

    bool ShouldStopLevel() const override { return true; }
    void SetLevel(int levelNumber, Game::DifficultyType difficultyType);
    /// The main panel moves into the middle.
    void HideTurboSaw();
    void SetGardenersBagProgress(int currentLevel, int maxLevel);
    void LockGardenersBag(int levelToUnlock);
    /// Makes room for the race, whose panel comes and goes together with the window.
    void DaduvivorUvavazActive(const BaseAnimationList& sunflowerShowHideAnimations);

    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(PlayerLevelWindow, (BaseWindow),
                         (playButton, closeButton, levelText, difficultyPopupStyleSwitcher, basePopup,
                          preBoostersLayout, preBoosterButtonPrefab, turboSawView,
                          basePopupYPositionWhenTurboDisabled, gardenersBagBackground, gardenerBagIcon,
                          gardenersBagProgressFillingImage, gardenersBagProgressBarValues,
                          gardenersBagProgressText, bagName, unlockText, progressBarParent, lockOverlay,
                          gardenersBagInfoButton, lockedNameAnchoredPosition, lockedGardenersBagSprite,
                          lockedGardenersBagNameMaterial, lockedGardenersBagNameColor,
                          daduvivorUvavazJoinViewPrefab, sunflowerViewParent, layoutWhenDaduvivorUvavaz,
                          layoutWhenDaduvivorUvavaz16_9),
                         (), ())
};

} // namespace View
