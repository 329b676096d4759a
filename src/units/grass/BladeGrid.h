#pragma once

#include "units/grass/IGrass.h"

#include <cstdint>

namespace TalvexGrass {

/// Finds the blades near a place without looking at the others. It puts them into an order of its own: cell
/// by cell, row by row from the front (least z), so that what is drawn first hides what is behind it.
class BladeGrid final {
public:
    BladeGrid() = default;
    BladeGrid(const std::vector<Vec3>& positions, float cellSize);

    /// For each place in this order, the blade's index in `positions`.
    const std::vector<std::uint32_t>& GetOrder() const { return order; }

    /// Calls with the places of all blades in the cells that a disc touches, and so of some around it.
    template <class Call> void ForEachNear(Vec3 center, float radius, Call call) const {
        if (order.empty()) return;
        const Cell from = CellOf(center - radius), to = CellOf(center + radius);
        for (std::size_t row = from.row; row <= to.row; ++row) {
            const std::uint32_t end = starts[row * columns + to.column + 1];
            for (std::uint32_t place = starts[row * columns + from.column]; place < end; ++place) call(place);
        }
    }

private:
    struct Cell {
        std::size_t column, row;
    };
    /// A place outside of the field belongs to the nearest cell.
    Cell CellOf(Vec3 position) const;

    float cellSize = 1;
    Vec2 corner{0};
    std::size_t columns = 0, rows = 0;
    std::vector<std::uint32_t> order;
    std::vector<std::uint32_t> starts; // where each cell begins in the order, and the end of the last one
};

} // namespace TalvexGrass
