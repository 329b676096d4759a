/*
 * Puts a price on the upgrades of one stat: the inner UpgradesManager keeps the level, and the
 * storage tells whether the price can be paid. TryUpgrade checks, steps, pays, and only then
 * raises its own OnUpgrade.
 */
#include "dormant/stats/ItemConsumableUpgradesManager.h"

namespace Core::ConsumeUpgrades {

ItemConsumableUpgradesManager::ItemConsumableUpgradesManager(Items::ItemsStorage& itemsStorage,
                                                             Stats::Stat& stat,
                                                             const Upgrades::IConfig& upgradeListInfo,
                                                             Upgrades::IUpgradeSavings* upgradeSavings)
    : upgradeListInfo(upgradeListInfo), upgradesManager(stat, upgradeListInfo, upgradeSavings),
      storage(itemsStorage) {}

std::vector<Items::Item> ItemConsumableUpgradesManager::GetCurrentPrice() const {
    // The price belongs to the step ahead: at index 2 it is looked up for index 3.
    return upgradeListInfo.GetPrice(upgradesManager.UpgradeIndex() + 1);
}

bool ItemConsumableUpgradesManager::CanUpgrade() const {
    return upgradesManager.CanUpgrade() && storage.HasItems(GetCurrentPrice());
}

bool ItemConsumableUpgradesManager::TryUpgrade() {
    const std::vector<Items::Item> price = GetCurrentPrice(); // the step changes it
    // The storage is asked first, so a price that cannot be paid leaves the level alone.
    if (!storage.HasItems(price) || !upgradesManager.TryUpgrade()) return false;
    if (!price.empty()) storage.RemoveItems("upgrade_" + Stat().Key.key, price);
    OnUpgrade.Raise();
    return true;
}

} // namespace Core::ConsumeUpgrades
