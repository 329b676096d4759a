/*
 * Connects the stats of a board with their upgrade configs, the currency storage and the saved
 * progress. The constructor offers each sellable stat to TryAdd, which makes a manager only where
 * there is something to sell. Each manager's own event is passed on through the shared OnUpgrade,
 * so a listener needs one subscription for all of them. The lookups afterwards search the managers
 * made here.
 */
#include "dormant/grid/LevelUpgradesManager.h"

#include "engine/core/Log.h"
#include "engine/data/RecordWriting.h"
#include "engine/scene/RecordFile.h"

#include <algorithm>

namespace Core::Grid {

LevelUpgradesManager::LevelUpgradesManager(const LevelStatsManager& levelStatsManager,
                                           Items::ItemsStorage& currencyStorage,
                                           const LevelUpgradesConfig& config,
                                           Game::Savings::MainPlayerUpgradesSaving& saving) {
    const auto add = [&](const Stats::StatKey& key, Stats::Stat* stat, const Upgrades::IConfig& upgrades) {
        // The saving is fetched by key before TryAdd decides, so also for a stat that ends up
        // without a manager.
        TryAdd(key, stat, upgrades, currencyStorage, saving.GetUpgradeSavings(key.key));
    };
    add(LevelStatKeys::gridSize, levelStatsManager.GetStat<AdditionalGridSizeStat>(), config.gridSizeConfig);
    add(LevelStatKeys::minNumber, levelStatsManager.GetStat<MinNumberStat>(), config.minNumberConfig);
    add(LevelStatKeys::mergeRewardAmount, levelStatsManager.GetStat<MergeRewardsStat>(),
        config.mergeRewardAmountConfig);
}

void LevelUpgradesManager::TryAdd(const Stats::StatKey& key, Stats::Stat* stat,
                                  const Upgrades::IConfig& config, Items::ItemsStorage& currencyStorage,
                                  Upgrades::IUpgradeSavings& saving) {
    // Checked before the stat, so that a missing stat is an error only when upgrades exist for it.
    if (config.UpgradesCount() <= 0) return;
    if (!stat) return Log::Error("There are upgrades for \"" + key.key + "\", but no such stat");
    // Held by pointer, so the address of a manager stays the same when the vector grows. The
    // reference taken here and the subscription below depend on that.
    Manager& manager =
        *upgradesManagers.emplace_back(std::make_unique<Manager>(currencyStorage, *stat, config, &saving));
    // The lambda keeps the address of this object, which therefore must stay in place while its
    // managers live.
    manager.OnUpgrade.Subscribe([this, &manager] { OnUpgrade.Raise(manager); }).Detach();
}

LevelUpgradesManager::Manager* LevelUpgradesManager::GetUpgradesManager(const Stats::StatKey& statKey) const {
    const auto found = std::ranges::find_if(
        upgradesManagers, [&](const auto& manager) { return manager->Stat().Key == statKey; });
    return found == upgradesManagers.end() ? nullptr : found->get();
}

// False when there are no managers.
bool LevelUpgradesManager::CanUpgradeAny() const {
    return std::ranges::any_of(upgradesManagers, [](const auto& manager) { return manager->CanUpgrade(); });
}

} // namespace Core::Grid

/// As a file just the list of its entries.
template <std::derived_from<Core::Upgrades::UpgradesConfig> T> struct Engine::RecordCodec<T> {
    // Applies to each config type derived from UpgradesConfig, additive and multiplying ones
    // alike, so one codec covers all the fields of LevelUpgradesConfig.
    static Json Write(const T& config) { return ToJson(config.entries); }
    static void Read(const Json& json, T& config, RecordReading& reading) {
        FromJson(json, config.entries, reading);
    }
};

std::shared_ptr<Core::Grid::LevelUpgradesConfig>
Engine::ContentLoader<Core::Grid::LevelUpgradesConfig>::Load(const std::string& name) {
    return LoadRecord<Core::Grid::LevelUpgradesConfig>("upgrades", name);
}
