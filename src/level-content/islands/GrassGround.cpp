/*
 * Samples the rounded outlines of each island into rings of world points, once in the constructor,
 * and then answers by polygon tests whether grass can stand at a point. Contains puts the point to
 * the outer ring of an island and to the rings of its holes through FindSide. Heights are dropped
 * on both sides, so the test works as seen from above.
 */
#include "level-content/islands/GrassGround.h"

#include "level-content/islands/OutlineMath.h"

#include <algorithm>

namespace Game {

using namespace IslandMesher::Utilities;

namespace {

enum class Side { Inside, Outside, AtTheShore };

// Each edge that IsInTheWay reports flips the answer, beginning with the edge that closes the ring
// from its last point to its first. Lying nearer than RimWidth to an edge overrides both sides. A
// ring without points gives Outside.
Side FindSide(Vec2 point, const std::vector<Vec2>& shore) {
    bool isInside = false;
    for (std::size_t i = 0; i < shore.size(); ++i) {
        const Vec2 a = shore[i ? i - 1 : shore.size() - 1], b = shore[i];
        if (SquareDistanceToEdge(point, a, b) < GrassGround::RimWidth * GrassGround::RimWidth)
            return Side::AtTheShore;
        isInside ^= IsInTheWay(point, a, b);
    }
    return isInside ? Side::Inside : Side::Outside;
}

} // namespace

GrassGround::GrassGround(const LevelEnvironment& environment) {
    for (const IslandGenerator& island : environment.generators) {
        Land land{MakeShore(island, island.GetPoints()), {}};
        for (const auto& hole : island.GetCutoutPoints()) land.holes.push_back(MakeShore(island, hole));
        lands.push_back(std::move(land));
    }
}

GrassGround::Shore GrassGround::MakeShore(const IslandGenerator& island, const std::vector<Vec3>& corners) {
    const Spline spline = island.RoundCorners(corners);
    const Mat4 place = Compose(island.position, FromEuler(island.rotation), Vec3(1));
    constexpr int PointsCount = 120;
    Shore shore;
    for (int i = 0; i < PointsCount && !spline.Knots().empty(); ++i) {
        const Vec3 point = TransformPoint(place, spline.Evaluate(float(i) / PointsCount));
        shore.emplace_back(point.x, point.z);
    }
    return shore;
}

bool GrassGround::Contains(Vec3 worldPoint) const {
    const Vec2 point(worldPoint.x, worldPoint.z);
    return lands.empty() || std::any_of(lands.begin(), lands.end(), [&](const Land& land) {
               // A hole must answer Outside, so the strip on the land around it stays bare as
               // well.
               return FindSide(point, land.outline) == Side::Inside &&
                      std::all_of(land.holes.begin(), land.holes.end(),
                                  [&](const Shore& hole) { return FindSide(point, hole) == Side::Outside; });
           });
}

} // namespace Game
