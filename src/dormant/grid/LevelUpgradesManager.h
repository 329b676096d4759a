#pragma once

#include "dormant/grid/LevelStats.h"
#include "dormant/stats/ItemConsumableUpgradesManager.h"
#include "dormant/stats/MainPlayerUpgradesSaving.h"
#include "engine/scene/Content.h"

namespace Core::Grid {

/// The upgrades that the stats of the board have.
struct LevelUpgradesConfig {
    Upgrades::AdditiveUpgradesConfig gridSizeConfig, maxNumberConfig, minNumberConfig;
    Upgrades::MultiplyUpgradesConfig mergeRewardAmountConfig;

    BOOST_DESCRIBE_CLASS(LevelUpgradesConfig, (),
                         (gridSizeConfig, maxNumberConfig, minNumberConfig, mergeRewardAmountConfig), (), ())
};

/// Sells levels of the board's size, its lowest number and its reward, for coins. The highest number has no
/// manager here: who wants to sell it makes one.
class LevelUpgradesManager final {
public:
    using Manager = ConsumeUpgrades::ItemConsumableUpgradesManager;

    /// After any of them went up a level.
    Event<Manager&> OnUpgrade;

    /// All of them must outlive it. A stat without upgrades, or missing among the stats, gets no manager.
    LevelUpgradesManager(const LevelStatsManager& levelStatsManager, Items::ItemsStorage& currencyStorage,
                         const LevelUpgradesConfig& config, Game::Savings::MainPlayerUpgradesSaving& saving);

    const std::vector<std::unique_ptr<Manager>>& UpgradesManagers() const { return upgradesManagers; }
    /// Null when there is none.
    Manager* GetUpgradesManager(const Stats::StatKey& statKey) const;
    bool CanUpgradeAny() const;

private:
    void TryAdd(const Stats::StatKey& key, Stats::Stat* stat, const Upgrades::IConfig& config,
                Items::ItemsStorage& currencyStorage, Upgrades::IUpgradeSavings& saving);

    std::vector<std::unique_ptr<Manager>> upgradesManagers;
};

} // namespace Core::Grid

template <> struct Engine::ContentLoader<Core::Grid::LevelUpgradesConfig> {
    static std::shared_ptr<Core::Grid::LevelUpgradesConfig> Load(const std::string& name);
};
