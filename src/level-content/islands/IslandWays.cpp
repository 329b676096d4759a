/*
 * Finds how wide a thing can be and still get from the start to each part of an island. The
 * constructor lays a grid over the land and stores the room at each cell; Spread then works out
 * the widest way to each cell and where that way is narrowest. CanReach and FindNeck just read
 * these results, so a changed island or start needs a new object.
 */
#include "level-content/islands/IslandWays.h"

#include <cmath>
#include <queue>

namespace Game {

namespace {

float DistanceFromAbove(Vec3 a, Vec3 b) { return glm::distance(Vec2(a.x, a.z), Vec2(b.x, b.z)); }

} // namespace

IslandWays::IslandWays(const IslandGenerator& island, Vec3 start) {
    const Land land(island);
    const Rect bounds = land.GetBounds();
    constexpr float FinestCell = 0.25f, MostCells = 400; // along each side
    // Cells grow on large islands to limit their number: 40 units across gives cells of 0.25,
    // while 200 units gives 0.5.
    cellSize = std::max(FinestCell, std::max(bounds.Size().x, bounds.Size().y) / MostCells);
    corner = bounds.min;
    columns = int(bounds.Size().x / cellSize) + 1;
    rows = int(bounds.Size().y / cellSize) + 1;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const Vec3 middle = MiddleOf(column, row);
            // The distance to one shore counts twice, for both sides of a way. With cells of 0.25,
            // a middle 1 unit from the shore has a room of 2.25.
            const float room = 2 * land.DistanceToShore({middle.x, middle.z});
            // The middle of a way lies up to half a cell beside that of the cell.
            cells.push_back({room > 0 ? room + cellSize : 0});
        }
    Spread(start);
}

Vec3 IslandWays::MiddleOf(int column, int row) const {
    return {corner.x + (float(column) + 0.5f) * cellSize, 0, corner.y + (float(row) + 0.5f) * cellSize};
}

/// Widest ways first. All circles on land that the start lies in belong to it, or a start by the shore would
/// look like a narrow way.
void IslandWays::Spread(Vec3 start) {
    std::priority_queue<std::pair<float, int>> next;
    const auto reach = [&](int column, int row, float width, int neck) {
        if (column < 0 || row < 0 || column >= columns || row >= rows) return;
        const int index = row * columns + column;
        Cell& cell = cells[std::size_t(index)];
        // Must compare before the width is cut down to the room. Rooms of 5, 2 and 4 in a row give
        // widths of 5, 2 and 2, and the neck stays at the second cell. Water has no room, so its
        // width of 0 ends the spreading there.
        if (cell.room < width) neck = index;
        width = std::min(width, cell.room);
        if (width <= cell.width) return;
        cell.width = width;
        cell.neck = neck;
        next.push({width, index});
    };
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            if (2 * DistanceFromAbove(MiddleOf(column, row), start) <
                cells[std::size_t(row * columns + column)].room)
                reach(column, row, std::numeric_limits<float>::max(), -1);
    while (!next.empty()) {
        const auto [width, index] = next.top();
        next.pop();
        // A cell is queued again when a wider way to it turns up; this skips its outdated entries.
        if (width < cells[std::size_t(index)].width) continue;
        for (const auto& [x, y] : {std::pair(-1, 0), {1, 0}, {0, -1}, {0, 1}})
            reach(index % columns + x, index / columns + y, width, cells[std::size_t(index)].neck);
    }
}

bool IslandWays::CanReach(Vec3 place, float width, float reach) const {
    const auto first = [&](float value, float from) {
        // These two limit the search to a square of cells around the place, clamped to the grid;
        // the distance check below cuts it to a circle. For place 1, reach 0.5, corner 0 and cells
        // of 0.25, columns 2 to 6 are looked at.
        return std::max(int((value - reach - from) / cellSize), 0);
    };
    const auto last = [&](float value, float from, int count) {
        return std::min(int((value + reach - from) / cellSize), count - 1);
    };
    for (int row = first(place.z, corner.y); row <= last(place.z, corner.y, rows); ++row)
        for (int column = first(place.x, corner.x); column <= last(place.x, corner.x, columns); ++column) {
            // The width asked for should be above 0, since cells that no way leads to have a width
            // of 0.
            if (cells[std::size_t(row * columns + column)].width >= width &&
                DistanceFromAbove(MiddleOf(column, row), place) <= reach)
                return true;
        }
    return false;
}

std::optional<IslandWays::Neck> IslandWays::FindNeck(float width) const {
    std::optional<Neck> narrowest;
    // Looks at cells roomy enough themselves whose way is too narrow. Those with a width of 0 were
    // not reached and have no neck to look up, so land cut off by water isn't reported.
    for (const Cell& cell : cells)
        if (cell.room >= width && cell.width > 0 && cell.width < (narrowest ? narrowest->width : width))
            narrowest = Neck{MiddleOf(cell.neck % columns, cell.neck / columns), cell.width};
    return narrowest;
}

} // namespace Game
