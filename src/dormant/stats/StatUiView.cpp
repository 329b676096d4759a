/*
 * Fills a row with a stat's icon and description and fits its height to the text. Created must run
 * before the first update, because each fit starts from the authored height read there.
 */
#include "dormant/stats/StatUiView.h"

COMPONENT(View::UpgradedStats::StatUiView)

namespace View::UpgradedStats {

void StatUiView::Created() { autoSizeHeight = autoSizeRectTransform->GetSize().y; }

void StatUiView::UpdateIconWithDescription(const StatView& view,
                                           const Core::Upgrades::IReadOnlyUpgradesManger& manager) {
    // The old icon goes first, or icons would pile up under the parent.
    if (currentStatIcon) currentStatIcon->GetObject().Destroy();
    currentStatIcon = view.CreateStatIcon(iconParent->GetObject(), manager);
    currentStatIcon->SetSize(iconParent->GetSize());
    description->text = view.GetDescription(manager);
    FitHeight();
}

void StatUiView::FitHeight() {
    const float width = autoSizeRectTransform->GetSize().x;
    autoSizeRectTransform->SetSize({width, autoSizeHeight});
    if (!shouldAutoSizeHeightByDescription) return;
    RectTransform& text = description->GetRectTransform();
    const float height = description->GetPreferredHeight(text.GetSize().x);
    // With an authored height of 100, a limit of 40 and a text that needs 55, the row becomes 115;
    // a text of 30 leaves it at 100.
    autoSizeRectTransform->SetSize({width, autoSizeHeight + std::max(height - maxDescriptionHeight, 0.0f)});
    text.SetSize({text.GetSize().x, height});
}

} // namespace View::UpgradedStats
