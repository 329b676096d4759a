/*
 * Keeps one modifier on a stat in step with the current level. Construction applies the saved
 * level; an upgrade then swaps the modifier, saves the index and raises the event, in that order,
 * so listeners find the new level in effect.
 */
#include "dormant/stats/UpgradesManager.h"

#include <algorithm>

namespace Core::Upgrades {

// Reading the index needs `savings`, which may refer to `emptySaving`, so the declaration order of
// these three members matters.
UpgradesManager::UpgradesManager(Stats::Stat& stat, const IConfig& upgradeListInfo,
                                 IUpgradeSavings* upgradeSavings)
    : stat(stat), upgradeListInfo(upgradeListInfo), savings(upgradeSavings ? *upgradeSavings : emptySaving),
      upgradeIndex(std::max(savings.UpgradeIndex(), 0)) {
    ApplyCurrentLevel();
}

/// A level that was saved when there were more of them keeps its number, and does what the last one does.
ValueModifiers::ModifierPtr UpgradesManager::CreateModifier(int index) const {
    return upgradeListInfo.TryCreateModifier(std::min(index, upgradeListInfo.UpgradesCount() - 1));
}

void UpgradesManager::ApplyCurrentLevel() {
    if (currentModifier) stat.RemoveValueModifier(currentModifier);
    currentModifier = CreateModifier(upgradeIndex);
    if (currentModifier) stat.AddValueModifier(currentModifier);
}

bool UpgradesManager::TryUpgrade() {
    if (!CanUpgrade()) return false;
    ++upgradeIndex;
    ApplyCurrentLevel();
    savings.SetUpgradeIndex(upgradeIndex);
    OnUpgrade.Raise();
    return true;
}

// With three entries and index 2 this asks for entry 3, which CreateModifier turns back into 2.
float UpgradesManager::GetNextUpgradeResultValue() const {
    return stat.PreviewValueWithModifier(CreateModifier(upgradeIndex + 1), currentModifier);
}

} // namespace Core::Upgrades
