/*
 * Declares the window that explains the race and its controller, which takes the bank from the
 * model, hands it to Setup and listens to the close button.
 */
#pragma once

#include "screens/race/RaceServices.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Tells what the race is about.
class SunflowerEventInfoWindow final : public BaseWindow {
public:
    Ref<Label> grandPrizeAmountText, playWithOthersText;
    Ref<CustomButton> closeButton;

    bool ShouldStopLevel() const override { return true; }
    void Setup(int bankAmount);

private:
    // Lists the fields for reflection; a new one that should be visible there has to be added by
    // hand.
    BOOST_DESCRIBE_CLASS(SunflowerEventInfoWindow, (BaseWindow),
                         (grandPrizeAmountText, playWithOthersText, closeButton), (), ())
};

class SunflowerEventInfoWindowController final : public WindowController<SunflowerEventInfoWindow> {
public:
    SunflowerEventInfoWindowController(const RaceServices& services, int sortingOrder);

private:
    // Its handler captures the controller, so the subscription is kept as a member beside it.
    Subscription closeClicks;
};

} // namespace View
