/*
 * Fills the window that explains the race with the bank and the number of players, once as it is
 * created, and hides it on a click of the close button.
 */
#include "screens/race/SunflowerEventInfoWindow.h"

#include "screens/race/RaceTexts.h"

COMPONENT(View::SunflowerEventInfoWindow)

namespace View {

void SunflowerEventInfoWindow::Setup(int bankAmount) {
    grandPrizeAmountText->text = GetGroupedText(bankAmount);
    playWithOthersText->text =
        GetRaceText("daduvivoruvavazevent_playwithothers", {std::to_string(Race::Model::PLAYERS_COUNT)});
}

SunflowerEventInfoWindowController::SunflowerEventInfoWindowController(const RaceServices& services,
                                                                       int sortingOrder)
    : WindowController(services.windowManager),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    // The caller picks the order; the invitation passes one more than its own, so this window has
    // the higher order of the two.
    window->SetSortingOrder(sortingOrder);
    window->Setup(services.GetModel().bankAmount);
}

} // namespace View
