/*
 * Works out places on and in a rectangle centred on the origin, lying flat at z = 0. Sizes are
 * halved wherever a coordinate is needed, so every result is relative to the middle. Both lists of
 * evenly spread points come from FillGrid, while the numbered variant walks to its point without
 * building a list.
 */
#include "level-content/figures/SquareFigure.h"

#include "level-content/figures/Fill.h"
#include "level-content/figures/Utilities.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

bool SquareFigure::Contains(Vec3 point) const {
    return std::abs(point.x) <= size.x / 2 && std::abs(point.y) <= size.y / 2;
}

// Takes one side's length after the other off the way. For size 4 by 2 and factor 0.5 the way is
// 6: minus 4 leaves 2, minus 2 leaves 0, which is the upper right corner (2, 1).
Vec3 SquareFigure::Evaluate(double factor) const {
    const Vec2 half = size / 2.0f;
    float way = float(Perimeter() * factor);
    if (way < size.x) return {way - half.x, -half.y, 0};
    way -= size.x;
    if (way < size.y) return {half.x, way - half.y, 0};
    way -= size.y;
    if (way < size.x) return {half.x - way, half.y, 0};
    way -= size.x;
    return {-half.x, half.y - way, 0};
}

Vec3 SquareFigure::GetRandomPositionInside() const {
    return {MinMaxVector2(-size / 2.0f, size / 2.0f).RandomValue(), 0};
}

Vec3 SquareFigure::GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const {
    return Utilities::GetRandomPositionInsideWithAngle2D(point, size, maxOffsetDeg);
}

Vec3 SquareFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber, int) const {
    Vec3 point(-size / 2.0f, 0);
    for (int i = 0; i < currentNumber; ++i) {
        if (point.x + minimumDistance.x < size.x / 2) {
            point.x += minimumDistance.x;
        } else {
            point.x = minimumDistance.x - size.x / 2;
            point.y += minimumDistance.y;
        }
    }
    return point;
}

std::vector<Vec3> SquareFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    return FillGrid(minimumDistance, false);
}

std::optional<std::vector<Vec3>>
SquareFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    return FillGrid(minimumDistance, true);
}

std::vector<Vec3> SquareFigure::FillGrid(Vec3 minimumDistance, bool isChess) const {
    const Fill::Side width(size.x, minimumDistance.x), height(size.y, minimumDistance.y);
    // Adding 1.0 makes the product floating point, so large step counts cannot overflow an
    // integer.
    auto points = Fill::RoomFor((width.steps + 1.0) * (height.steps + 1.0));
    // Both ends count, so n steps give n + 1 points. In chess order even rows take columns 0, 2, 4
    // and odd rows 1, 3, 5.
    for (int row = 0; row <= height.steps; ++row)
        for (int column = isChess ? row % 2 : 0; column <= width.steps; column += isChess ? 2 : 1)
            points.emplace_back(width.At(column), height.At(row), 0);
    return points;
}

} // namespace QorCommon::CustomTypes::Figures
