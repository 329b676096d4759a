/*
 * Fills the turbo saw's panel, which starts without its lock and then shows either the progress or
 * the level that unlocks it.
 */
#include "screens/menu/TurboSawView.h"

#include "ui/texts/FormatText.h"
#include "ui/texts/UniversalTexts.h"

#include <algorithm>

COMPONENT(View::TurboSawView)

namespace View {

void TurboSawView::Created() {
    lockerImage->SetEnabled(false);
    unlockAtLevel->SetEnabled(false);
}

void TurboSawView::Initialize(const std::string& name, const Asset<Texture>& icon) {
    nameText->text = name;
    iconImage->sprite = icon;
}

void TurboSawView::SetProgress(int current, int maximum) {
    progressText->text = std::to_string(current) + "/" + std::to_string(maximum);
    const int last = int(fillingAmounts.size()) - 1;
    // The bar goes by the table, not by the maximum, and a progress outside the table takes the
    // nearest end: with four amounts, 6 uses index 3.
    progressBarFillingImage->fill = fillingAmounts[std::size_t(std::clamp(current, 0, last))];
}

// Swaps the progress bar and the info button for the lock and its text. SetProgress doesn't bring
// them back.
void TurboSawView::Lock(int fromLevel) {
    lockerImage->SetEnabled(true);
    infoButton->GetObject().SetActive(false);
    progressBarParent->SetActive(false);
    unlockAtLevel->SetEnabled(true);
    unlockAtLevel->text = FormatText(UniversalTexts::UnlockAtLvlPattern, {std::to_string(fromLevel)});
    nameText->GetRectTransform().SetAnchoredPosition(nameTextAnchoredPositionIfLocked);
    iconImage->color.a = 0.6f;
}

} // namespace View
