/*
 * Fills the buy window and ties its buttons to the purchase. The currency button gets the price
 * and a callback that tries to buy and reports whether that worked. A purchase and a click on the
 * close button end the window the same way, with Hide and then Dispose. A failed purchase returns
 * false and leaves the window open, and when the button reports too little currency, the callback
 * from the services runs.
 */
#include "screens/boosters/BuyBoosterWindow.h"

#include "foundation/extensions/StringExtensions.h"

COMPONENT(View::BuyBoosterWindow)

namespace View {

using Core::Boosters::BoosterType;

void BuyBoosterWindow::Initialize(const Core::Boosters::BoosterViewConfig& view,
                                  const Core::Boosters::IBooster& booster, int buyAmount) {
    boosterIcon->sprite = view.boosterIcon;
    // An amount of 3 reads "x3".
    buyAmountText->text = BUY_AMOUNT_PREFIX + std::to_string(buyAmount);
    titleText->text = ToUpper(view.Name());
    descriptionText->text = view.GetBuyDescriptionText(booster);
}

// The type needs buy info besides a booster and a view config, as price and amount are read from
// it. Members are built in the order of their declaration, so currencyButtonController must stay
// declared before refusals, which subscribes to its event.
BuyBoosterWindowController::BuyBoosterWindowController(const BoostersServices& services, int sortingOrder,
                                                       BoosterType type)
    : WindowController(services.windowManager),
      currencyBarController(*window->currencyBar, Core::Currency::CurrencyKey::Coins,
                            services.playerCurrencyStorage, services.currenciesViews),
      currencyButtonController(
          *window->buyButton, services.playerCurrencyStorage, services.currenciesViews,
          services.boostersManager.GetBuyInfo(type)->price.ToItemData(),
          [this, &manager = services.boostersManager, type] {
              if (!manager.TryBuyBooster(type, PLACEMENT)) return false;
              Hide();
              Dispose();
              return true;
          },
          PLACEMENT, &window->MainCanvas()),
      refusals(currencyButtonController.OnNotEnough.Subscribe(
          [offerCoins = services.onNotEnoughCoins](CurrencyButtonController&) { offerCoins(); })),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) {
          Hide();
          Dispose();
      })) {
    window->SetSortingOrder(sortingOrder);
    window->Initialize(*services.boosterViewConfigs.GetBoosterViewConfig(type),
                       *services.boostersManager.GetBooster(type),
                       services.boostersManager.GetBuyInfo(type)->amount);
}

void BuyBoosterWindowController::Dispose() {
    WindowController::Dispose();
    currencyButtonController.Dispose();
    currencyBarController.Dispose();
    refusals.End();
    closeClicks.End();
}

} // namespace View
