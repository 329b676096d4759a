/*
 * Treats the ellipse as a unit circle stretched by the two radii. Evaluate goes round it by angle,
 * and the constructor hands that function to a table of lengths. Travel and GetUniformFactor then
 * go from factor to length and back through the table, so it has to match the radii at all times.
 */
#include "level-content/figures/EllipseFigure.h"

#include "level-content/figures/EllipseMath.h"
#include "level-content/figures/Fill.h"
#include "level-content/figures/Utilities.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

// The table's function calls Evaluate, which reads both radii, so they must stay declared ahead of
// the table.
EllipseFigure::EllipseFigure(float radiusX, float radiusY)
    : radiusX(radiusX), radiusY(radiusY),
      arcLengths(512, [this](double factor) { return Evaluate(factor); }) {
    arcLengths.ScaleTo(EllipseMath::PerimeterRamanujan(radiusX, radiusY));
}

bool EllipseFigure::Contains(Vec3 point) const {
    const float x = point.x / radiusX, y = point.y / radiusY;
    return x * x + y * y <= 1;
}

Vec3 EllipseFigure::Evaluate(double factor) const {
    const Vec2 onCircle = Fill::OnCircle(float(2 * Pi * factor), 1);
    return {radiusX * onCircle.x, radiusY * onCircle.y, 0};
}

double EllipseFigure::Travel(double fromFactor, float distance, bool isForward) const {
    const float from = arcLengths.GetDistanceByFactor(fromFactor);
    return arcLengths.GetFactorByDistance(isForward ? from + distance : from - distance);
}

float EllipseFigure::GetUniformFactor(int currentNumber, int count) const {
    return float(
        arcLengths.GetFactorByDistance(Perimeter() * Figure::GetUniformFactor(currentNumber, count)));
}

Vec3 EllipseFigure::GetRandomPositionInside() const {
    const Vec2 direction = Fill::OnCircle(Random::Shared().Float(0, 2 * Pi), 1);
    const float share = Random::Shared().Float();
    // The distance from the centre to the outline in this direction: with radii 1.5 and 3,
    // direction (1, 0) gives 4.5 / 3 = 1.5. The share scales it without a square root, which
    // crowds the points near the centre.
    const float edge = radiusX * radiusY / std::hypot(direction.y * radiusX, direction.x * radiusY);
    return {share * edge * direction, 0};
}

Vec3 EllipseFigure::GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const {
    return Utilities::GetRandomPositionInsideWithAngle2D(point, {radiusX, radiusY}, maxOffsetDeg);
}

Vec3 EllipseFigure::GetUniformlyDistributedPositionInside(Vec3, int currentNumber, int count) const {
    if (count <= 0) return Vec3(0);
    const float number = float(currentNumber % count);
    // The root gives each seed an equal share of the area: of 4 seeds, number 0 lies at
    // sqrt(0.125), about 0.35, and number 3 at about 0.94, short of the outline.
    const Vec2 seed = Fill::OnCircle(number * Fill::GoldenAngle, std::sqrt((number + 0.5f) / float(count)));
    return {radiusX * seed.x, radiusY * seed.y, 0};
}

std::vector<Vec3> EllipseFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    // At least one step, since the row's height is divided by this number. The room is reckoned as
    // if each row were as long as the widest, so too dense a fill throws before any point is made.
    const int rows = std::max(Fill::CountSteps(2 * radiusY, minimumDistance.y), 1);
    auto points = Fill::RoomFor((rows + 1.0) * (Fill::CountSteps(2 * radiusX, minimumDistance.x) + 1.0));
    for (int row = 0; row <= rows; ++row) {
        const float height = 1 - 2 * float(row) / float(rows); // from the top, 1, to the bottom, -1
        const Fill::Side line(2 * radiusX * std::sqrt(1 - height * height), minimumDistance.x);
        for (int i = 0; i <= line.steps; ++i) points.emplace_back(line.At(i), radiusY * height, 0);
    }
    return points;
}

// Builds a whole new figure, because changing the radii alone would leave the table with the old
// lengths.
void EllipseFigure::Multiply(float multiplier) {
    *this = EllipseFigure(radiusX * multiplier, radiusY * multiplier);
}

} // namespace QorCommon::CustomTypes::Figures
