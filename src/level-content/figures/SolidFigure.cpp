/*
 * Supplies what solids share: a random pick within a cone, and an outline walk for those with a
 * rectangular base. The walk and Travel both measure by TraversalLength, so a factor means the
 * same in each.
 */
#include "level-content/figures/SolidFigure.h"

#include "level-content/figures/SquareFigure.h"

namespace QorCommon::CustomTypes::Figures::_3D {

Vec3 SolidFigure::GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const {
    for (int i = 0; i < 32; ++i) {
        const Vec3 found = GetRandomPositionInside();
        // A zero point has no direction to compare with, so the first pick is taken.
        if (AlmostEqual(point, Vec3(0)) || AngleBetween(point, found) <= maxOffsetDeg) return found;
    }
    return point;
}

Vec3 EdgedSolidFigure::Evaluate(double factor) const {
    float way = float(TraversalLength() * factor);
    if (way < Perimeter()) {
        // The base is walked as a flat rectangle, whose y becomes z here.
        const Vec3 flat = SquareFigure(GetSize().x, GetSize().z).Evaluate(way / Perimeter());
        return {flat.x, BaseHeight(), flat.y};
    }
    way -= Perimeter();
    // The signs mirror the first corner, at -x and -z, into the other three; the base height is
    // kept.
    for (const Vec3 side : {Vec3(1, 1, 1), Vec3(-1, 1, 1), Vec3(-1, 1, -1), Vec3(1, 1, -1)}) {
        const Vec3 corner = FirstCorner() * side;
        if (way < EdgeLength()) return glm::mix(corner, TopOf(corner), Clamp01(way / EdgeLength()));
        way -= EdgeLength();
    }
    return TopOf(FirstCorner());
}

double EdgedSolidFigure::Travel(double fromFactor, float distance, bool isForward) const {
    // Held at the ends, so travel does not wrap round.
    return std::clamp(fromFactor + (isForward ? distance : -distance) / double(TraversalLength()), 0.0, 1.0);
}

} // namespace QorCommon::CustomTypes::Figures::_3D
