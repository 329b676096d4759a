/*
 * Shows one value, or two with objects between them, and both public setters end in Show. With a
 * layout group, mainTransform must be set too, as it takes the width that the layout returns.
 */
#include "ui/elements/FromToValueView.h"

COMPONENT(View::FromToValueView)

namespace View {

void FromToValueView::Set(const std::string& from, const std::string& to) {
    toValueText->text = to;
    Show(from, true);
}

void FromToValueView::SetOnlyFromValue(const std::string& from) { Show(from, false); }

void FromToValueView::Show(const std::string& from, bool hasTo) {
    fromValueText->text = from;
    toValueText->GetObject().SetActive(hasTo);
    for (const auto& object : objectsBetween) object->SetActive(hasTo);
    if (!layoutGroup) return;
    // The texts need their new widths before the layout runs below. A hidden one is skipped and
    // keeps its old width.
    for (const auto& text : {fromValueText, toValueText})
        if (text->GetObject().IsActiveSelf())
            text->GetRectTransform().SetSize(
                {text->GetPreferredWidth(), text->GetRectTransform().GetSize().y});
    mainTransform->SetSize({layoutGroup->UpdateCurrentLayout(), mainTransform->GetSize().y});
}

} // namespace View
