/*
 * Restyles a popup by difficulty and, above the default style, adds a sign dressed by the same
 * style type. ChangeStyle picks the type, Style::Apply runs the changes listed for it, and the new
 * PopupDifficultyPanel does the same with its own list. Nothing is put back: what one style
 * changed stays until another sets it again.
 */
#include "ui/elements/DifficultyPopupStyleSwitcher.h"

#include "engine/scene/ComponentType.h"
#include "ui/texts/UniversalTexts.h"

#include <algorithm>

COMPONENT(View::PopupDifficultyPanel)
COMPONENT(View::DifficultyPopupStyleSwitcher)

namespace View {

void ChangeData::Apply() const {
    // The reference that the chosen type uses must be set; the other one isn't touched and may
    // stay empty.
    switch (changeType) {
    case ChangeType::Color: image->color = newColor; break;
    case ChangeType::Sprite: image->sprite = newSprite; break;
    case ChangeType::TextMaterial: newTextMaterial.Apply(*textMesh); break;
    }
}

void Style::Apply(const std::vector<Style>& styles, View::StyleType type) {
    const auto style = std::ranges::find(styles, type, &Style::styleType);
    // Without an entry for this type, the look stays as it is.
    if (style == styles.end()) return;
    for (const ChangeData& change : style->changeData) change.Apply();
}

void PopupDifficultyPanel::Setup(StyleType styleType, Game::DifficultyType difficultyType) {
    Style::Apply(styles, styleType);
    difficultyText->text = UniversalTexts::DifficultyToName[difficultyType];
}

void DifficultyPopupStyleSwitcher::ChangeStyle(Game::DifficultyType difficultyType) {
    const StyleType type = difficultyType == Game::DifficultyType::SuperHard ? StyleType::SuperHard
                           : difficultyType == Game::DifficultyType::Hard    ? StyleType::Hard
                                                                             : StyleType::Default;
    Style::Apply(styles, type);
    if (type == StyleType::Default || !difficultyPanelPrefab) return;
    GetWorld()
        .Instantiate(difficultyPanelPrefab->GetRoot(), difficultyPanelParent.Get())
        .Get<PopupDifficultyPanel>()
        ->Setup(type, difficultyType);
}

} // namespace View
