/*
 * Tests, samples and fills the space between two upright cylinders, for both the full cylinder,
 * whose inner radius is 0, and the tube. The plain and the chess fill go through FillRings, which
 * stacks layers of concentric rings. Picking one numbered point differs: the cylinder computes it
 * directly, while the tube takes it from the complete fill. Points on a circle are made in two
 * dimensions and turned by OnRing into x and z at a given height.
 */
#include "level-content/figures/RoundSolidFigure.h"

#include "level-content/figures/Fill.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures::_3D {

namespace {

Vec3 OnRing(float angle, float radius, float height) {
    const Vec2 point = Fill::OnCircle(angle, radius);
    return {point.x, height, point.y};
}

} // namespace

bool RoundSolidFigure::Contains(Vec3 point) const {
    const float level = point.y - BaseHeight(), radiusSqr = point.x * point.x + point.z * point.z;
    return level >= 0 && level <= height && radiusSqr >= innerRadius * innerRadius &&
           radiusSqr <= outerRadius * outerRadius;
}

// The factor is not clamped: 1.25 lands where 0.25 does, a quarter of the way round.
Vec3 RoundSolidFigure::Evaluate(double factor) const {
    return OnRing(float(2 * Pi * factor), outerRadius, BaseHeight());
}

Vec3 RoundSolidFigure::GetRandomPositionInside() const {
    Random& random = Random::Shared();
    const float angle = random.Float(0, 2 * Pi);
    // Drawn as a square because area grows with the square of the radius. Between radii 1 and 3
    // the draw runs from 1 to 9, and its middle, 5, gives a radius of about 2.24 instead of 2.
    const float radiusSqr = random.Float(innerRadius * innerRadius, outerRadius * outerRadius);
    const float level = random.Float(0, height);
    return OnRing(angle, std::sqrt(radiusSqr), BaseHeight() + level);
}

std::vector<Vec3> RoundSolidFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    return FillRings(minimumDistance, false);
}

std::optional<std::vector<Vec3>>
RoundSolidFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    return FillRings(minimumDistance, true);
}

std::vector<Vec3> RoundSolidFigure::FillRings(Vec3 minimumDistance, bool isChess) const {
    const float layerDistance = SpacingOr1(minimumDistance.y), ringDistance = SpacingOr1(minimumDistance.x);
    const int layers = Fill::CountSteps(height, layerDistance);
    const double ringsMost = (outerRadius - innerRadius) / ringDistance + 1.0;
    // The circumference halfway between the two radii stands for the average ring. For chess this
    // is about twice the need, as the points there lie twice as far apart.
    const double ringMean = Pi * (outerRadius + innerRadius) / ringDistance + 1.0;
    auto points = Fill::RoomFor((layers + 1) * ringsMost * ringMean);
    for (int layer = 0; layer <= layers; ++layer) {
        // Layers keep the exact distance, so a gap may remain below the top; the cap keeps
        // rounding from lifting a layer out of the solid.
        const float level = BaseHeight() + std::min(float(layer) * layerDistance, height);
        for (int ring = 0;; ++ring) {
            const float radius = innerRadius + float(ring) * ringDistance;
            // Written as a negation so that a NaN radius ends the loop too; `radius > outerRadius`
            // would never be true for it.
            if (!(radius <= outerRadius)) break;
            // At least one point, so that a ring of radius 0 still marks the axis and the step
            // below has no zero to divide by.
            const int count =
                std::max(Fill::CountSteps(2 * Pi * radius, isChess ? 2 * ringDistance : ringDistance), 1);
            const float step = 2 * Pi / float(count);
            // Every other ring is turned by half a step, and the layer number shifts the pattern
            // so that it alternates upwards as well.
            const float start = isChess && (layer + ring) % 2 == 1 ? step / 2 : 0;
            for (int i = 0; i < count; ++i) points.push_back(OnRing(start + step * float(i), radius, level));
        }
    }
    return points;
}

Vec3 CylinderFigure::GetUniformlyDistributedPositionInside(Vec3, int currentNumber, int count) const {
    if (count <= 0) return Vec3(0);
    // Radius and height both follow from the number: seed 25 of 100 lies at half the radius and a
    // quarter of the height. Seed 0 is the centre of the base.
    const float place = float(currentNumber) / float(count);
    return OnRing(float(currentNumber) * Fill::GoldenAngle, std::sqrt(place) * outerRadius,
                  BaseHeight() + place * height);
}

// The outer radius is raised first, so the upper limit for the inner one stays above 0, as
// std::clamp needs limits in order. An inner radius of 5 in an outer one of 3 becomes 2.9999.
TubeFigure::TubeFigure(float outerRadius, float innerRadius, float height, bool isFromBase)
    : RoundSolidFigure(std::max(outerRadius, 0.0002f),
                       std::clamp(innerRadius, 0.0f, std::max(outerRadius, 0.0002f) - 0.0001f),
                       std::max(height, 0.0001f), isFromBase) {}

Vec3 TubeFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                                       int count) const {
    return Fill::PickFrom(GetUniformlyDistributedPositionInside(minimumDistance), currentNumber, count);
}

} // namespace QorCommon::CustomTypes::Figures::_3D
