#pragma once

#include "dormant/stats/UpgradesManager.h"
#include "foundation/items/ItemsStorage.h"

namespace Core::ConsumeUpgrades {

/// Upgrades that are paid for. The level changes before the payment, and OnUpgrade tells of both.
class ItemConsumableUpgradesManager final : public Upgrades::IUpgradesManger {
public:
    /// All of them must outlive it.
    ItemConsumableUpgradesManager(Items::ItemsStorage& itemsStorage, Stats::Stat& stat,
                                  const Upgrades::IConfig& upgradeListInfo,
                                  Upgrades::IUpgradeSavings* upgradeSavings = nullptr);

    Items::ItemsStorage& Storage() const { return storage; }
    /// Of the next level; nothing where it is free, and at the last one.
    std::vector<Items::Item> GetCurrentPrice() const;

    /// There is a next level, and the storage can pay for it.
    bool CanUpgrade() const override;
    bool TryUpgrade() override;

    const Stats::Stat& Stat() const override { return upgradesManager.Stat(); }
    int CurrentLevel() const override { return upgradesManager.CurrentLevel(); }
    int MaxLevel() const override { return upgradesManager.MaxLevel(); }
    float CurrentObjectValue() const override { return upgradesManager.CurrentObjectValue(); }
    float NextObjectValue() const override { return upgradesManager.NextObjectValue(); }
    float GetCurrentUpgradeResultValue() const override {
        return upgradesManager.GetCurrentUpgradeResultValue();
    }
    float GetNextUpgradeResultValue() const override { return upgradesManager.GetNextUpgradeResultValue(); }

private:
    const Upgrades::IConfig& upgradeListInfo;
    Upgrades::UpgradesManager upgradesManager;
    Items::ItemsStorage& storage;
};

} // namespace Core::ConsumeUpgrades
