/*
 * Keeps a set of texts and the index of the chosen one, and shows that text as its caption. A
 * click creates a list above the canvas, and its choice comes back through Choose, which alone
 * raises OnChanged.
 */
#include "ui/controls/Dropdown.h"

#include "engine/ui/Canvas.h"

COMPONENT(QorCommon::Dropdown)

namespace QorCommon {

void Dropdown::Created() {
    clicks.push_back(
        GetObject().GetOrAdd<CustomButton>().OnClick.Subscribe([this](CustomButton&) { OpenList(); }));
}

void Dropdown::Disabled() {
    // The list hangs under the canvas, not under this object, so it must be ended separately.
    if (list) list->GetObject().Destroy();
}

void Dropdown::SetOptions(std::vector<std::string> newOptions, int chosen) {
    options = std::move(newOptions);
    value = chosen;
    caption->text = GetChosenText();
}

std::string Dropdown::GetChosenText() const {
    return value >= 0 && value < int(options.size()) ? options[std::size_t(value)] : "";
}

void Dropdown::OpenList() {
    // On the whole screen, so that nothing around the control cuts it off.
    const Canvas& canvas = *GetObject().GetAbove<Canvas>();
    list = GetWorld().Instantiate(listPrefab->GetRoot(), &canvas.GetObject()).Get<DropdownList>();
    list->GetObject().Get<Canvas>()->sortingOrder = canvas.sortingOrder + 1;
    // Keeps the control's own click, the first entry, and drops the subscription to the previous
    // list.
    clicks.resize(1);
    clicks.push_back(list->OnChosen.Subscribe([this](int option) { Choose(option); }));
    list->Show(options, value, *GetObject().Get<RectTransform>());
}

void Dropdown::Choose(int option) {
    // Choosing the present option again raises nothing.
    if (option == value) return;
    value = option;
    caption->text = GetChosenText();
    OnChanged.Raise(value);
}

} // namespace QorCommon
