#pragma once

#include "screens/race/RaceServices.h"
#include "screens/race/RaceTimer.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// Invites the player to the race, or tells when the next one begins.
class SunflowerEventJoinWindow final : public BaseWindow {
public:
    Ref<Label> infoText, prizeAmountText;
    Color levelsCountColor;
    Ref<CustomButton> closeButton, joinButton, infoButton;
    Ref<RaceTimer> closeTimer; // below the button
    Ref<RaceTimer> readyTimer; // in its place

    bool ShouldStopLevel() const override { return true; }
    void ShowState(bool canJoin);

private:
    BOOST_DESCRIBE_CLASS(SunflowerEventJoinWindow, (BaseWindow),
                         (infoText, prizeAmountText, levelsCountColor, closeButton, joinButton, infoButton,
                          closeTimer, readyTimer),
                         (), ())
};

class SunflowerEventJoinWindowController final : public WindowController<SunflowerEventJoinWindow> {
public:
    static constexpr int NEAREST_HOUR_TO_FIND = 12;

    explicit SunflowerEventJoinWindowController(const RaceServices& services);

    /// Until when the invitation seems to last: the next noon by the calendar.
    static DateTime GetClosingTime(DateTime now);
    int SortingOrder() const { return sortingOrder; }
    void Hide(bool isImmediate = false) override;

private:
    void Setup();

    const RaceServices services;
    const int sortingOrder; // the window may have gone
    OpenedWindow infoWindow;
    std::vector<Subscription> subscriptions;
};

} // namespace View
