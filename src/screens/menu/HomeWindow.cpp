/*
 * Moves the clouds behind the menu, hides the play button while another window is above, and fits
 * that button to the level and its difficulty. The first two happen in `Update`; the last only
 * when `SetupButtons` is called.
 */
#include "screens/menu/HomeWindow.h"

#include "engine/render/Graphics.h"
#include "ui/texts/FormatText.h"
#include "ui/texts/UniversalTexts.h"

COMPONENT(View::HomeWindow)

namespace View {

void HomeWindow::Created() {
    BaseWindow::Created();
    for (auto& band : clouds)
        band = GetWorld()
                   .Instantiate(cloudsGroup->GetRoot(), &cloudsGroupParent->GetObject())
                   .Get<RectTransform>();
    // Puts the bands side by side before the first update.
    MoveClouds(0);
}

void HomeWindow::Update(float deltaTime) {
    MoveClouds(deltaTime);
    MakeRoom();
}

void HomeWindow::MoveClouds(float deltaTime) {
    const float width = cloudsGroupParent->GetSize().x;
    // With a width of 1000, moving 20 on from 990 gives 10, and the first two bands lie at 10 and
    // -990. The jump can't be seen, because the bands are copies of one group and the second had
    // just reached 10.
    cloudsMovedDistance = std::fmod(cloudsMovedDistance + moveCloudsSpeed * deltaTime, width);
    for (std::size_t i = 0; i < clouds.size(); ++i)
        clouds[i]->SetAnchoredPosition({cloudsMovedDistance - width * float(i), 0});
}

void HomeWindow::MakeRoom() {
    const auto& canvases = GetWorld().graphics.canvases;
    const bool isAnyAbove = std::any_of(canvases.begin(), canvases.end(), [this](const Canvas* canvas) {
        // Canvases that don't belong to a window are passed over, and this window isn't above
        // itself.
        return canvas->sortingOrder > SortingOrder() && canvas->GetObject().Get<BaseWindow>();
    });
    // Goes on only when the state has changed; otherwise the button's animation would be started
    // again on every update.
    if (isAnyAbove == std::exchange(hasMadeRoom, isAnyAbove)) return;
    auto* playButton = playGeneralButton->GetObject().Get<BaseAnimation>();
    isAnyAbove ? playButton->Hide() : playButton->Show();
}

void HomeWindow::SetupButtons(int levelNumber, Game::DifficultyType difficulty) {
    const auto found = difficultyButtonInfos.find(difficulty);
    // A difficulty without an entry of its own gets the simple look.
    const DifficultyButtonInfo& info =
        found != difficultyButtonInfos.end() ? found->second : simpleButtonInfo;
    const std::string text =
        FormatText(UniversalTexts::levelNameContainer.UpperCaseName(), {std::to_string(levelNumber)});
    for (Label* playText : {noDifficultyPlayText.Get(), withDifficultyPlayText.Get()}) {
        // Comparing the two conditions turns on the label that fits `isWithDifficulty` and turns
        // off the other, which may still be on from an earlier level.
        playText->GetObject().SetActive((playText == withDifficultyPlayText.Get()) == info.isWithDifficulty);
        info.playTextMaterial.Apply(*playText);
        playText->text = text;
    }
    difficultyText->GetObject().SetActive(info.isWithDifficulty);
    info.difficultyTextMaterial.Apply(*difficultyText);
    if (info.isWithDifficulty) difficultyText->text = UniversalTexts::DifficultyToName[difficulty];
    for (const auto& change : info.changeImageSpriteInfos) change.icon->sprite = change.sprite;
    if (info.isFlareAnimation) flareButtonAnimation->StartAnimation();
}

} // namespace View
