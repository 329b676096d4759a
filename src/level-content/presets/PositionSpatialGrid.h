#pragma once

#include "units/grass/BladeGrid.h"

#include <algorithm>
#include <vector>

namespace View::Level::Presets {

/// Marks the points near a spot without looking at the others.
class PositionSpatialGrid final {
public:
    /// The points must outlive the grid. The best cell is as large as the usual reach.
    PositionSpatialGrid(const std::vector<Vec3>& positions, float cellSize)
        : positions(positions), grid(positions, std::max(cellSize, 0.001f)) {}

    /// Sets the marks of the points that are nearer to the centre than the radius, heights included.
    void MarkWithinRadius(Vec3 center, float radius, std::vector<bool>& marks) const {
        grid.ForEachNear(center, radius, [&](std::uint32_t place) {
            const std::uint32_t index = grid.GetOrder()[place];
            const Vec3 way = positions[index] - center;
            if (glm::dot(way, way) < radius * radius) marks[index] = true;
        });
    }

private:
    const std::vector<Vec3>& positions;
    TalvexGrass::BladeGrid grid;
};

} // namespace View::Level::Presets
