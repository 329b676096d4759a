/*
 * Sorts points into square cells on the ground, so that a search tests a few cells instead of all
 * points. The constructor counts the points of each cell and writes their indices into one list,
 * cell after cell; a search reads runs of that list. The points stay with the caller and must not
 * change while the grid is in use.
 */
#include "level-content/presets/PositionSpatialGrid.h"

#include <algorithm>
#include <cmath>

namespace View::Level::Presets {

namespace {

/// Tiny cells on a wide field would need more memory than they save time.
constexpr float MostCellsAside = 256;

Vec2 OnGround(Vec3 position) { return {position.x, position.z}; }

} // namespace

PositionSpatialGrid::PositionSpatialGrid(const std::vector<Vec3>& positions, float cellSize)
    : positions(positions), cellSize(std::max(cellSize, 0.001f)) {
    if (!positions.empty()) {
        Vec2 end = origin = OnGround(positions.front());
        for (const Vec3 position : positions) {
            origin = glm::min(origin, OnGround(position));
            end = glm::max(end, OnGround(position));
        }
        // With cells of 1, a field 1024 wide gets cells of 4 instead: 256 steps, plus one cell for
        // the far edge.
        this->cellSize = std::max(
            {this->cellSize, (end.x - origin.x) / MostCellsAside, (end.y - origin.y) / MostCellsAside});
        size = glm::ivec2((end - origin) / this->cellSize) + 1;
    }
    cellStarts.resize(std::size_t(size.x) * size.y + 1);
    // Counts go one place further on, so that the sums turn them into starts: cells with 2, 0 and
    // 3 points give 0, 2, 2, 5.
    for (const Vec3 position : positions) ++cellStarts[Index(CellOf(position)) + 1];
    for (std::size_t i = 1; i < cellStarts.size(); ++i) cellStarts[i] += cellStarts[i - 1];
    auto next = cellStarts;
    sorted.resize(positions.size());
    for (std::size_t i = 0; i < positions.size(); ++i) sorted[next[Index(CellOf(positions[i]))]++] = int(i);
}

glm::ivec2 PositionSpatialGrid::CellOf(Vec3 position) const {
    const Vec2 cell = glm::floor((OnGround(position) - origin) / cellSize);
    return glm::ivec2(glm::clamp(cell, Vec2(0), Vec2(size - 1)));
}

void PositionSpatialGrid::MarkWithinRadius(Vec3 center, float radius, std::vector<bool>& marks) const {
    const glm::ivec2 from = CellOf(center - radius), to = CellOf(center + radius);
    for (int x = from.x; x <= to.x; ++x)
        // The cells of a column lie side by side.
        for (int i = cellStarts[Index({x, from.y})]; i < cellStarts[Index({x, to.y}) + 1]; ++i) {
            // Cells ignore height and reach past the circle, so the full distance decides; a point
            // exactly at the radius stays unmarked.
            const Vec3 way = positions[sorted[i]] - center;
            if (glm::dot(way, way) < radius * radius) marks[sorted[i]] = true;
        }
}

} // namespace View::Level::Presets
