/*
 * Ties one upgrade manager to its shop row: the button asks the manager to upgrade, the manager's
 * event redraws the row, and a refusal for lack of money is passed on through OnNotEnough.
 */
#include "samples/GridUpgradeRow.h"

#include "foundation/sound/SoundManager.h"

using namespace QorCommon;

GridUpgradeRow::GridUpgradeRow(View::UpgradedStats::StatUiView& row, Manager& manager,
                               const VortaConfigs::Stats::LevelUpgradedStatsViewConfig& views,
                               const VortaConfigs::Currency::CurrenciesConfig& currencies)
    : row(row), manager(manager), view(*views.GetStatView(manager.Stat().Key)),
      buttonController(
          *row.GetObject().GetBelow<View::CurrencyButton>(), manager.Storage(), currencies, GetPrice(manager),
          [&manager] { return manager.TryUpgrade(); }, "grid", nullptr, true) {
    row.SetupName(view);
    Show();
    // The redraw hangs on the manager's event and not on the press, so upgrades made elsewhere
    // show here too.
    upgrades = manager.OnUpgrade.Subscribe([this] {
        PlaySound("power_up");
        Show();
    });
    refusals = buttonController.OnNotEnough.Subscribe([this](auto&) { OnNotEnough.Raise(); });
}

Core::Items::Item GridUpgradeRow::GetPrice(const Manager& manager) {
    const auto price = manager.GetCurrentPrice();
    // With no price left the button still needs an item, so it gets 0 coins.
    return price.empty() ? Core::Items::Item{Core::Currency::CurrencyKey::Coins.key, 0} : price.front();
}

void GridUpgradeRow::Show() {
    row.UpdateIconWithDescription(view, manager);
    const bool isMaxLevel = manager.IsMaxLevel();
    row.GetObject().Find("Buy")->SetActive(!isMaxLevel);
    row.GetObject().Find("Max")->SetActive(isMaxLevel);
    buttonController.UpdateItem(GetPrice(manager));
}
