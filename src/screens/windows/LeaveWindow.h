/*
 * Declares the window that asks before a level is left, and its controller. The controller fills
 * the window once when it is built and holds the button subscriptions until Dispose.
 */
#pragma once

#include "screens/windows/LoseItems.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Asks whether the player really wants to leave the level, and tells what that costs.
class LeaveWindow final : public BaseWindow {
public:
    Ref<Label> titleText;
    Ref<CustomButton> leaveButton;
    // May hold several buttons, each of which means staying in the level.
    std::vector<Ref<CustomButton>> closeButtons;
    Ref<LoseItemsLayout> loseItemsLayout;
    Ref<SceneObject> nothingToLoseGroup, infiniteLivesSign;

    bool ShouldStopLevel() const override { return true; }
    void SetupView(const LoseItemTypes& loseItemTypes, bool isInfiniteLives);

private:
    BOOST_DESCRIBE_CLASS(LeaveWindow, (BaseWindow),
                         (titleText, leaveButton, closeButtons, loseItemsLayout, nothingToLoseGroup,
                          infiniteLivesSign),
                         (), ())
};

class LeaveWindowController final : public WindowController<LeaveWindow> {
public:
    LeaveWindowController(WindowManager& windowManager, const LoseItemTypes& loseItemTypes,
                          bool isInfiniteLives, std::function<void()> onLeave);

    void Dispose() override;

private:
    // One entry for each close button and a last one for the leave button; clearing the list drops
    // them together.
    std::vector<Subscription> clicks;
};

} // namespace View
