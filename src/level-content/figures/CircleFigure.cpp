/*
 * Places points on and in a disc around the origin. A whole fill is made of rings around the
 * centre, plain or chess, both by FillRings. A single numbered point comes from a square lattice
 * instead, so it need not match any point of the whole fill.
 */
#include "level-content/figures/CircleFigure.h"

#include "level-content/figures/Fill.h"
#include "level-content/figures/Utilities.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

// The factor is a share of the full turn: 0.25 gives a quarter turn, the point on the +y axis.
Vec3 CircleFigure::Evaluate(double factor) const {
    return {Fill::OnCircle(float(2 * Pi * factor), radius), 0};
}

Vec3 CircleFigure::GetRandomPositionInside() const { return {Random::Shared().InsideDisc() * radius, 0}; }

Vec3 CircleFigure::GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const {
    return Utilities::GetRandomPositionInsideWithAngle2D(point, Vec2(radius), maxOffsetDeg);
}

Vec3 CircleFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                                         int count) const {
    if (count <= 0) return Vec3(0);
    // The length of the whole vector is the step, so (3, 4, 0) gives 5. Without a distance, each
    // of the count points gets an equal share of the area, and the step is the side of a square
    // that large.
    float step = glm::length(minimumDistance);
    if (step <= 0) step = std::sqrt(Square() / float(count));
    const int reach = Fill::CountSteps(radius, step) + 1;
    auto points = Fill::RoomFor(4.0 * reach * reach);
    for (int row = -reach; row <= reach; ++row)
        for (int column = -reach; column <= reach; ++column)
            if (const Vec3 point = step * Vec3(column, row, 0); Contains(point)) points.push_back(point);
    if (points.empty()) return Vec3(0);
    const float number = float(std::clamp(currentNumber, 0, count - 1));
    // Spreads the numbers over the whole lattice: with 12 points and a count of 4, numbers 0 to 3
    // take points 0, 3, 6 and 9. With more numbers than points, neighbours share one.
    const auto index = std::size_t(float(points.size()) / float(count) * number);
    return points[std::min(index, points.size() - 1)];
}

std::vector<Vec3> CircleFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    return FillRings(minimumDistance.x, false);
}

std::optional<std::vector<Vec3>>
CircleFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    return FillRings(minimumDistance.x, true);
}

std::vector<Vec3> CircleFigure::FillRings(float distance, bool isChess) const {
    // When no step fits, this is 0: the loop is skipped, the division by rings is never made and
    // the centre is the only point.
    const int rings = Fill::CountSteps(radius, distance);
    auto points = Fill::RoomFor(Pi * (rings + 1.0) * (rings + 1.0));
    points.push_back(Vec3(0));
    for (int ring = 1; ring <= rings; ++ring) {
        const float ringRadius = radius / float(rings) * float(ring);
        const int count =
            std::max(Fill::CountSteps(2 * Pi * ringRadius, isChess ? 2 * distance : distance), 1);
        // Chess rings have double spacing, and each odd ring is turned by half a step, so its
        // points don't line up with the start of the even rings.
        const float step = 2 * Pi / float(count), start = isChess && ring % 2 == 1 ? step / 2 : 0;
        for (int i = 0; i < count; ++i)
            points.emplace_back(Fill::OnCircle(start + step * float(i), ringRadius), 0);
    }
    return points;
}

} // namespace QorCommon::CustomTypes::Figures
