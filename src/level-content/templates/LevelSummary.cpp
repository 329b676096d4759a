/*
 * Lays a level out once, counts what is in it and looks for what would spoil it. Each check gives
 * back the text of a fault, or an empty text, and Summarize puts the place in front and collects
 * it. Reach is judged for two saws, the one that the player starts with and the one grown by all
 * experience of the level. CheckLevel reads the file first and listens to the log meanwhile, so
 * faults that are only logged are heard as well.
 */
#include "level-content/templates/LevelSummary.h"

#include "engine/core/Numbers.h"
#include "engine/physics/Physics.h"
#include "engine/scene/RecordFile.h"
#include "level-content/islands/IslandWays.h"
#include "level-content/islands/Overhang.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/CreatorOverrides.h"

#include <cmath>

namespace View::Level {

using namespace Core::Units;

namespace {

constexpr int MostGoals = 5; // that the row of counters has room for
/// Of a level; more come from a wrong distance.
constexpr int MostBlades = 10'000;

// Keeps one decimal: 2.34 becomes 23.4, then 23, then 2.3.
std::string Rounded(float number) { return NumberText(std::round(number * 10) / 10); }

/// What the saw gains with each level.
PlayerUpgradeConfig LoadUpgrades() {
    const auto table =
        LoadRecord<PlayerUpgradeConfig>("table of levels", "config/game_settings/player_upgrades_config");
    // At least one row comes back even if the table is missing or empty, because FindReach takes a
    // row without asking whether there is one.
    return table && !table->configs.empty() ? *table : PlayerUpgradeConfig{.configs = {{}}};
}

// The level's own totals, if it has any, replace those of the table; they are not added to them.
int FindPlayerLevel(const LevelBehaviourConfig& level, const PlayerUpgradeConfig& upgrades, int experience) {
    const auto own = level.TryCreatePlayerExperiencesOverrides();
    const UnitLevelComponent player(own ? own->experiencesForLevels : upgrades.ExperienceCountsForLevels());
    return player.GetLevelByExperience(experience);
}

/// Null for what is no grass.
const CuttableZoneOverride* FindBlades(const Game::UnitSpawnInfo& spawn) {
    return spawn.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
}

/// Empty unless the level has too many blades with those of this group.
std::string CountPieces(const Game::UnitsGroupConfig& group, LevelSummary& summary) {
    // The sum goes on from group to group, so this must run once for each. Remembering the value
    // from before shows which group crosses the limit.
    const int before = summary.blades;
    for (const auto& spawn : group.unitSpawns) {
        // A spawn of grass counts with all its positions, any other as one unit: 300 positions add
        // 300 blades, a bush adds 1 unit.
        const auto* blades = FindBlades(spawn);
        (blades ? summary.blades : summary.units) += blades ? int(blades->positions.size()) : 1;
    }
    // Only the group that crosses the limit is told. With 6000, 5000 and 100 blades the second
    // group is named, at 11000, and the third stays quiet.
    if (before > MostBlades || summary.blades <= MostBlades) return "";
    return "with these " + std::to_string(summary.blades - before) + " the level has " +
           std::to_string(summary.blades) + " blades, and may have " + std::to_string(MostBlades) +
           ": their distance is too small";
}

/// Why nobody can win or understand the goal; empty when all is well.
std::string FindFaultOfGoal(const Game::UnitsGroupConfig& group) {
    if (group.unitSpawns.empty()) return "a goal without units";
    const UnitConfig& first = *group.unitSpawns.front().unitConfig;
    // Comparing with the first unit is enough, as a single different type already makes several
    // kinds.
    for (const auto& spawn : group.unitSpawns)
        if (const auto& type = *spawn.unitConfig->UnitType(); !type.IsSame(*first.UnitType()))
            return "a goal of several kinds: \"" + type.CreateKey() + "\" would count as \"" +
                   first.UnitType()->CreateKey() + '"';
    // Components are looked up on a built unit. All spawns have the same type by now, so the first
    // speaks for the group.
    const Unit unit(first);
    if (unit.GetUnitComponent<KillOnCutUnitComponent>()) return "a goal of bombs: whoever cuts one has lost";
    return unit.GetUnitComponent<ICuttableUnitComponent>() ? "" : "a goal that can't be cut";
}

/// Whether a saw that just stands there touches the unit.
bool IsTouched(const Game::UnitSpawnInfo& unit, Vec3 saw, float radius) {
    const Mat4 place = Compose(unit.position, unit.rotation, unit.scale);
    // The colliders belong to the view's template, which knows nothing of the unit's place, so the
    // saw is brought into the template's space.
    const Vec3 seen = TransformPoint(glm::inverse(place), saw);
    const auto colliders = unit.unitConfig->UnitType()->ViewTemplate()->GetRoot().GetAllBelow<Collider>();
    return std::ranges::any_of(colliders, [&](const Collider* collider) {
        // The closest point goes back into the level before measuring, since the radius is a
        // length there. At scale 2 a gap of 0.5 in the template is 1 in the level, which a radius
        // of 0.8 doesn't bridge.
        return glm::distance(TransformPoint(place, collider->GetClosestPoint(seen)), saw) < radius;
    });
}

/// Empty where the player has time to leave.
std::string FindBombAtStart(const Game::UnitsGroupConfig& group, Vec3 start, float radius) {
    // The first bomb found is told and the search ends, so a group gives one message at most.
    for (const auto& spawn : group.unitSpawns)
        if (Unit(*spawn.unitConfig).GetUnitComponent<KillOnCutUnitComponent>() &&
            IsTouched(spawn, start, radius))
            return "the bomb at " + Rounded(spawn.position.x) + ", " + Rounded(spawn.position.z) +
                   " touches the saw where it starts";
    return "";
}

/// How far a saw of some size cuts, and how wide a way it needs from shore to shore.
struct SawReach {
    int size;
    float radius, width;
};
SawReach FindReach(const PlayerUpgradeConfig& upgrades, int size, const Game::IslandGenerator* island) {
    const auto& rows = upgrades.configs;
    // Sizes count from 1 and must not be lower. Past the end the last row holds: with three rows,
    // size 5 takes the third.
    const auto radius = float(rows[std::min(std::size_t(size), rows.size()) - 1].cutRadius);
    const float behindWalls = island ? island->GetConfig().GetLandBehindWalls() : 0;
    // Radius 2 and 0.5 of land behind the walls need 2 * (1.4 + 0.5) = 3.8.
    return {size, radius, 2 * (0.7f * radius + behindWalls)}; // its body is smaller than its blade
}

/// Empty where the saw gets everywhere.
std::string FindNarrowWay(const Game::IslandWays& ways, const SawReach& saw) {
    const auto neck = ways.FindNeck(saw.width);
    if (!neck) return "";
    return "the way at " + Rounded(neck->place.x) + ", " + Rounded(neck->place.z) + " is only " +
           Rounded(neck->width) + " wide, a saw of size " + std::to_string(saw.size) + " needs " +
           Rounded(saw.width);
}

/// Empty where the saw can cut all of the group.
std::string FindLostPieces(const Game::UnitsGroupConfig& group, const Game::IslandWays& ways,
                           const SawReach& saw) {
    int lost = 0, all = 0;
    const auto count = [&](Vec3 piece) {
        ++all;
        lost += !ways.CanReach(piece, saw.width, saw.radius);
    };
    // Grass is judged blade by blade. Any other unit is judged by the position of its spawn alone,
    // whatever its size.
    for (const auto& spawn : group.unitSpawns)
        if (const auto* blades = FindBlades(spawn))
            std::ranges::for_each(blades->positions, count);
        else
            count(spawn.position);
    if (!lost) return "";
    return std::to_string(lost) + " of " + std::to_string(all) + " are out of reach for a saw of size " +
           std::to_string(saw.size);
}

/// Empty where it lies on land, or needs none.
std::string FindThingInTheAir(const Game::ObstacleLevelEnvironmentObject& thing,
                              const std::vector<Game::Land>& lands) {
    const float overhang = Game::FindOverhang(thing, lands);
    // Lets pass what the message would round to 0: 0.04 would read as 0, 0.06 reads as 0.1.
    if (overhang < 0.05f) return "";
    return (thing.prefab ? thing.prefab.GetName() : thing.visual) + " at " + Rounded(thing.position.x) +
           ", " + Rounded(thing.position.z) + " hangs in the air: it reaches " + Rounded(overhang) +
           " beyond the shore";
}

} // namespace

LevelSummary Summarize(const LevelBehaviourConfig& level, std::vector<std::string>& problems) {
    // True where a fault was told, so that later checks can depend on it.
    const auto tell = [&](const std::string& place, const std::string& fault) {
        if (!fault.empty()) problems.push_back(place + ": " + fault);
        return !fault.empty();
    };
    const PlayerUpgradeConfig upgrades = LoadUpgrades();
    LevelSummary summary;
    summary.tags = level.tags.ToSingleString();
    for (const auto& group : level.groups) summary.experience += group.experiences;
    summary.playerLevel = FindPlayerLevel(level, upgrades, summary.experience);

    const auto* island = level.environment.FindWalkableIsland();
    const SawReach small = FindReach(upgrades, 1, island),
                   grown = FindReach(upgrades, summary.playerLevel, island);
    // Stays empty without an island, and then the checks of reach are left out: that there is no
    // island has been told already.
    std::optional<Game::IslandWays> ways;
    if (island) {
        ways.emplace(*island, level.playerPosition);
        tell("environment", FindNarrowWay(*ways, grown));
    } else
        tell("environment", "there is no island to drive on");
    const auto& islands = level.environment.generators;
    const std::vector<Game::Land> lands(islands.begin(), islands.end());
    for (const auto& thing : level.environment.obstacles)
        tell("environment", FindThingInTheAir(thing, lands));

    // Bombs are on, since they count as units and have to be checked against the start.
    const auto layout = level.CreateUnitsGroupAndGoalIds(true).unitsGroups;
    for (std::size_t i = 0; i < layout.size(); ++i) {
        const Game::UnitsGroupConfig& group = layout[i];
        const auto& presets = level.groups[i].presets;
        const std::string place =
            "groups[" + group.id + "]" + (presets.empty() ? "" : " (" + presets.front().id + ")");
        tell(place, CountPieces(group, summary));
        tell(place, FindBombAtStart(group, level.playerPosition, small.radius));
        // Other groups may lie out of reach, as the level can be won without them.
        if (!group.goal) continue;
        ++summary.goals;
        // Reach is looked at only for a goal without other faults, and for the grown saw only if
        // the small one gets everything. Both are needed: the small saw passes narrower ways but
        // reaches less far from them, while the grown one may not fit through.
        if (!tell(place, FindFaultOfGoal(group)) && ways && !tell(place, FindLostPieces(group, *ways, small)))
            tell(place, FindLostPieces(group, *ways, grown));
    }
    if (summary.goals > MostGoals)
        tell("groups", std::to_string(summary.goals) + " goals, and room for " + std::to_string(MostGoals) +
                           " counters");
    return summary;
}

std::optional<LevelSummary> CheckLevel(const std::filesystem::path& file,
                                       std::vector<std::string>& problems) {
    Content::Clear(); // so that each level tells what is wrong with its views, whichever came before
    // A switch for the whole program, so it is set back once the level is summarized.
    Content::IsLoadedAtOnce = true;
    std::vector<std::string> heard;
    const auto listening =
        Log::OnWritten().Subscribe([&](LogLevel, const std::string& text) { heard.push_back(text); });
    std::optional<LevelSummary> summary;
    // Faults of the file go to the caller's list at once. Those of the summary join the logged
    // lines in a list of their own, which counts only if the file had no faults.
    if (const auto level = ReadLevelFile(file, problems)) summary = Summarize(*level, heard);
    Content::IsLoadedAtOnce = false;
    // What else goes wrong follows from the faults of the file, if it has any.
    if (problems.empty()) problems = std::move(heard);
    return summary;
}

} // namespace View::Level
