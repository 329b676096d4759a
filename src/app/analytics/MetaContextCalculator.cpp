/*
 * Describes the player's boosters, lives and perks as JSON. The counts of levels started in a row
 * with a perk are kept in the prefs and not in the object, so they last over restarts.
 */
#include "app/analytics/MetaContextCalculator.h"

#include "engine/data/Json.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

namespace Game {

std::string MetaContextCalculator::SetLevelStartedJson() const {
    const auto count = [](const char* key, bool isActive) {
        // Three starts with the perk active give 1, 2 and 3; one start without it sets the count
        // back to 0.
        CustomPlayerPrefs::SetInt(key, isActive ? CustomPlayerPrefs::GetInt(key) + 1 : 0);
    };
    count(LEVELS_COUNT_WITH_TURBO_SAW, playerProgress.IsTurboSawActive());
    count(LEVELS_COUNT_WITH_GARDENERS_BAG, playerProgress.IsGardenersBagActive());
    // Built after both counts have moved, so the level being started is included.
    return GetJson();
}

std::string MetaContextCalculator::GetJson(int additionalLives) const {
    // Made an object at once, so that no boosters give {} and not null.
    Json boosters = Json::object();
    for (const auto& [key, amount] : playerProgress.Boosters()) boosters[key] = amount;
    return WriteJson({{"boosters_available", boosters},
                      {"lives_info",
                       {{"lifes", playerProgress.Lives() + additionalLives},
                        {"unlim_hearts", int(playerProgress.IsInfiniteLives())}}},
                      {"features",
                       {{"gb_active", int(playerProgress.IsGardenersBagActive())},
                        {"gb_progress", CustomPlayerPrefs::GetInt(LEVELS_COUNT_WITH_GARDENERS_BAG)},
                        {"turbo_saw_active", int(playerProgress.IsTurboSawActive())},
                        {"turbo_saw_progress", CustomPlayerPrefs::GetInt(LEVELS_COUNT_WITH_TURBO_SAW)}}}});
}

} // namespace Game
