/*
 * Offers coins for a rewarded advertisement and closes itself afterwards. The get button starts
 * the advertisement with one callback that pays and one that hides the window, and the offer is
 * tracked as soon as the controller is built.
 */
#include "screens/windows/NotEnoughCoinsWindow.h"

#include "foundation/items/CurrencyData.h"
#include "publisher-sdk/AdsPlaces.h"
#include "screens/windows/RewardedAnswer.h"

COMPONENT(View::NotEnoughCoinsWindow)

namespace View {

using ApiServiceConfig::AdsPlaces::AD_REWARDED_NOT_ENOUGH_COINS;

NotEnoughCoinsWindowController::NotEnoughCoinsWindowController(
    WindowManager& windowManager, Core::Items::ItemsStorage& playerCurrencyStorage, int coinsAmount)
    : WindowController(windowManager),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })),
      getClicks(
          window->getButton->OnClick.Subscribe([this, &playerCurrencyStorage, coinsAmount](CustomButton&) {
              // Captures the wallet and the amount but not the controller, so paying needs nothing
              // of the window. The wallet is held by reference and must still exist then.
              const auto pay = [&playerCurrencyStorage, coinsAmount] {
                  playerCurrencyStorage.AddItem(Core::Currency::CurrencyKey::Coins.key,
                                                AD_REWARDED_NOT_ENOUGH_COINS, float(coinsAmount));
              };
              advertisement = ShowRewarded(AD_REWARDED_NOT_ENOUGH_COINS, pay, [this] { Hide(); });
          })) {
    ApiService::Instance()->TrackRewardedOffer(AD_REWARDED_NOT_ENOUGH_COINS);
    window->Setup(coinsAmount);
}

void NotEnoughCoinsWindowController::Dispose() {
    WindowController::Dispose();
    closeClicks.End();
    getClicks.End();
    // The hiding callback captures this controller, so the subscription has to end with it.
    advertisement.End();
}

} // namespace View
