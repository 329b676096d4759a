#pragma once

#include "dormant/stats/IUpgradesManger.h"
#include "dormant/stats/UpgradesConfig.h"

namespace Core::Upgrades {

/// Where the level of a stat is kept, as the place of its entry in the configuration.
class IUpgradeSavings {
public:
    virtual ~IUpgradeSavings() = default;
    virtual int UpgradeIndex() const = 0;
    virtual void SetUpgradeIndex(int index) = 0;
};

/// Lasts as long as it lives.
class EmptyUpgradeSaving final : public IUpgradeSavings {
public:
    int UpgradeIndex() const override { return upgradeIndex; }
    void SetUpgradeIndex(int index) override { upgradeIndex = index; }

private:
    int upgradeIndex = 0;
};

/// Gives a stat a level, by one modifier that each step replaces. The saved level is in effect as soon as it
/// exists, and stays when it goes.
class UpgradesManager final : public IUpgradesManger {
public:
    /// All of them must outlive it. Without savings every start is the first.
    UpgradesManager(Stats::Stat& stat, const IConfig& upgradeListInfo,
                    IUpgradeSavings* upgradeSavings = nullptr);

    const Stats::Stat& Stat() const override { return stat; }
    int UpgradeIndex() const { return upgradeIndex; }
    int CurrentLevel() const override { return upgradeIndex + 1; }
    int MaxLevel() const override { return upgradeListInfo.UpgradesCount(); }
    bool CanUpgrade() const override { return upgradeIndex + 1 < upgradeListInfo.UpgradesCount(); }
    bool TryUpgrade() override;
    float CurrentObjectValue() const override { return upgradeListInfo.GetValue(upgradeIndex); }
    float NextObjectValue() const override { return upgradeListInfo.GetValue(upgradeIndex + 1); }
    float GetCurrentUpgradeResultValue() const override { return stat.ResultValue(); }
    float GetNextUpgradeResultValue() const override;

private:
    ValueModifiers::ModifierPtr CreateModifier(int index) const;
    void ApplyCurrentLevel();

    Stats::Stat& stat;
    const IConfig& upgradeListInfo;
    EmptyUpgradeSaving emptySaving;
    IUpgradeSavings& savings;
    ValueModifiers::ModifierPtr currentModifier;
    int upgradeIndex;
};

} // namespace Core::Upgrades
