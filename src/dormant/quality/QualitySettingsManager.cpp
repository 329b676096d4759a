/*
 * Translates between the engine's quality index and the house's types by comparing names, and
 * tells subscribers about changes. The level itself lives in the world's graphics settings; only
 * the subscribers' pointers and the database are held here.
 */
#include "dormant/quality/QualitySettingsManager.h"

#include "engine/render/Graphics.h"
#include "foundation/singletons/Singleton.h"

#include <algorithm>
#include <boost/describe.hpp>

namespace QorCommon {

namespace {

/// Those of `Quality`, in its order.
const std::vector<std::string> LevelNames{"High", "Low"};

// Without a world the index is 0, which reads as High.
int GetCurrentLevel() { return singletonWorld ? int(singletonWorld->graphics.quality) : 0; }

} // namespace

void QualitySettingsManager::SubscribeToQualityChange(IQualityOptimiser& optimiser) {
    QualityOptimisers.push_back(&optimiser);
}

void QualitySettingsManager::UnsubscribeToQualityChange(IQualityOptimiser& optimiser) {
    const auto found = std::ranges::find(QualityOptimisers, &optimiser);
    if (found != QualityOptimisers.end()) QualityOptimisers.erase(found);
}

std::string QualitySettingsManager::GetCurrentQualityName() {
    return LevelNames[std::size_t(GetCurrentLevel())];
}

QualityLevelType QualitySettingsManager::GetCurrentQualityLevelType() {
    return QualityLevelIndexToQualityLevelType(GetCurrentLevel());
}

QualityLevelType QualitySettingsManager::QualityLevelIndexToQualityLevelType(int index) {
    // This start value is what remains when no enumerator has the level's name.
    auto type = QualityLevelType::High;
    boost::describe::enum_from_string(LevelNames.at(std::size_t(index)).c_str(), type);
    return type;
}

bool QualitySettingsManager::TrySetQualityLevel(QualityLevelType type) {
    if (!Database || !singletonWorld || type == GetCurrentQualityLevelType()) return false;
    const auto found = std::ranges::find(LevelNames, boost::describe::enum_to_string(type, ""));
    // Medium has no entry in LevelNames, so its position is the end, 2, which is cut to 1, the
    // level Low.
    const auto index = std::min(found - LevelNames.begin(), std::ssize(LevelNames) - 1);
    singletonWorld->graphics.quality = Quality(index);
    // Goes backwards and checks the index again because a subscriber may unsubscribe itself or
    // others during the call and shrink the list.
    for (std::size_t i = QualityOptimisers.size(); i-- > 0;)
        if (i < QualityOptimisers.size()) QualityOptimisers[i]->OnQualityLevelChanged(type);
    return true;
}

const BaseQualitySettingsInfo* QualitySettingsManager::GetQualitySettings(QualityLevelType type) {
    return Database ? Database->GetQualitySetting(type) : nullptr;
}

const BaseQualitySettingsInfo* QualitySettingsManager::GetCurrentQualitySettings() {
    return GetQualitySettings(GetCurrentQualityLevelType());
}

} // namespace QorCommon
