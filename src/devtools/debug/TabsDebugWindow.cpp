/*
 * Makes a header for each tab prefab but the content of the chosen tab only. A click goes from the
 * header's button through OnTabSelected to TrySelectTab, which swaps the content and saves the
 * index. Headers and prefabs are matched by TabName, so two tabs must not share a name.
 */
#include "devtools/debug/TabsDebugWindow.h"

#include "foundation/prefs/CustomPlayerPrefs.h"

#include <algorithm>

COMPONENT(DebugElements::DebugTabUiView)

namespace DebugElements {

void DebugTabUiView::Created() {
    clicks = tabButton->OnClick.Subscribe([this](CustomButton&) { OnTabSelected.Raise(*this); });
}

void DebugTabUiView::Initialize(const std::string& name) { tabName->text = name; }

void DebugTabUiView::Show(bool isSelected) {
    tabName->color = isSelected ? selectedTabColor : notSelectedColor;
    for (const auto& object : selectedTabObjects) object->SetActive(isSelected);
    for (const auto& object : notSelectedTabObjects) object->SetActive(!isSelected);
}

void TabsDebugWindow::Created() {
    BaseWindow::Created();
    clicks.push_back(closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); }));
    for (const TemplateAsset& tab : tabs) {
        auto& header =
            *GetWorld().Instantiate(uiDebugTabPrefab->GetRoot(), uiTabParent.Get()).Get<DebugTabUiView>();
        header.Initialize(tab->GetRoot().Get<DebugTab>()->TabName());
        const float width = header.GetObject().Get<RectTransform>()->GetSize().x;
        // The header joins uiTabs only further down, so the size is still its own index. Four
        // headers 100 wide stand at -150, -50, 50 and 150, centred on the parent's anchor.
        const float place = float(uiTabs.size()) - float(tabs.size() - 1) / 2;
        header.GetObject().Get<RectTransform>()->SetAnchoredPosition({width * place, 0});
        header.Deselect();
        clicks.push_back(
            header.OnTabSelected.Subscribe([this](DebugTabUiView& chosen) { TrySelectTab(chosen); }));
        uiTabs.emplace_back(header);
    }
    // There must be at least one tab, or there is nothing to select.
    TrySelectTab(*uiTabs[std::size_t(LastSelectedDebugTab())]);
}

int TabsDebugWindow::LastSelectedDebugTab() const {
    // A saved index may come from a longer list: 7 with four tabs gives 3.
    return std::clamp(CustomPlayerPrefs::GetInt(LAST_SELECTED_DEBUG_TAB), 0, int(tabs.size()) - 1);
}

void TabsDebugWindow::SetLastSelectedDebugTab(int index) {
    CustomPlayerPrefs::SetInt(LAST_SELECTED_DEBUG_TAB, index);
}

void TabsDebugWindow::TrySelectTab(DebugTabUiView& newDebugTab) {
    // Choosing the shown tab again keeps its content and what was entered there.
    if (!selectedDebugTab || selectedDebugTab->TabName() != newDebugTab.TabName()) {
        if (createdSelectedTab) createdSelectedTab->GetObject().Destroy();
        if (selectedDebugTab) selectedDebugTab->Deselect();
        selectedDebugTab = newDebugTab;
        selectedDebugTab->Select();
        createdSelectedTab = CreateDebugTab(newDebugTab.TabName());
    }
    SetLastSelectedDebugTab(int(std::ranges::find(uiTabs, selectedDebugTab) - uiTabs.begin()));
}

Ref<DebugTab> TabsDebugWindow::CreateDebugTab(const std::string& tabName) {
    const auto prefab = std::ranges::find_if(
        tabs, [&](const TemplateAsset& tab) { return tab->GetRoot().Get<DebugTab>()->TabName() == tabName; });
    // The name has to be that of one of the tabs, since the search result is used unchecked.
    auto& tab = *GetWorld().Instantiate((*prefab)->GetRoot(), tabContentParent.Get()).Get<DebugTab>();
    tab.Initialize();
    // Assigning replaces the subscription to the tab shown before.
    hides = tab.OnShouldHideDebugWindow.Subscribe([this] { Hide(); });
    return tab;
}

} // namespace DebugElements
