/*
 * Turns authored board data into what the game works on: a table of places, turned items, and a
 * filled ItemsGrid. The inputs stay as they are, since each function builds a new result. The
 * table is indexed by column first, then by row.
 */
#include "dormant/grid/GridConfig.h"

#include "engine/core/Log.h"
#include "foundation/extensions/FloatExtensions.h"

namespace Core::Grid {

BoolGrid GridConfig::GetGridByColons() const {
    BoolGrid grid(std::size_t(width), std::vector<bool>(std::size_t(height), true));
    for (const glm::ivec2 hole : notIncluded)
        if (hole.x >= 0 && hole.x < width && hole.y >= 0 && hole.y < height)
            grid[std::size_t(hole.x)][std::size_t(hole.y)] = false;
    return grid;
}

GridItemConfig GridItemConfig::Rotate(float angle) const {
    GridItemConfig rotated = *this;
    for (Cell& cell : rotated.cells) cell.position = Utilities::Rotate(cell.position, angle);
    return rotated;
}

ItemsGrid GridCreator::Create(int width, int height, bool shouldMirrorByX,
                              std::span<const GridCellEntry> entries) {
    ItemsGrid grid(width, height);
    // An entry outside the board is logged and skipped, and the others still go in. The check
    // follows the mirroring: with width 5, column 1 becomes 3.
    for (const auto& [index, cell] : entries) {
        const glm::ivec2 position(shouldMirrorByX ? width - 1 - index.x : index.x, index.y);
        if (grid.IsValidPosition(position))
            grid.SetCellInfo(cell->Clone(), position);
        else
            Log::Error("A cell lies outside of its board");
    }
    return grid;
}

glm::ivec2 Utilities::Rotate(glm::ivec2 position, float angle) {
    const float radians = angle * DegreesToRadians;
    const float c = std::cos(radians), s = std::sin(radians);
    const Vec2 from(position);
    // At 90 degrees (2, 1) becomes (-1, 2).
    return {ToInt(from.x * c - from.y * s), ToInt(from.x * s + from.y * c)};
}

} // namespace Core::Grid
