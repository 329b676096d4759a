/*
 * Replaces each corner of a polygon by two knots, one on either edge, with handles that bend the
 * way between them.
 */
#include "level-content/islands/RoundedSpline.h"

namespace IslandMesher {

using namespace Engine;

Spline CreateRoundedSpline(const std::vector<Vec3>& points, float cornerSmooth, float cornerRadius,
                           float tangentScale) {
    if (points.size() < 3) return {};
    constexpr float ArcHandle = 0.552f; // of a quarter circle with radius 1
    const float handle = ArcHandle * std::max(tangentScale, 0.0f);
    const float radius = Clamp01(cornerSmooth) * std::max(cornerRadius, 0.0f);
    QorCommon::SplineData data{.isClosed = true};
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Vec3 corner = points[i];
        const Vec3 in = corner - points[(i + points.size() - 1) % points.size()];
        const Vec3 out = points[(i + 1) % points.size()] - corner;
        const float lengthIn = glm::length(in), lengthOut = glm::length(out);
        // A corner that coincides with a neighbour has no direction to cut along, so it stays one
        // sharp knot and nothing is divided by 0.
        if (lengthIn < 0.0001f || lengthOut < 0.0001f) {
            data.knots.push_back({.position = corner});
            continue;
        }
        // Leaves at least a tenth of each edge straight: a radius of 1.2 on an edge of 2 is cut to
        // 0.9.
        const float cut = std::min({radius, 0.45f * lengthIn, 0.45f * lengthOut});
        const Vec3 before = in / lengthIn * cut, after = out / lengthOut * cut;
        data.knots.push_back({.position = corner - before, .tangentOut = handle * before});
        // Both handles point towards the corner that was cut away.
        data.knots.push_back({.position = corner + after, .tangentIn = -handle * after});
    }
    return Spline(std::move(data));
}

} // namespace IslandMesher
