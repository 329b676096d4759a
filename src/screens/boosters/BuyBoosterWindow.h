#pragma once

#include "meta/boosters/BoosterViewConfig.h"
#include "meta/boosters/PlayerBoostersManager.h"
#include "meta/coins/CurrencyBarController.h"
#include "ui/buttons/CurrencyButtonController.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Sells a pack of one booster. A level stands still meanwhile.
class BuyBoosterWindow final : public BaseWindow {
public:
    static constexpr char BUY_AMOUNT_PREFIX[] = "x";

    Ref<CustomButton> closeButton;
    Ref<CurrencyButton> buyButton;
    Ref<Image> boosterIcon;
    Ref<Label> buyAmountText, titleText, descriptionText;
    Ref<CurrencyBar> currencyBar;

    bool ShouldStopLevel() const override { return true; }
    void Initialize(const Core::Boosters::BoosterViewConfig& view, const Core::Boosters::IBooster& booster,
                    int buyAmount);

private:
    BOOST_DESCRIBE_CLASS(BuyBoosterWindow, (BaseWindow),
                         (closeButton, buyButton, boosterIcon, buyAmountText, titleText, descriptionText,
                          currencyBar),
                         (), ())
};

/// What everything that shows boosters works with; all must outlive it.
struct BoostersServices {
    WindowManager& windowManager;
    Core::Boosters::PlayerBoostersManager& boostersManager;
    const Core::Boosters::BoosterViewConfigsStorage& boosterViewConfigs;
    Core::Items::ItemsStorage& playerCurrencyStorage;
    const VortaConfigs::Currency::CurrenciesConfig& currenciesViews;
    std::function<void()> onNotEnoughCoins = [] {};
};

/// Closes itself after a purchase.
class BuyBoosterWindowController final : public WindowController<BuyBoosterWindow> {
public:
    static constexpr char PLACEMENT[] = "buy_booster_window";

    /// The booster must be one that the game has, and has a look.
    BuyBoosterWindowController(const BoostersServices& services, int sortingOrder,
                               Core::Boosters::BoosterType type);

    void Dispose() override;

private:
    CurrencyBarController currencyBarController;
    CurrencyButtonController currencyButtonController;
    Subscription refusals, closeClicks;
};

} // namespace View
