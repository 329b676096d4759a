#pragma once

#include "screens/menu/TabSection.h"
#include "ui/animations/FadeAnimation.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// The bar with the main menu's tabs. What a tab shows is a window of its own.
class MainMenuWindow final : public BaseWindow {
public:
    Event<TabSection&> OnTabClicked;

    Ref<RectTransform> tabsParent; // the bar; it reaches down to the screen's edge
    std::vector<Ref<TabSection>> tabSections;
    TweenAnimationInfo moveSelectedBackgroundAnimationInfo;
    Ref<RectTransform> selectedBackground; // stands behind the selected tab
    float selectedBackgroundAdditionalWidth = 0;
    Ref<FadeAnimation> blackoutFadeAnimation;

    bool ShouldStopLevel() const override { return false; }
    /// On its first frame, when the tabs have their places.
    void CallAfterInitialize(std::function<void()> callback) {
        afterInitializeCallback = std::move(callback);
    }
    void SelectTab(TapSectionType type);
    TabSection* SelectedTabSection() const { return selectedTabSection.Get(); }

    void Created() override;
    void Started() override;

private:
    Ref<TabSection> selectedTabSection;
    Ref<Tween> moveSelectedBackgroundTween;
    std::function<void()> afterInitializeCallback;
    std::vector<Subscription> tabClicks;
    BOOST_DESCRIBE_CLASS(MainMenuWindow, (BaseWindow),
                         (tabsParent, tabSections, moveSelectedBackgroundAnimationInfo, selectedBackground,
                          selectedBackgroundAdditionalWidth, blackoutFadeAnimation),
                         (), ())
};

} // namespace View
