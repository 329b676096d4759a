/*
 * Works out the outline, bounds and fills of a disc slice that opens to both sides of the +x axis.
 * Evaluate and Travel measure along the outline, edges included, while FillFan sets points on arcs
 * around the centre. Those arcs end exactly on the straight edges, which is why Contains allows
 * for rounding.
 */
#include "level-content/figures/CircleSectorFigure.h"

#include "level-content/figures/Fill.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

bool CircleSectorFigure::Contains(Vec3 point) const {
    constexpr float Rounding = 1e-5f; // the fill has points on both edges and on the arc: they belong to it
    return glm::length(point) <= radius * (1 + Rounding) &&
           std::abs(std::atan2(point.y, point.x)) <= angleRadians / 2 + Rounding;
}

Vec3 CircleSectorFigure::Evaluate(double factor) const {
    // Half the way round is the middle of the arc: radius 2 and 90 degrees give a perimeter of
    // 7.14 and a way of 3.57, so the angle is 1.57 / 2 - 0.785 = 0.
    const float way = float(Perimeter() * factor), half = angleRadians / 2;
    if (way <= radius) return {Fill::OnCircle(-half, way), 0};
    if (way <= radius + Arc()) return {Fill::OnCircle((way - radius) / radius - half, radius), 0};
    return {Fill::OnCircle(half, Perimeter() - way), 0};
}

Bounds CircleSectorFigure::GetBounds() const {
    Bounds bounds;
    bounds.Include({radius, 0, 0});
    for (const float side : {-1.0f, 1.0f}) {
        bounds.Include({Fill::OnCircle(side * angleRadians / 2, radius), 0});
        // From a half turn on, the arc passes the highest and lowest points of the circle, which
        // then reach further than its ends.
        if (angleDegrees >= 180) bounds.Include({0, side * radius, 0});
    }
    return bounds;
}

double CircleSectorFigure::Travel(double fromFactor, float distance, bool isForward) const {
    return fromFactor + (isForward ? distance : -distance) / double(Perimeter());
}

std::vector<Vec3> CircleSectorFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    return FillFan(minimumDistance.x, false);
}

std::optional<std::vector<Vec3>>
CircleSectorFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    return FillFan(minimumDistance.x, true);
}

std::vector<Vec3> CircleSectorFigure::FillFan(float distance, bool isChess) const {
    // At least one ring, so even a small slice gets points on its arc and not just the centre.
    const int rings = std::max(Fill::CountSteps(radius, distance), 1);
    auto points = Fill::RoomFor((angleRadians / 2 + 1.0) * (rings + 1.0) * (rings + 1.0));
    points.push_back(Vec3(0));
    for (int ring = 1; ring <= rings; ++ring) {
        const float ringRadius = radius / float(rings) * float(ring);
        const int steps = std::max(Fill::CountSteps(ringRadius * angleRadians, distance), 1);
        // Chess takes every second point, from 0 on even rings and from 1 on odd ones: of 4 steps,
        // 0, 2, 4 or 1, 3. With at least one step, an odd ring always has its point 1.
        for (int i = isChess ? ring % 2 : 0; i <= steps; i += isChess ? 2 : 1) {
            const float angle = angleRadians * float(i) / float(steps) - angleRadians / 2;
            points.emplace_back(Fill::OnCircle(angle, ringRadius), 0);
        }
    }
    return points;
}

} // namespace QorCommon::CustomTypes::Figures
