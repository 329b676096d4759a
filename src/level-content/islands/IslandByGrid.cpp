/*
 * Turns painted grid cells into island outlines. ReadIslandDrawing makes cells from text;
 * CreateIslandsByGrid joins land and cutouts, splits them into connected pieces and traces a
 * polygon around each piece and each hole. The tracing handles a single closed boundary, which is
 * why holes are filled before the land is traced. A shape that fails adds a line to the problems,
 * and the others go on.
 */
#include "level-content/islands/IslandByGrid.h"

#include <algorithm>
#include <map>
#include <set>

namespace Game {

namespace {

using Cell = glm::ivec2;
// Sorts by row, then by column, so the first cell of a set is the leftmost of its lowest row.
// ExtractPolygonFromCells relies on this for its starting corner.
struct Before {
    bool operator()(Cell a, Cell b) const { return a.y != b.y ? a.y < b.y : a.x < b.x; }
};
using Cells = std::set<Cell, Before>;

/// The pieces whose cells hang together by their sides.
std::vector<Cells> FindConnectedComponents(Cells cells) {
    // Flood fill that uses up its own copy of the cells: a cell is erased when it is queued, so it
    // can't be queued twice. Diagonal neighbours end up in different pieces unless other cells
    // link them.
    std::vector<Cells> pieces;
    while (!cells.empty()) {
        std::vector<Cell> open{*cells.begin()};
        cells.erase(cells.begin());
        Cells& piece = pieces.emplace_back();
        while (!open.empty()) {
            const Cell cell = open.back();
            open.pop_back();
            piece.insert(cell);
            for (const Cell step : {Cell(1, 0), Cell(-1, 0), Cell(0, 1), Cell(0, -1)})
                if (cells.erase(cell + step)) open.push_back(cell + step);
        }
    }
    return pieces;
}

// Drops corners where the edges before and after lie on one line, which makes their cross product
// 0. Two cells side by side give six corners; (1, 0) and (1, 1) go and four stay.
std::vector<Cell> RemoveCollinear(const std::vector<Cell>& points) {
    std::vector<Cell> kept;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Cell here = points[i], before = points[(i + points.size() - 1) % points.size()] - here,
                   after = points[(i + 1) % points.size()] - here;
        if (before.x * after.y != before.y * after.x) kept.push_back(here);
    }
    return kept;
}

std::string At(Cell cell) { return "cell " + std::to_string(cell.x) + ", " + std::to_string(cell.y); }

/// The boundary, from +x to +y, by its corners. Empty, and a problem, where there is more than one.
std::vector<Cell> ExtractPolygonFromCells(const Cells& cells, std::vector<std::string>& problems) {
    // Maps each boundary corner to the one after it. Only sides without a neighbour are added,
    // with the land on their left, so sides shared by two cells don't appear.
    std::map<Cell, Cell, Before> next;
    const auto add = [&](Cell from, Cell to) { return next.emplace(from, to).second; };
    for (const Cell c : cells) {
        const auto isEmpty = [&](int x, int y) { return !cells.contains(c + Cell(x, y)); };
        bool isClear = true;
        if (isEmpty(0, -1)) isClear &= add(c, c + Cell(1, 0));
        if (isEmpty(1, 0)) isClear &= add(c + Cell(1, 0), c + Cell(1, 1));
        if (isEmpty(0, 1)) isClear &= add(c + Cell(1, 1), c + Cell(0, 1));
        if (isEmpty(-1, 0)) isClear &= add(c + Cell(0, 1), c);
        // A corner can have one way onwards. Where cells (0, 0) and (1, 1) meet without (1, 0) and
        // (0, 1), two edges leave corner (1, 1), and the second add fails.
        if (!isClear) {
            problems.push_back("cells touch at a corner only, near " + At(*cells.begin()));
            return {};
        }
    }
    std::vector<Cell> polygon;
    Cell corner = *cells.begin(); // the lowest cell lies at the outer boundary
    do {
        polygon.push_back(corner);
        corner = next.at(corner);
    } while (corner != *cells.begin());
    // Edges left over after one round belong to an inner boundary. A ring of eight cells around an
    // empty one has 16 edges, but the outer round takes 12.
    if (polygon.size() < next.size()) {
        problems.push_back("cells surround others, near " + At(*cells.begin()));
        return {};
    }
    return RemoveCollinear(polygon);
}

} // namespace

std::vector<IslandGenerator> CreateIslandsByGrid(const IslandGridEntry& entry,
                                                 const IslandGenerator& settings, float gridCellSize,
                                                 Vec3 gridLocalOrigin, std::vector<std::string>& problems) {
    const float size = std::max(gridCellSize, 0.1f);
    const auto toPoints = [&](const std::vector<Cell>& corners) {
        std::vector<Vec3> points;
        for (const Cell c : corners)
            points.push_back(Vec3(gridLocalOrigin.x, 0, gridLocalOrigin.z) + Vec3(c.x, 0, c.y) * size);
        return points;
    };
    Cells land(entry.cells.begin(), entry.cells.end());
    land.insert(entry.cutouts.begin(), entry.cutouts.end()); // a hole has land around it
    const auto holes = FindConnectedComponents(Cells(entry.cutouts.begin(), entry.cutouts.end()));
    std::vector<IslandGenerator> islands;
    for (const Cells& piece : FindConnectedComponents(land)) {
        // A piece that can't be traced gives no island, while a hole that can't be traced is
        // merely left out of its island.
        const auto corners = ExtractPolygonFromCells(piece, problems);
        if (corners.empty()) continue;
        IslandGenerator& island = islands.emplace_back(settings);
        island.isRect = false;
        island.pointOffsets = toPoints(corners);
        island.cutouts.clear();
        // Cutouts are part of the land here, so a connected hole lies wholly in one piece and its
        // first cell is enough to find which.
        for (const Cells& hole : holes)
            if (piece.contains(*hole.begin()))
                if (const auto outline = ExtractPolygonFromCells(hole, problems); !outline.empty())
                    island.cutouts.push_back({toPoints(outline)});
    }
    if (land.empty()) problems.push_back("there is no land");
    return islands;
}

IslandGridEntry ReadIslandDrawing(const std::vector<std::string>& lines) {
    IslandGridEntry entry;
    for (std::size_t row = 0; row < lines.size(); ++row)
        for (std::size_t column = 0; column < lines[row].size(); ++column) {
            // Rows are counted from the bottom: of three lines, the first gets y = 2 and the last
            // y = 0.
            const Cell cell(int(column), int(lines.size() - 1 - row));
            if (lines[row][column] == '#') entry.cells.push_back(cell);
            if (lines[row][column] == 'o') entry.cutouts.push_back(cell);
        }
    return entry;
}

} // namespace Game
