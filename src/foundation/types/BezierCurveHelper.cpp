/*
 * Evaluates curves by repeated linear blending and samples them at even steps of time.
 * GetBezierPositionForTime blends in its own copy of the points. The other two call it once for
 * each position, one with the given points, RoundLine with three that it derives from a corner.
 */
#include "foundation/types/BezierCurveHelper.h"

#include "engine/core/Log.h"

#include <algorithm>

namespace QorCommon::BezierCurveHelper {

Vec3 GetBezierPositionForTime(float time, std::vector<Vec3> points) {
    // Without this, size() - 1 below would wrap around to a huge count.
    if (points.empty()) return Vec3(0);
    const float t = std::min(time, 1.0f);
    // Each round replaces the points by those between them, until one is left.
    for (std::size_t left = points.size() - 1; left > 0; --left)
        for (std::size_t i = 0; i < left; ++i) points[i] = points[i] * (1 - t) + points[i + 1] * t;
    return points[0];
}

std::vector<Vec3> GetPositionsByBezierPoints(const std::vector<Vec3>& bezierPoints, float stepTime) {
    constexpr float end = 1.05f; // beyond 1, so that no step misses the end
    const float step = std::max(stepTime, 0.03f);
    std::vector<Vec3> positions;
    for (int i = 0; i * step < end; ++i)
        positions.push_back(GetBezierPositionForTime(i * step, bezierPoints));
    return positions;
}

std::vector<Vec3> RoundLine(Vec3 center, Vec3 next, Vec3 previous, float roundDistance, float roundStep) {
    std::vector<Vec3> positions;
    if (!(roundStep > 0)) {
        Log::Error("A corner can't be rounded in steps of 0");
        return positions;
    }
    // With a distance of 1, a corner at (5, 0, 0) after (0, 0, 0) starts its curve at (4, 0, 0).
    // The end lies as far before next, just where the next corner's curve begins.
    const Vec3 begin = center - Normalized(center - previous) * roundDistance;
    const Vec3 end = next - Normalized(next - center) * roundDistance;
    for (int i = 0; i * roundStep <= 1; ++i)
        positions.push_back(GetBezierPositionForTime(i * roundStep, {begin, center, end}));
    return positions;
}

} // namespace QorCommon::BezierCurveHelper
