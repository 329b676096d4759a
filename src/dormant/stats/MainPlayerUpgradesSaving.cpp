/*
 * Keeps one saving object for each stat key and stores them together as a map from key to index.
 * The constructor restores them, and setting the index of one writes the whole map.
 */
#include "dormant/stats/MainPlayerUpgradesSaving.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game::Savings {

using Indices = OrderedMap<std::string, int>;

MainPlayerUpgradesSaving::MainPlayerUpgradesSaving() {
    for (const auto& [key, index] : CustomPlayerPrefs::GetObjectValue<Indices>(MAIN_KEY))
        CreateUpgradeSaving(key, index);
}

Core::Upgrades::IUpgradeSavings& MainPlayerUpgradesSaving::GetUpgradeSavings(const std::string& key) {
    const auto* found = upgradesSavings.Find(key);
    // A stat with no entry starts at index 0.
    return found ? **found : CreateUpgradeSaving(key, 0);
}

UpgradeSaving& MainPlayerUpgradesSaving::CreateUpgradeSaving(const std::string& key, int index) {
    // The index goes in through the constructor, which raises nothing, so restoring does not write
    // the save again.
    auto& saving = upgradesSavings[key] = std::make_unique<UpgradeSaving>(index);
    saving->OnUpgraded.Subscribe([this] { Save(); }).Detach();
    return *saving;
}

void MainPlayerUpgradesSaving::Save() const {
    Indices indices;
    for (const auto& [key, saving] : upgradesSavings) indices[key] = saving->UpgradeIndex();
    CustomPlayerPrefs::SetObjectValue(MAIN_KEY, indices);
}

} // namespace Game::Savings
