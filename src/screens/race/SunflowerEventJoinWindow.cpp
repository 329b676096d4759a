/*
 * Shows the invitation in one of two states: the race can be joined, with a countdown to noon, or
 * it can't yet, with a countdown to its date. The controller subscribes to buttons and timers
 * first, then Setup picks the state and starts the timer that belongs to it. Joining, closing and
 * a timer at zero all end in Hide, which closes the info window as well.
 */
#include "screens/race/SunflowerEventJoinWindow.h"

#include "foundation/service/ApiService.h"
#include "screens/race/RaceTexts.h"
#include "screens/race/SunflowerEventInfoWindow.h"

COMPONENT(View::SunflowerEventJoinWindow)

namespace View {

void SunflowerEventJoinWindow::ShowState(bool canJoin) {
    joinButton->GetObject().SetActive(canJoin);
    closeTimer->GetObject().SetActive(canJoin);
    readyTimer->GetObject().SetActive(!canJoin);
    infoText->text = canJoin
                         ? GetRaceRules(levelsCountColor)
                         : ApiService::Instance()->GetLocalizedString("daduvivoruvavazevent_anventureended");
}

SunflowerEventJoinWindowController::SunflowerEventJoinWindowController(const RaceServices& services)
    : WindowController(services.windowManager), services(services), sortingOrder(window->SortingOrder()) {
    const auto listen = [this](auto& event, auto handler) {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    };
    listen(window->closeButton->OnClick, [this](CustomButton&) { Hide(); });
    // The handlers reach the member through this, because the constructor's parameter has the same
    // name and is gone when they run.
    listen(window->joinButton->OnClick, [this](CustomButton&) {
        // Has to come before Hide: the join sequence looks at the state of the race once this
        // window has closed, and would otherwise end there.
        this->services.GetModel().RequestToJoin();
        Hide();
    });
    listen(window->infoButton->OnClick, [this](CustomButton&) {
        if (!infoWindow.IsOpen())
            infoWindow.OpenInPlaceOf(*window, std::make_unique<SunflowerEventInfoWindowController>(
                                                  this->services, sortingOrder + 1));
    });
    listen(window->closeTimer->OnTimerZero, [this] { Hide(); });
    listen(window->readyTimer->OnTimerZero, [this] { Hide(); });
    Setup();
}

void SunflowerEventJoinWindowController::Setup() {
    const Race::Model& race = services.GetModel();
    const ICurrentDateGetter& clock = services.GetClock();
    const bool canJoin = race.CanJoin();
    window->ShowState(canJoin);
    window->prizeAmountText->text = GetGroupedText(race.bankAmount);
    if (canJoin) {
        window->closeTimer->Start(GetClosingTime(clock.Now()), clock);
        services.uiManager.OnJoinAvailable.Raise("sunflower_join");
    } else {
        // Without a date the countdown starts at zero, so the timer's next update hides the
        // window.
        window->readyTimer->Start(race.GetDate().value_or(clock.Now()), clock);
    }
}

DateTime SunflowerEventJoinWindowController::GetClosingTime(DateTime now) {
    const DateTime::Parts parts = now.GetParts();
    const DateTime noon(parts.year, parts.month, parts.day, NEAREST_HOUR_TO_FIND, 0, 0, now.GetKind());
    // Noon itself already belongs to the next day: 11:59 leads to 12:00 today, 12:00 to 12:00
    // tomorrow. AddDays takes care of the ends of months and years.
    return parts.hour < NEAREST_HOUR_TO_FIND ? noon : noon.AddDays(1);
}

void SunflowerEventJoinWindowController::Hide(bool isImmediate) {
    WindowController::Hide(isImmediate);
    infoWindow.Close(isImmediate);
}

} // namespace View
