#pragma once

#include "level-content/islands/LevelEnvironment.h"
#include "level-content/placement/LevelVariant.h"
#include "level-content/templates/UnitsGroupConfig.h"

namespace Game {

/// Squares on the ground around a point, and whether something may still be placed on each of them. Cells are
/// counted from the corner with the smallest x and z.
class OccupiedPositionsGrid final {
public:
    /// Cutout cells lie off the island; things go onto NotPreferred ones only when no other is free.
    enum class OccupiedType { Free = 0, Occupied = 1, Cutout = 2, NotPreferred = 3 };
    using Cell = glm::ivec2;

    /// Marks what lies off the island and around the units of a level, and the square of `minGridSize` around
    /// the centre as not preferred. Without a size, cells are half a unit.
    OccupiedPositionsGrid(float cellSize, float gridSize, float minGridSize, Vec3 center,
                          const std::vector<UnitsGroupConfig>& groups,
                          const LevelEnvironment& levelEnvironment, const LevelVariant& variant = {});

    float CellSize() const { return cellSize; }
    Vec3 GridOrigin() const { return gridOrigin; }
    /// Cells along each side.
    int GridDimension() const { return gridDimension; }
    OccupiedType At(Cell cell) const { return grid[Index(cell)]; }

    /// May lie beyond the grid.
    Cell WorldToCell(Vec3 worldPosition) const;
    Vec3 CellToWorldCenter(Cell cell) const;

    /// Marks the square of cells that the radius reaches. Occupied and Cutout cells stay what they are.
    void MarkOccupied(Cell cell, OccupiedType type, float worldBlockRadius = 0);
    /// The first cell of that type behind a random one; nothing when there is none.
    std::optional<Cell> TryGetRandomCell(OccupiedType type) const;

private:
    bool Contains(Cell cell) const {
        return cell.x >= 0 && cell.y >= 0 && cell.x < gridDimension && cell.y < gridDimension;
    }
    std::size_t Index(Cell cell) const { return std::size_t(cell.x) * gridDimension + cell.y; }
    void MarkIslandBoundary(const LevelEnvironment& levelEnvironment, const LevelVariant& variant);
    void MarkUnitGroups(const std::vector<UnitsGroupConfig>& groups);
    void MarkStartZone(float size, Vec3 center);

    const float cellSize;
    const Vec3 gridOrigin;
    const int gridDimension;
    std::vector<OccupiedType> grid;
};

} // namespace Game
