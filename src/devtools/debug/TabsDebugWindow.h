/*
 * A debug window with a row of tab headers and room for the content of one. DebugTabUiView only
 * reports clicks and changes its look; TabsDebugWindow decides which tab is selected, and owns the
 * subscriptions to the headers.
 */
#pragma once

#include "devtools/debug/DebugTab.h"
#include "engine/scene/Template.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/BaseWindow.h"

namespace DebugElements {

/// The header of a tab.
class DebugTabUiView final : public Component {
public:
    Event<DebugTabUiView&> OnTabSelected;

    // More than a caption: TabName reads it back, and the window finds the prefab by it.
    Ref<Label> tabName;
    Ref<CustomButton> tabButton;
    Color selectedTabColor, notSelectedColor; // of the name
    // The first are active while the tab is selected, the second while it isn't.
    std::vector<Ref<SceneObject>> selectedTabObjects, notSelectedTabObjects;

    void Initialize(const std::string& name);
    const std::string& TabName() const { return tabName->text; }
    void Select() { Show(true); }
    void Deselect() { Show(false); }

    void Created() override;

private:
    void Show(bool isSelected);

    Subscription clicks;
    BOOST_DESCRIBE_CLASS(DebugTabUiView, (),
                         (tabName, tabButton, selectedTabColor, notSelectedColor, selectedTabObjects,
                          notSelectedTabObjects),
                         (), ())
};

/// Shows one of its tabs at a time, and remembers which.
class TabsDebugWindow : public BaseWindow {
public:
    // FpsDisplay also looks for this key, to tell whether the window was ever opened.
    static constexpr char LAST_SELECTED_DEBUG_TAB[] = "last_selected_debug_tab";

    std::vector<TemplateAsset> tabs; // with a DebugTab on their roots
    Ref<CustomButton> closeButton;
    Ref<SceneObject> tabContentParent, uiTabParent;
    // Needs a DebugTabUiView on its root.
    TemplateAsset uiDebugTabPrefab;

    /// Within what there is.
    int LastSelectedDebugTab() const;
    void SetLastSelectedDebugTab(int index);
    void TrySelectTab(DebugTabUiView& newDebugTab);
    const std::vector<Ref<DebugTabUiView>>& UiTabs() const { return uiTabs; }

    void Created() override;

private:
    Ref<DebugTab> CreateDebugTab(const std::string& tabName);

    // In the order of tabs, so that the saved index fits both.
    std::vector<Ref<DebugTabUiView>> uiTabs;
    Ref<DebugTabUiView> selectedDebugTab;
    // Destroyed when another tab is chosen.
    Ref<DebugTab> createdSelectedTab;
    std::vector<Subscription> clicks;
    Subscription hides;
    BOOST_DESCRIBE_CLASS(TabsDebugWindow, (BaseWindow),
                         (tabs, closeButton, tabContentParent, uiTabParent, uiDebugTabPrefab), (), ())
};

} // namespace DebugElements
