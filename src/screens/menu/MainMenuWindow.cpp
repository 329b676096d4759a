/*
 * Shows the tab bar and reports clicks on it, but selects nothing by itself: a click only raises
 * OnTabClicked, and the listener answers with SelectTab. Created subscribes to the tabs and fits
 * the bar to the screen, then Started places the background and releases the waiting callback.
 */
#include "screens/menu/MainMenuWindow.h"

#include "engine/render/Graphics.h"

#include <algorithm>

COMPONENT(View::MainMenuWindow)

namespace View {

void MainMenuWindow::Created() {
    BaseWindow::Created();
    for (const auto& section : tabSections)
        tabClicks.push_back(section->OnTabButtonClicked.Subscribe(
            [this](TabSection& clicked) { OnTabClicked.Raise(clicked); }));
    // Dividing by the canvas scale turns the safe edge into canvas units: 60 at a scale of 2 makes
    // the bar 30 higher.
    const float safeEdge = GetWorld().graphics.safeArea.min.y / mainCanvas->GetScaleFactor();
    tabsParent->SetSizeDelta(tabsParent->GetSizeDelta() + Vec2(0, safeEdge));
}

void MainMenuWindow::Started() {
    BaseWindow::Started();
    // At least one tab must be configured.
    const TabSection& first = *tabSections.front();
    selectedBackground->SetSize(first.RectTransform().GetSize() + Vec2(selectedBackgroundAdditionalWidth, 0));
    selectedBackground->GetTransform().SetPosition(first.Center());
    // Emptied before it runs, so it runs once. The background has its place by then, which
    // SelectTab needs as the start of its tween.
    if (const auto callback = std::exchange(afterInitializeCallback, nullptr)) callback();
}

void MainMenuWindow::SelectTab(TapSectionType type) {
    if (selectedTabSection) selectedTabSection->DeselectTab();
    const auto section = std::ranges::find_if(
        tabSections, [type](const auto& candidate) { return candidate->sectionType == type; });
    if (section == tabSections.end()) return;
    selectedTabSection = *section;
    selectedTabSection->SelectTab();

    // Otherwise two tweens would write x at the same time after quick taps.
    if (moveSelectedBackgroundTween) moveSelectedBackgroundTween->Kill();
    const TweenAnimationInfo& info = moveSelectedBackgroundAnimationInfo;
    Transform& background = selectedBackground->GetTransform();
    moveSelectedBackgroundTween = info.Setup(
        GetWorld().tweens.To(background.GetPosition().x, selectedTabSection->Center().x, info.Duration(),
                             [&background](float x) {
                                 const Vec3 position = background.GetPosition();
                                 background.SetPosition({x, position.y, position.z});
                             }),
        GetObject());
    if (type == TapSectionType::Home) blackoutFadeAnimation->Hide();
}

} // namespace View
