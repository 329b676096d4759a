#pragma once

#include "dormant/stats/UpgradesManager.h"
#include "engine/core/OrderedMap.h"

namespace Game::Savings {

/// The saved level of one stat.
class UpgradeSaving final : public Core::Upgrades::IUpgradeSavings {
public:
    /// Also when the same level was set again.
    Event<> OnUpgraded;

    explicit UpgradeSaving(int index) : upgradeIndex(index) {}
    int UpgradeIndex() const override { return upgradeIndex; }
    void SetUpgradeIndex(int index) override {
        upgradeIndex = index;
        OnUpgraded.Raise();
    }

private:
    int upgradeIndex;
};

/// The saved levels of all stats, under one key.
class MainPlayerUpgradesSaving final {
public:
    static constexpr char MAIN_KEY[] = "level_upgrades";

    MainPlayerUpgradesSaving();
    MainPlayerUpgradesSaving(const MainPlayerUpgradesSaving&) = delete;

    /// Lives as long as this does. A stat that is new here is written with the first upgrade of any.
    Core::Upgrades::IUpgradeSavings& GetUpgradeSavings(const std::string& key);

private:
    UpgradeSaving& CreateUpgradeSaving(const std::string& key, int index);
    void Save() const;

    // Whoever asked for one keeps it, while the map moves what lies in it.
    OrderedMap<std::string, std::unique_ptr<UpgradeSaving>> upgradesSavings;
};

} // namespace Game::Savings
