#pragma once

#include "dormant/stats/Stat.h"

namespace Core::Upgrades {

/// The level of a stat, as those see it who only show it. Levels count from 1.
class IReadOnlyUpgradesManger {
public:
    virtual ~IReadOnlyUpgradesManger() = default;
    /// After a step, once everything else about it has happened.
    Event<> OnUpgrade;

    virtual const Stats::Stat& Stat() const = 0;
    virtual int CurrentLevel() const = 0;
    virtual int MaxLevel() const = 0;
    virtual bool CanUpgrade() const = 0;
    /// What is authored for this level and for the next.
    virtual float CurrentObjectValue() const = 0;
    virtual float NextObjectValue() const = 0;
    /// What the stat comes to; at the last level both are the same.
    virtual float GetCurrentUpgradeResultValue() const = 0;
    virtual float GetNextUpgradeResultValue() const = 0;

    bool IsMaxLevel() const { return CurrentLevel() >= MaxLevel(); }
};

class IUpgradesManger : public IReadOnlyUpgradesManger {
public:
    /// False where nothing happened.
    virtual bool TryUpgrade() = 0;
};

} // namespace Core::Upgrades
