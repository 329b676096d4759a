/*
 * Sorts blades into square cells on the ground, so that a search reads one run of places per row
 * of cells.
 */
#include "units/grass/BladeGrid.h"

#include <algorithm>
#include <numeric>
#include <tuple>

namespace TalvexGrass {

namespace {

/// Tiny cells on a wide field would need more memory than they save time.
constexpr float MostCellsAside = 256;

} // namespace

BladeGrid::BladeGrid(const std::vector<Vec3>& positions, float wantedCellSize) : order(positions.size()) {
    if (positions.empty()) return;
    Bounds area{positions.front()};
    for (const Vec3 position : positions) area.Include(position);
    corner = {area.Min().x, area.Min().z};
    // Widens the cells of large fields: 1000 across with a wanted size of 1 gives 1000 / 256 =
    // 3.90625, and so 257 columns with the one for the far edge.
    cellSize = std::max({wantedCellSize, area.Size().x / MostCellsAside, area.Size().z / MostCellsAside});
    columns = std::size_t(area.Size().x / cellSize) + 1;
    rows = std::size_t(area.Size().z / cellSize) + 1;

    std::vector<std::uint32_t> cells(positions.size());
    starts.resize(columns * rows + 1);
    for (std::size_t i = 0; i < positions.size(); ++i) {
        const Cell cell = CellOf(positions[i]);
        cells[i] = std::uint32_t(cell.row * columns + cell.column);
        // Counted one slot further on, so that the sums become beginnings: cells with 2, 0 and 3
        // blades give 0, 2, 2, 5.
        ++starts[cells[i] + 1];
    }
    std::partial_sum(starts.begin(), starts.end(), starts.begin());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::sort(
        order, {}, [&](std::uint32_t blade) { return std::tuple(cells[blade], positions[blade].z, blade); });
}

BladeGrid::Cell BladeGrid::CellOf(Vec3 position) const {
    const auto index = [this](float way, std::size_t count) {
        // Clamped before the conversion, as a negative float doesn't fit an unsigned index.
        return std::size_t(std::clamp(way / cellSize, 0.0f, float(count - 1)));
    };
    return {index(position.x - corner.x, columns), index(position.z - corner.y, rows)};
}

} // namespace TalvexGrass
