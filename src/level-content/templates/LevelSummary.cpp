#include "level-content/templates/LevelSummary.h"

#include "engine/core/Numbers.h"
#include "engine/scene/RecordFile.h"
#include "level-content/islands/IslandWays.h"
#include "units/components/ICuttableUnitComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/CreatorOverrides.h"

#include <cmath>

namespace View::Level {

using namespace Core::Units;

namespace {

constexpr int MostGoals = 5; // that the row of counters has room for

const PlayerUpgradeConfig& GetUsualUpgrades() {
    static const auto upgrades =
        LoadRecord<PlayerUpgradeConfig>("table of levels", "config/game_settings/player_upgrades_config");
    static const PlayerUpgradeConfig none{.configs = {{}}};
    return upgrades && !upgrades->configs.empty() ? *upgrades : none;
}

int FindPlayerLevel(const LevelBehaviourConfig& level, int experience) {
    const auto own = level.TryCreatePlayerExperiencesOverrides();
    const UnitLevelComponent player(own ? own->experiencesForLevels
                                        : GetUsualUpgrades().ExperienceCountsForLevels());
    return player.GetLevelByExperience(experience);
}

/// Null for what is no grass.
const CuttableZoneOverride* FindBlades(const Game::UnitSpawnInfo& spawn) {
    return spawn.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
}

/// Why nobody can win or understand the goal; empty when all is well.
std::string FindFaultOfGoal(const Game::UnitsGroupConfig& group) {
    if (group.unitSpawns.empty()) return "a goal without units";
    const UnitConfig& first = *group.unitSpawns.front().unitConfig;
    for (const auto& spawn : group.unitSpawns)
        if (const auto& type = *spawn.unitConfig->UnitType(); !type.IsSame(*first.UnitType()))
            return "a goal of several kinds: \"" + type.CreateKey() + "\" would count as \"" +
                   first.UnitType()->CreateKey() + '"';
    return Unit(first).GetUnitComponent<ICuttableUnitComponent>() ? "" : "a goal that can't be cut";
}

/// Tells what the shores keep a saw from, when it is small and when it has grown.
class WaysCheck final {
public:
    WaysCheck(const LevelBehaviourConfig& level, int playerLevel, std::vector<std::string>& problems)
        : ways(*level.environment.FindWalkableIsland(), level.playerPosition), playerLevel(playerLevel),
          problems(problems) {
        const float needed = WidthOf(GetCutRadius(playerLevel));
        if (const auto neck = ways.FindNeck(needed))
            problems.push_back("environment: the way at " + Rounded(neck->place.x) + ", " +
                               Rounded(neck->place.z) + " is " + Rounded(neck->width) + " wide; a saw of size " +
                               std::to_string(playerLevel) + " needs " + Rounded(needed));
    }

    void CheckGoal(const std::string& place, const Game::UnitsGroupConfig& group) const {
        std::vector<Vec3> pieces;
        for (const auto& spawn : group.unitSpawns)
            if (const auto* blades = FindBlades(spawn))
                pieces.insert(pieces.end(), blades->positions.begin(), blades->positions.end());
            else
                pieces.push_back(spawn.position);
        for (const int size : {1, playerLevel}) {
            const float radius = GetCutRadius(size);
            const auto lost = std::ranges::count_if(pieces, [&](Vec3 piece) {
                return !ways.CanReach(piece, WidthOf(radius), radius);
            });
            if (!lost) continue;
            problems.push_back(place + std::to_string(lost) + " of " + std::to_string(pieces.size()) +
                               " are out of reach for a saw of size " + std::to_string(size));
            return;
        }
    }

private:
    static float GetCutRadius(int size) {
        const auto& rows = GetUsualUpgrades().configs;
        return float(rows[std::min(std::size_t(size), rows.size()) - 1].cutRadius);
    }
    /// What the saw's body needs between two shores.
    static float WidthOf(float cutRadius) { return 1.4f * cutRadius; }
    static std::string Rounded(float number) { return NumberText(std::round(number * 10) / 10); }

    const Game::IslandWays ways;
    const int playerLevel;
    std::vector<std::string>& problems;
};

} // namespace

LevelSummary Summarize(const LevelBehaviourConfig& level, std::vector<std::string>& problems) {
    LevelSummary summary;
    for (const auto& group : level.groups) summary.experience += group.experiences;
    summary.playerLevel = FindPlayerLevel(level, summary.experience);
    std::optional<WaysCheck> ways;
    if (level.environment.FindWalkableIsland())
        ways.emplace(level, summary.playerLevel, problems);
    else
        problems.push_back("environment: there is no island to drive on");

    for (const auto& group : level.CreateUnitsGroupAndGoalIds(true).unitsGroups) {
        for (const auto& spawn : group.unitSpawns) {
            const auto* blades = FindBlades(spawn);
            (blades ? summary.blades : summary.units) += blades ? int(blades->positions.size()) : 1;
        }
        if (!group.goal) continue;
        ++summary.goals;
        const std::string place = "groups[" + group.id + "]: ";
        if (const std::string fault = FindFaultOfGoal(group); !fault.empty())
            problems.push_back(place + fault);
        else if (ways)
            ways->CheckGoal(place, group);
    }
    if (summary.goals > MostGoals)
        problems.push_back("groups: " + std::to_string(summary.goals) + " goals, and room for " +
                           std::to_string(MostGoals) + " counters");
    return summary;
}

} // namespace View::Level
