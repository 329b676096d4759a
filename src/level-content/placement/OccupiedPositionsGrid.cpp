/*
 * Keeps a square grid of cells that tells where things may still be placed. The constructor fills
 * it in three passes: cells off the island, cells around the level's units, and the start zone on
 * what is still free. Afterwards callers draw a random cell of a type, turn it into a world
 * position and mark what they have placed, so that later draws pass it by.
 */
#include "level-content/placement/OccupiedPositionsGrid.h"

#include "engine/core/Random.h"
#include "level-content/islands/GrassGround.h"
#include "units/core/CreatorOverrides.h"
#include "units/core/UnitConfig.h"

#include <cmath>

namespace Game {

using namespace Core::Units;

// The dimension is rounded up, so size 10 with cells of 0.3 gives 34 cells that reach a little
// past the far sides. It reads the member cellSize, not the parameter, which may be 0; for that
// the member has to be declared first.
OccupiedPositionsGrid::OccupiedPositionsGrid(float cellSize, float gridSize, float minGridSize, Vec3 center,
                                             const std::vector<UnitsGroupConfig>& groups,
                                             const LevelEnvironment& levelEnvironment,
                                             const LevelVariant& variant)
    : cellSize(cellSize > 0 ? cellSize : 0.5f),
      gridOrigin(center.x - gridSize / 2, 0, center.z - gridSize / 2),
      gridDimension(int(std::ceil(gridSize / this->cellSize))),
      grid(std::size_t(gridDimension) * gridDimension, OccupiedType::Free) {
    // The boundary pass overwrites whatever it finds, while the later two respect earlier marks,
    // so it goes first.
    MarkIslandBoundary(levelEnvironment, variant);
    MarkUnitGroups(groups);
    MarkStartZone(minGridSize, center);
}

void OccupiedPositionsGrid::MarkIslandBoundary(const LevelEnvironment& levelEnvironment,
                                               const LevelVariant& variant) {
    const IslandGenerator* island = levelEnvironment.FindWalkableIsland();
    // Without a walkable island nothing is cut out.
    if (!island) return;
    const GrassGround ground(levelEnvironment); // nobody gets to what lies beyond a rounded corner
    for (int x = 0; x < gridDimension; ++x)
        for (int y = 0; y < gridDimension; ++y) {
            // The island is tested as authored, while the grid lies in the variant, so each cell's
            // centre is taken back first.
            const Vec3 point = variant.Undo(CellToWorldCenter({x, y}));
            if (!island->ContainsWorldPoint(point) || !ground.Contains(point))
                grid[Index({x, y})] = OccupiedType::Cutout;
        }
}

void OccupiedPositionsGrid::MarkUnitGroups(const std::vector<UnitsGroupConfig>& groups) {
    for (const UnitsGroupConfig& group : groups) {
        // The first unit's config stands for the whole group.
        if (group.unitSpawns.empty()) continue;
        const UnitConfig& config = *group.unitSpawns.front().unitConfig;
        // Things may lie in the grass.
        if (!config.UnitViewPrefab() || config.ComponentsOverrides().TryGetOverride<CuttableZoneOverride>())
            continue;
        const auto& zones = config.UnitViewPrefab()->PlacementData().deadCuttingZonesConfigs;
        // Without a zone the radius is 0.1, which still blocks the neighbouring cells, as the
        // reach is rounded up.
        const float radius = zones.empty() ? 0.1f : zones.front().radius;
        for (const UnitSpawnInfo& unit : group.unitSpawns)
            MarkOccupied(WorldToCell(unit.position), OccupiedType::Occupied, radius);
    }
}

void OccupiedPositionsGrid::MarkStartZone(float size, Vec3 center) {
    if (size <= 0) return;
    const Vec3 half(size / 2, 0, size / 2);
    // The limits are cut to the grid, because the loops below index it without a check.
    const Cell from = glm::max(WorldToCell(center - half), Cell(0));
    const Cell to = glm::min(WorldToCell(center + half), Cell(gridDimension - 1));
    for (int x = from.x; x <= to.x; ++x)
        for (int y = from.y; y <= to.y; ++y)
            if (OccupiedType& cell = grid[Index({x, y})]; cell == OccupiedType::Free)
                cell = OccupiedType::NotPreferred;
}

OccupiedPositionsGrid::Cell OccupiedPositionsGrid::WorldToCell(Vec3 worldPosition) const {
    // Floor, unlike a plain cast, sends a point just before the origin to cell -1 and not to 0, so
    // it does not pass for a point inside the grid.
    const Vec3 cell = glm::floor((worldPosition - gridOrigin) / cellSize);
    return {int(cell.x), int(cell.z)};
}

Vec3 OccupiedPositionsGrid::CellToWorldCenter(Cell cell) const {
    return gridOrigin + Vec3(float(cell.x) + 0.5f, 0, float(cell.y) + 0.5f) * cellSize;
}

void OccupiedPositionsGrid::MarkOccupied(Cell cell, OccupiedType type, float worldBlockRadius) {
    // Radius 0.6 with cells of 0.5 gives a reach of 2, a square of 5 by 5 cells. The part beyond
    // the grid is skipped.
    const int reach = worldBlockRadius > 0 ? int(std::ceil(worldBlockRadius / cellSize)) : 0;
    for (int x = cell.x - reach; x <= cell.x + reach; ++x)
        for (int y = cell.y - reach; y <= cell.y + reach; ++y) {
            if (!Contains({x, y})) continue;
            OccupiedType& current = grid[Index({x, y})];
            if (current == OccupiedType::Free || current == OccupiedType::NotPreferred) current = type;
        }
}

std::optional<OccupiedPositionsGrid::Cell> OccupiedPositionsGrid::TryGetRandomCell(OccupiedType type) const {
    const int startX = Random::Shared().Int(0, gridDimension),
              startY = Random::Shared().Int(0, gridDimension);
    for (int i = 0; i < gridDimension; ++i)
        for (int k = 0; k < gridDimension; ++k) {
            // The modulo wraps both directions, so the search visits each cell once before it
            // gives up. Cells that follow a long stretch of other types are found more often than
            // the rest.
            const Cell cell((startX + i) % gridDimension, (startY + k) % gridDimension);
            if (At(cell) == type) return cell;
        }
    return std::nullopt;
}

} // namespace Game
