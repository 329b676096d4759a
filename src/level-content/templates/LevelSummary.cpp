#include "level-content/templates/LevelSummary.h"

#include "engine/scene/RecordFile.h"
#include "units/components/ICuttableUnitComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/CreatorOverrides.h"

namespace View::Level {

using namespace Core::Units;

namespace {

int FindPlayerLevel(const LevelBehaviourConfig& level, int experience) {
    static const auto usual =
        LoadRecord<PlayerUpgradeConfig>("table of levels", "config/game_settings/player_upgrades_config");
    const auto own = level.TryCreatePlayerExperiencesOverrides();
    const UnitLevelComponent player(own     ? own->experiencesForLevels
                                    : usual ? usual->ExperienceCountsForLevels()
                                            : std::vector<int>());
    return player.GetLevelByExperience(experience);
}

} // namespace

LevelSummary Summarize(const LevelBehaviourConfig& level, std::vector<std::string>& problems) {
    LevelSummary summary;
    for (const auto& group : level.groups) summary.experience += group.experiences;
    summary.playerLevel = FindPlayerLevel(level, summary.experience);
    for (const auto& group : level.CreateUnitsGroupAndGoalIds(true).unitsGroups) {
        for (const auto& spawn : group.unitSpawns) {
            const auto* field =
                spawn.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
            (field ? summary.blades : summary.units) += field ? int(field->positions.size()) : 1;
        }
        if (!group.goal) continue;
        ++summary.goals;
        const std::string place = "groups[" + group.id + "]: ";
        if (group.unitSpawns.empty()) {
            problems.push_back(place + "a goal without units");
            continue;
        }
        const Unit unit(*group.unitSpawns.front().unitConfig);
        const auto* cuttable = unit.GetUnitComponent<ICuttableUnitComponent>();
        if (!cuttable)
            problems.push_back(place + "a goal that can't be cut");
        else if (cuttable->MinLevelToCut() > summary.playerLevel)
            problems.push_back(place + "a goal for players of level " +
                               std::to_string(cuttable->MinLevelToCut()) + ", which nobody reaches here");
    }
    return summary;
}

} // namespace View::Level
