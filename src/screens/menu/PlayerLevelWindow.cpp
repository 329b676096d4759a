/*
 * Fills the window before a level and rearranges it for what is available: the level's name and
 * style, the bag's progress or its lock, and the layout with or without further views. Created
 * puts the bag in its unlocked look, and the other methods change that on request.
 */
#include "screens/menu/PlayerLevelWindow.h"

#include "ui/texts/FormatText.h"
#include "ui/texts/UniversalTexts.h"

COMPONENT(View::PlayerLevelWindow)

namespace View {

void PlayerLevelWindow::Created() {
    BaseWindow::Created();
    unlockText->SetEnabled(false);
    lockOverlay->SetActive(false);
}

void PlayerLevelWindow::SetLevel(int levelNumber, Game::DifficultyType difficultyType) {
    levelText->text =
        FormatText(UniversalTexts::levelNameContainer.UpperCaseName(), {std::to_string(levelNumber)});
    difficultyPopupStyleSwitcher->ChangeStyle(difficultyType);
}

// The popup moves only in y to its place without the turbo saw; x is kept.
void PlayerLevelWindow::HideTurboSaw() {
    turboSawView->GetObject().SetActive(false);
    basePopup->SetAnchoredPosition({basePopup->GetAnchoredPosition().x, basePopupYPositionWhenTurboDisabled});
}

void PlayerLevelWindow::SetGardenersBagProgress(int currentLevel, int maxLevel) {
    // Level 2 of 5 takes the fill from entry 2 and shows "2/5", while 5 of 5 fills the bar without
    // a lookup. Each level from 0 to one below the maximum therefore needs an entry.
    gardenersBagProgressFillingImage->fill =
        currentLevel < maxLevel ? gardenersBagProgressBarValues[std::size_t(currentLevel)] : 1;
    gardenersBagProgressText->text = std::to_string(currentLevel) + "/" + std::to_string(maxLevel);
}

// Locking goes one way: no method here restores the sprite, the name or the progress bar.
void PlayerLevelWindow::LockGardenersBag(int levelToUnlock) {
    gardenersBagBackground->sprite = lockedGardenersBagSprite;
    lockedGardenersBagNameMaterial.Apply(*bagName);
    bagName->color = lockedGardenersBagNameColor;
    bagName->GetRectTransform().SetAnchoredPosition(lockedNameAnchoredPosition);
    gardenerBagIcon->color.a = 0.7f;
    lockOverlay->SetActive(true);
    unlockText->SetEnabled(true);
    unlockText->text = FormatText(UniversalTexts::UnlockAtLvlPattern, {std::to_string(levelToUnlock)});
    gardenersBagInfoButton->GetObject().SetActive(false);
    progressBarParent->SetActive(false);
}

void PlayerLevelWindow::DaduvivorUvavazActive(const BaseAnimationList& sunflowerShowHideAnimations) {
    const Vec2 screen = CanvasTransform().GetSize();
    // Width by height: 1080 by 1920 gives 0.5625 and takes the 16_9 layout, 1080 by 2340 gives
    // about 0.46 and takes the other.
    const auto& layout =
        screen.x / screen.y >= 0.5525f ? layoutWhenDaduvivorUvavaz16_9 : layoutWhenDaduvivorUvavaz;
    // Sets the whole position, so it replaces a y that HideTurboSaw set before.
    basePopup->SetAnchoredPosition(layout.basePopupPosition);
    basePopup->GetTransform().SetLocalScale(Vec3(layout.basePopupScale));
    auto& turboSaw = *turboSawView->GetObject().Get<RectTransform>();
    turboSaw.SetAnchoredPosition(layout.turboSawPosition);
    turboSaw.GetTransform().SetLocalScale(Vec3(layout.turboSawScale));
    // Appended to the window's own list, so a second call would add them twice.
    animations.insert(animations.end(), sunflowerShowHideAnimations.begin(),
                      sunflowerShowHideAnimations.end());
}

} // namespace View
