#pragma once

#include "dormant/stats/ItemConsumableUpgradesManager.h"

namespace Core::ConsumeUpgrades {

enum class NotificationStatus { None = 0, CanUpgrade = 1, CannotUpgrade = 2 };

/// Tells whether any of some upgrades can be bought now.
class NotificationController final {
public:
    /// Only when it changes.
    Event<NotificationStatus> OnStatusChanged;

    /// They and their storages must outlive it, or its Dispose.
    explicit NotificationController(std::vector<ItemConsumableUpgradesManager*> upgradesManagers);

    NotificationStatus Status() const { return status; }
    /// The status stays as it is.
    void Dispose() { changes.clear(); }

private:
    void ReCalculateStatus();

    const std::vector<ItemConsumableUpgradesManager*> managers;
    std::vector<Subscription> changes;
    NotificationStatus status = NotificationStatus::None;
};

} // namespace Core::ConsumeUpgrades
