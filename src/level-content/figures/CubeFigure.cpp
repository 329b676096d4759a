/*
 * Fills a box with a grid of points, given relative to its centre and moved by Center(). Grid
 * holds the steps along the three sides, and both the whole fill and the numbered point count
 * through it in the same order: columns along x first, then rows along z, then layers along y.
 */
#include "level-content/figures/CubeFigure.h"

#include "level-content/figures/Fill.h"

namespace QorCommon::CustomTypes::Figures::_3D {

namespace {

struct Grid {
    Fill::Side x, y, z;

    Grid(Vec3 size, Vec3 distance)
        : x(size.x, distance.x, 1), y(size.y, distance.y, 1), z(size.z, distance.z, 1) {}
    Vec3 At(int column, int layer, int row) const { return {x.At(column), y.At(layer), z.At(row)}; }
};

} // namespace

bool CubeFigure::Contains(Vec3 point) const {
    return glm::all(glm::lessThanEqual(glm::abs(point - Center()), size / 2.0f));
}

Vec3 CubeFigure::GetRandomPositionInside() const {
    return Center() + MinMaxVector3(-size / 2.0f, size / 2.0f).RandomValue();
}

Vec3 CubeFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                                       int count) const {
    // The count serves only as this check; the grid follows from the size and distance.
    if (count <= 0) return Vec3(0);
    const Grid grid(size, minimumDistance);
    const int columns = grid.x.steps + 1, rows = grid.z.steps + 1;
    // With 3 columns and 3 rows, number 14 is column 2, row 1, layer 1. Numbers past the end stay
    // in the top layer and repeat its points.
    const int layer = std::min(currentNumber / columns / rows, grid.y.steps);
    return Center() + grid.At(currentNumber % columns, layer, currentNumber / columns % rows);
}

std::vector<Vec3> CubeFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    return FillGrid(minimumDistance, false);
}

std::optional<std::vector<Vec3>>
CubeFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    return FillGrid(minimumDistance, true);
}

std::vector<Vec3> CubeFigure::FillGrid(Vec3 minimumDistance, bool isChess) const {
    const Grid grid(size, minimumDistance);
    // Adding 1.0 makes the product a double, so a huge grid can't overflow an int here.
    auto points = Fill::RoomFor((grid.x.steps + 1.0) * (grid.y.steps + 1.0) * (grid.z.steps + 1.0));
    // Chess keeps the points whose column, row and layer add up to an even number: 14 of a 3 by 3
    // by 3 grid.
    for (int layer = 0; layer <= grid.y.steps; ++layer)
        for (int row = 0; row <= grid.z.steps; ++row)
            for (int column = isChess ? (layer + row) % 2 : 0; column <= grid.x.steps;
                 column += isChess ? 2 : 1)
                points.push_back(Center() + grid.At(column, layer, row));
    return points;
}

} // namespace QorCommon::CustomTypes::Figures::_3D
