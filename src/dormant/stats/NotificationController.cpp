/*
 * Reduces a group of upgrade managers and their storages to one status, recalculated after each
 * upgrade and each change of item amounts.
 */
#include "dormant/stats/NotificationController.h"

#include <algorithm>
#include <set>

namespace Core::ConsumeUpgrades {

NotificationController::NotificationController(std::vector<ItemConsumableUpgradesManager*> upgradesManagers)
    : managers(std::move(upgradesManagers)) {
    std::set<Items::ItemsStorage*> storages;
    for (ItemConsumableUpgradesManager* manager : managers) {
        changes.push_back(manager->OnUpgrade.Subscribe([this] { ReCalculateStatus(); }));
        Items::ItemsStorage& storage = manager->Storage();
        // Managers may share a storage: three on the same one subscribe to it once.
        if (storages.insert(&storage).second)
            changes.push_back(storage.OnItemAmountChanged.Subscribe([this] { ReCalculateStatus(); }));
    }
    // Moves the status off None. Nobody can have subscribed to OnStatusChanged yet, so the first
    // value is read from Status.
    ReCalculateStatus();
}

void NotificationController::ReCalculateStatus() {
    const bool canUpgrade =
        std::ranges::any_of(managers, [](auto* manager) { return manager->CanUpgrade(); });
    const auto newStatus = canUpgrade ? NotificationStatus::CanUpgrade : NotificationStatus::CannotUpgrade;
    if (std::exchange(status, newStatus) != newStatus) OnStatusChanged.Raise(status);
}

} // namespace Core::ConsumeUpgrades
