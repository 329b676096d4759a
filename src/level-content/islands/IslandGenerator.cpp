/*
 * Answers questions about a placed island: its config, its corners and whether a world point lies
 * on it. Corners are kept in the island's own space, so world points go through ToLocal before the
 * polygon tests, and GetWorldBounds takes the corners the opposite way. These tests use the sharp
 * corners; RoundCorners makes the curved shore from the same points.
 */
#include "level-content/islands/IslandGenerator.h"

#include "engine/scene/RecordFile.h"
#include "level-content/islands/OutlineMath.h"
#include "level-content/islands/RoundedSpline.h"

#include <algorithm>

namespace Engine {

// The specialization has to be declared before GetConfig uses Asset with this type, or the general
// template would be instantiated first.
template <> struct ContentLoader<Game::IslandGeneratorConfig> {
    static std::shared_ptr<Game::IslandGeneratorConfig> Load(const std::string& name) {
        return LoadRecord<Game::IslandGeneratorConfig>("island config", name);
    }
};

} // namespace Engine

namespace Game {

namespace {

// Even-odd test in x and z; the height of the point plays no part. An empty polygon contains
// nothing.
bool IsInsidePolygon(Vec3 point, const std::vector<Vec3>& polygon) {
    const auto fromAbove = [](Vec3 corner) { return Vec2(corner.x, corner.z); };
    bool isInside = false;
    for (std::size_t i = 0; i < polygon.size(); ++i)
        isInside ^= IslandMesher::Utilities::IsInTheWay(
            fromAbove(point), fromAbove(polygon[i ? i - 1 : polygon.size() - 1]), fromAbove(polygon[i]));
    return isInside;
}

} // namespace

const IslandGeneratorConfig& IslandGenerator::GetConfig() const {
    // Static, so that the returned reference stays valid after the call.
    static const IslandGeneratorConfig defaults;
    const IslandGeneratorConfig* found =
        config.empty() ? nullptr : Asset<IslandGeneratorConfig>("islands/" + config).Get();
    return found ? *found : defaults;
}

std::vector<Vec3> IslandGenerator::GetPoints() const { return isRect ? GetRectPoints() : pointOffsets; }

std::vector<Vec3> IslandGenerator::GetRectPoints() const {
    const Vec2 half = size * 0.5f;
    // Runs from +x to +z, the same way round as outlines made from a grid. A size of (4, 2) starts
    // at (-2, 0, -1) and goes on to (2, 0, -1).
    return {{-half.x, 0, -half.y}, {half.x, 0, -half.y}, {half.x, 0, half.y}, {-half.x, 0, half.y}};
}

std::vector<std::vector<Vec3>> IslandGenerator::GetCutoutPoints() const {
    std::vector<std::vector<Vec3>> holes;
    for (const IslandCutout& cutout : cutouts)
        if (cutout.points.size() >= 3) holes.push_back(cutout.points);
    return holes;
}

Spline IslandGenerator::RoundCorners(const std::vector<Vec3>& corners) const {
    return IslandMesher::CreateRoundedSpline(corners, cornerSmooth, cornerRadius, tangentScale);
}

// Undoes the placement in reverse order: first the position, then the rotation.
Vec3 IslandGenerator::ToLocal(Vec3 worldPoint) const {
    return glm::inverse(FromEuler(rotation)) * (worldPoint - position);
}

bool IslandGenerator::IsOverCutout(Vec3 worldPoint) const {
    const Vec3 point = ToLocal(worldPoint);
    return std::any_of(cutouts.begin(), cutouts.end(), [&](const IslandCutout& cutout) {
        return cutout.points.size() >= 3 && IsInsidePolygon(point, cutout.points);
    });
}

bool IslandGenerator::ContainsWorldPoint(Vec3 worldPoint) const {
    // IsOverCutout converts the point itself, so it must be given the world point, not the local
    // one.
    return IsInsidePolygon(ToLocal(worldPoint), GetPoints()) && !IsOverCutout(worldPoint);
}

Bounds IslandGenerator::GetWorldBounds() const {
    std::vector<Vec3> corners = GetPoints();
    for (Vec3& corner : corners) corner = position + FromEuler(rotation) * corner;
    // Starts at a real corner, since a box begun at zero would stretch to the world's origin.
    // Without corners it is just the position.
    Bounds bounds{corners.empty() ? position : corners.front()};
    for (const Vec3 corner : corners) bounds.Include(corner);
    return bounds;
}

} // namespace Game
