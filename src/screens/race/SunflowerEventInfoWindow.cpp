#include "screens/race/SunflowerEventInfoWindow.h"

#include "foundation/service/ApiService.h"
#include "screens/race/RaceTexts.h"

COMPONENT(View::SunflowerEventInfoWindow)

namespace View {

SunflowerEventInfoWindowController::SunflowerEventInfoWindowController(const RaceServices& services,
                                                                       int sortingOrder)
    : WindowController(services.windowManager),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    window->SetSortingOrder(sortingOrder);
    window->grandPrizeAmountText->text = GetGroupedText(services.GetModel().bankAmount);
    window->playWithOthersText->text = ApiService::Instance()->GetLocalizedString(
        "daduvivoruvavazevent_playwithothers", {std::to_string(RaceModel::PLAYERS_COUNT)});
}

} // namespace View
