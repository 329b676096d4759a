/*
 * Turns an island into rings of points seen from above and measures signed distances to them. The
 * constructor puts the outer shore first and the holes after it; DistanceToShore and GetBounds
 * depend on that order. GetWayToLand flips the sign to search several islands from the water.
 */
#include "level-content/islands/Land.h"

#include "level-content/islands/OutlineMath.h"

#include <cmath>
#include <limits>

namespace Game {

using namespace IslandMesher::Utilities;

Land::Land(const IslandGenerator& island) {
    std::vector<std::vector<Vec3>> outlines = island.GetCutoutPoints();
    outlines.insert(outlines.begin(), island.GetPoints());
    const Mat4 place = Compose(island.position, FromEuler(island.rotation), Vec3(1));
    for (const auto& corners : outlines) {
        const Spline spline = island.RoundCorners(corners);
        constexpr int PointsCount = 120;
        // Added even if the spline has no knots, so that a hole can't move up into the place of
        // the outer shore.
        Shore& shore = shores.emplace_back();
        for (int i = 0; i < PointsCount && !spline.Knots().empty(); ++i) {
            const Vec3 point = TransformPoint(place, spline.Evaluate(float(i) / PointsCount));
            shore.emplace_back(point.x, point.z);
        }
    }
}

float Land::DistanceToShore(Vec2 point) const {
    float nearest = std::numeric_limits<float>::max();
    bool isLand = true;
    for (const Shore& shore : shores) {
        bool isInside = false;
        for (std::size_t i = 0; i < shore.size(); ++i) {
            const Vec2 a = shore[i ? i - 1 : shore.size() - 1], b = shore[i];
            nearest = std::min(nearest, SquareDistanceToEdge(point, a, b));
            isInside ^= IsInTheWay(point, a, b);
        }
        // Land is inside the first ring and outside the others. A point in a hole, 1 from its
        // edge, fails this and gets -1. An outer ring without points leaves no land.
        isLand &= isInside == (&shore == &shores.front());
    }
    // The distances are compared as squares, so one root at the end is enough.
    return isLand ? std::sqrt(nearest) : -std::sqrt(nearest);
}

Rect Land::GetBounds() const {
    const Shore& outer = shores.front();
    if (outer.empty()) return {};
    Rect bounds{outer.front(), outer.front()};
    for (const Vec2 point : outer) bounds = {glm::min(bounds.min, point), glm::max(bounds.max, point)};
    return bounds;
}

float GetWayToLand(const std::vector<Land>& lands, Vec2 point) {
    float way = std::numeric_limits<float>::max();
    // On land the negated distance is below 0 and wins over other islands. Without lands the
    // result stays at the largest float.
    for (const Land& land : lands) way = std::min(way, -land.DistanceToShore(point));
    return way;
}

} // namespace Game
