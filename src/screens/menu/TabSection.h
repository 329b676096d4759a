#pragma once

#include "ui/animations/AnimationPlayer.h"
#include "ui/buttons/CustomButton.h"

namespace View {

enum class TapSectionType { None = 0, Home = 1 };
BOOST_DESCRIBE_ENUM(TapSectionType, None, Home)

/// One tab of the main menu's bar.
class TabSection final : public Component {
public:
    Event<TabSection&> OnTabButtonClicked;

    Ref<CustomButton> tabButton;
    BaseAnimationList showHideOnSelectedAnimationList; // shown while it is selected
    Ref<Label> tabNameText;
    TapSectionType sectionType = TapSectionType::None;

    void SelectTab() { animationPlayer.Show(showHideOnSelectedAnimationList); }
    void DeselectTab() { animationPlayer.Hide(showHideOnSelectedAnimationList); }
    Engine::RectTransform& RectTransform() const { return *GetObject().Get<Engine::RectTransform>(); }
    /// The middle of its rectangle, in pixels.
    Vec3 Center() const;

    void Created() override;

private:
    AnimationPlayer animationPlayer{*this};
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(TabSection, (),
                         (tabButton, showHideOnSelectedAnimationList, tabNameText, sectionType), (), ())
};

} // namespace View
