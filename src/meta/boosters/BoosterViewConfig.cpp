/*
 * Loads the looks of the boosters and answers questions about them by type. Names and descriptions
 * are stored as keys and looked up at each call, so a change of language needs no reload.
 */
#include "meta/boosters/BoosterViewConfig.h"

#include "engine/scene/RecordFile.h"
#include "foundation/service/ApiService.h"

#include <algorithm>

namespace Core::Boosters {

static std::string GetBoosterText(const std::string& key) {
    return QorCommon::ApiService::Instance()->GetLocalizedString(key);
}

std::string BoosterViewConfig::Name() const { return GetBoosterText(boosterNameKey); }

std::string BoosterViewConfig::GetDescriptionText(const IBooster& booster) const {
    // The localized text is only a pattern; the booster makes the description from it.
    return booster.GetDescription(GetBoosterText(descriptionPatternKey));
}

std::string BoosterViewConfig::GetBuyDescriptionText(const IBooster& booster) const {
    return booster.GetDescription(GetBoosterText(buyDescriptionPatternKey));
}

BoosterViewConfigsStorage BoosterViewConfigsStorage::Load() {
    const auto storage = LoadRecord<BoosterViewConfigsStorage>("boosters", "config/boosters");
    // Without a record the game goes on with an empty storage: no looks, and an unlock level of 0.
    return storage ? *storage : BoosterViewConfigsStorage();
}

const BoosterViewConfig* BoosterViewConfigsStorage::GetBoosterViewConfig(BoosterType type) const {
    // If a type is listed twice, the first entry wins. The pointer leads into the vector, so it
    // lasts only as long as the storage and its list stay unchanged.
    const auto found = std::ranges::find(boosterViewConfigs, type, &BoosterViewConfig::boosterType);
    return found == boosterViewConfigs.end() ? nullptr : &*found;
}

bool BoosterViewConfigsStorage::IsPreBooster(BoosterType type) const {
    const BoosterViewConfig* const view = GetBoosterViewConfig(type);
    // A booster without a look doesn't count as a pre-booster.
    return view && view->placeType == BoosterPlaceType::PreBooster;
}

} // namespace Core::Boosters
