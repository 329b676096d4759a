#pragma once

#include "dormant/stats/ItemConsumableUpgradesManager.h"
#include "dormant/stats/StatUiView.h"
#include "ui/buttons/CurrencyButtonController.h"

/// A row of the shop: what an upgrade does, and the button that buys it.
class GridUpgradeRow final {
public:
    using Manager = Core::ConsumeUpgrades::ItemConsumableUpgradesManager;

    /// A price was pressed that the wallet can't pay.
    Engine::Event<> OnNotEnough;

    /// All of them must outlive it.
    GridUpgradeRow(View::UpgradedStats::StatUiView& row, Manager& manager,
                   const VortaConfigs::Stats::LevelUpgradedStatsViewConfig& views,
                   const VortaConfigs::Currency::CurrenciesConfig& currencies);
    ~GridUpgradeRow() { buttonController.Dispose(); }

private:
    void Show();
    static Core::Items::Item GetPrice(const Manager& manager);

    View::UpgradedStats::StatUiView& row;
    Manager& manager;
    const VortaConfigs::Stats::LevelUpgradedStatView& view;
    View::CurrencyButtonController buttonController;
    Engine::Subscription upgrades, refusals;
};
