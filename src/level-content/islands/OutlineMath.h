#pragma once

#include "engine/math/Math.h"

#include <algorithm>
#include <vector>

/// Outlines as seen from above: x and z.
namespace IslandMesher::Utilities {

/// Whether the edge lies in the way from the point along x. Inside of an outline an odd number of its edges
/// do.
inline bool IsInTheWay(Engine::Vec2 point, Engine::Vec2 a, Engine::Vec2 b) {
    return (point.y < a.y) != (point.y < b.y) && point.x < b.x + (point.y - b.y) * (a.x - b.x) / (a.y - b.y);
}

inline float SquareDistanceToEdge(Engine::Vec2 point, Engine::Vec2 a, Engine::Vec2 b) {
    const Engine::Vec2 edge = b - a, way = point - a;
    const float share = Engine::Clamp01(glm::dot(way, edge) / std::max(glm::dot(edge, edge), 1e-9f));
    const Engine::Vec2 rest = way - edge * share;
    return glm::dot(rest, rest);
}

/// Positive where the outline runs from +x to +z.
inline double ComputeSignedArea(const std::vector<Engine::Vec3>& outline) {
    double area = 0;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Engine::Vec3 a = outline[i], b = outline[(i + 1) % outline.size()];
        area += double(a.x) * b.z - double(a.z) * b.x;
    }
    return area / 2;
}

} // namespace IslandMesher::Utilities
