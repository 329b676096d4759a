/*
 * Turns a level of the sequence and its chosen variant into the data for one play. The variant is
 * settled first, because the player's start, the unit groups, the bonus grid and the land test are
 * all worked out through it. Bonus items follow the level's own groups: they go cell by cell onto
 * a grid that knows those groups, each one narrowing the room for the next.
 */
#include "app/level/LevelConfig.h"

#include "app/level/GoalsPriority.h"
#include "app/level/LevelPerks.h"
#include "engine/core/Log.h"
#include "foundation/extensions/StringExtensions.h"
#include "level-content/islands/GrassGround.h"
#include "level-content/placement/OccupiedPositionsGrid.h"
#include "level-content/templates/LevelBehaviourConfig.h"

namespace Game {

using enum OccupiedPositionsGrid::OccupiedType;

namespace {

constexpr Vec3 LevelPivot{0}; // where every level stands

std::string CreateLevelKey(const std::string& key, const RandomLevelData& data) {
    return ToSnakeCase(key) + (data.isRandomLevel ? "_random_" + GetVariantName(data) : "");
}

// Takes the best cell left: free, then not preferred, then occupied, and at last {0, 0}. A crowded
// level lets items overlap rather than lose them.
OccupiedPositionsGrid::Cell FindCell(const OccupiedPositionsGrid& grid) {
    if (const auto cell = grid.TryGetRandomCell(Free)) return *cell;
    Log::Info("Not found free cell for pre booster");
    if (const auto cell = grid.TryGetRandomCell(NotPreferred)) return *cell;
    Log::Info("Not found not preferred cell for pre booster");
    if (const auto cell = grid.TryGetRandomCell(Occupied)) return *cell;
    Log::Info("Not found occupied cell for pre booster. Set in zero");
    return {0, 0};
}

void PlaceGroupsOnGrid(std::vector<UnitsGroupConfig>& groups, OccupiedPositionsGrid& grid,
                       float distanceBetweenItems) {
    for (UnitsGroupConfig& group : groups)
        for (UnitSpawnInfo& item : group.unitSpawns) {
            const auto cell = FindCell(grid);
            // Marked at once, so that the next item sees it and takes a cell near this one when
            // nothing is free any more.
            grid.MarkOccupied(cell, Occupied);
            grid.MarkOccupied(cell, NotPreferred, distanceBetweenItems);
            item = item.CloneWithNewTransform(grid.CellToWorldCenter(cell), NoRotation, Vec3(1));
        }
}

/// Bonus items lie around the player's start, where the level leaves room for them.
void AddBonusItems(LevelConfig& config, const LevelEnvironment& environment, LevelPerks& perks) {
    LevelPerks::Items bag = perks.CreateGardenersBagItems(), loseStreak = perks.CreateLoseStreakItems();
    if (bag.groups.empty() && loseStreak.groups.empty()) return;
    // When both have items, those of the lose streak decide the radii and distances for both.
    const auto& spawnInfo = loseStreak.groups.empty() ? bag.spawnInfo : loseStreak.spawnInfo;
    // The level's own groups must already be in the config. Radii are doubled into widths: a
    // largest radius of 6 gives 12. One grid serves both sets, so the second takes account of the
    // first.
    OccupiedPositionsGrid grid(spawnInfo.cellSizeForCollectDeadZones, 2 * spawnInfo.maxSpawnRadius,
                               2 * spawnInfo.minSpawnRadius, config.playerStartPosition, config.unitsGroups,
                               environment, config.variant);
    for (auto* groups : {&bag.groups, &loseStreak.groups}) {
        PlaceGroupsOnGrid(*groups, grid, spawnInfo.distanceBetweenItems);
        std::ranges::move(*groups, std::back_inserter(config.unitsGroups));
    }
}

} // namespace

LevelVariant CreateVariant(const RandomLevelData& data) {
    // A variant holds a turn or a mirroring, and the other part stays empty; the default holds
    // neither.
    switch (data.randomLevelType) {
    case RandomLevelType::RotateByY: return {MatrixRotateAroundInfo{LevelPivot, data.yRotateAngle}, {}};
    case RandomLevelType::MirrorByX: return {{}, MirrorLevelInfo{LevelPivot, {1, 0, 0}}};
    case RandomLevelType::MirrorByZ: return {{}, MirrorLevelInfo{LevelPivot, {0, 0, 1}}};
    case RandomLevelType::MirrorByXZ: return {{}, MirrorLevelInfo{LevelPivot, {1, 0, 1}}};
    default: return {};
    }
}

LevelConfig CreateLevelConfig(const View::Level::LevelBehaviourConfig& level, const GeneratorLevelData& entry,
                              const RandomLevelData& randomLevelData,
                              std::shared_ptr<const UnitConfig> playerUnitConfig, LevelPerks& perks,
                              const GoalsPriority& goalsPriority) {
    LevelConfig config;
    config.playerUnitConfig = std::move(playerUnitConfig);
    config.timerToComplete = entry.time;
    config.difficulty = entry.difficulty;
    config.levelKey = CreateLevelKey(level.key, randomLevelData);
    if (randomLevelData.isRandomLevel) {
        config.variant = CreateVariant(randomLevelData);
        // An entry of 120 seconds becomes 90 with an override of 90, and stays 120 with one of 0.
        if (randomLevelData.overrideTimer > 0) config.timerToComplete = randomLevelData.overrideTimer;
    }
    config.playerStartPosition = config.variant.Apply(level.playerPosition);
    config.unitsGroups = level.CreateUnitsGroupAndGoalIds(entry.isBombsEnabled, config.variant).unitsGroups;
    AddBonusItems(config, level.environment, perks);
    // The ground is built from the unvaried level, so a place is turned back before it is looked
    // up: after a turn of 180 degrees, (2, 0, 3) is asked for as (-2, 0, -3).
    config.isLand = [ground = GrassGround(level.environment), variant = config.variant](Vec3 place) {
        return ground.Contains(variant.Undo(place));
    };
    config.getGoalPriority = [&](const IUnitType& type) { return goalsPriority.GetSortingPriority(type); };
    return config;
}

} // namespace Game
