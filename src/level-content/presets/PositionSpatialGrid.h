#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <vector>

namespace View::Level::Presets {

/// Points sorted into squares on the ground, so that those near a spot are found quickly.
class PositionSpatialGrid final {
public:
    /// The points must outlive the grid. The best cell is as large as the usual reach.
    PositionSpatialGrid(const std::vector<Vec3>& positions, float cellSize);

    /// Sets the marks of the points that are nearer to the centre than the radius, heights included.
    void MarkWithinRadius(Vec3 center, float radius, std::vector<bool>& marks) const;

private:
    glm::ivec2 CellOf(Vec3 position) const;
    std::size_t Index(glm::ivec2 cell) const { return std::size_t(cell.x) * size.y + cell.y; }

    const std::vector<Vec3>& positions;
    Vec2 origin{0};
    float cellSize;
    glm::ivec2 size{1};
    std::vector<int> cellStarts; // of each cell in `sorted`, and the end of the last one
    std::vector<int> sorted;     // indices of the points, cell by cell
};

} // namespace View::Level::Presets
