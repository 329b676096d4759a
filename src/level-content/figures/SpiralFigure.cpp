/*
 * Traces a flat spiral whose angle and radius grow together. The constructor samples the curve
 * once, and Contains and GetBounds then work from the stored points, not from the exact curve.
 */
#include "level-content/figures/SpiralFigure.h"

#include "level-content/figures/Fill.h"

namespace QorCommon::CustomTypes::Figures {

namespace {

constexpr int Segments = 512;

float DistanceToSegmentSqr(Vec3 point, Vec3 a, Vec3 b) {
    const Vec3 ab = b - a, way = point - a;
    const float lengthSqr = glm::dot(ab, ab);
    // The nearest place is held within the segment; one with no length counts as its start point.
    const Vec3 away = way - (lengthSqr > 0 ? Clamp01(glm::dot(way, ab) / lengthSqr) : 0) * ab;
    return glm::dot(away, away);
}

} // namespace

SpiralFigure::SpiralFigure(float turns, float radius, bool clockwise)
    : turns(std::max(turns, 0.001f)), radius(std::max(radius, 0.0001f)), clockwise(clockwise) {
    Measure(Segments);
    // Both ends are included, which makes one point more than there are segments.
    for (int i = 0; i <= Segments; ++i) {
        sampledPoints.push_back(Evaluate(double(i) / Segments));
        bounds.Include(sampledPoints.back());
    }
}

bool SpiralFigure::Contains(Vec3 point) const {
    // The curve counts as a band whose half-width is 2% of the radius, with a minimum for tiny
    // spirals.
    const float tolerance = std::max(0.02f * radius, 0.001f);
    for (std::size_t i = 1; i < sampledPoints.size(); ++i)
        if (DistanceToSegmentSqr(point, sampledPoints[i - 1], sampledPoints[i]) <= tolerance * tolerance)
            return true;
    return false;
}

Vec3 SpiralFigure::Evaluate(double factor) const {
    // With 3 turns and a radius of 2, factor 0.5 lies 1.5 turns in, at radius 1.
    const float share = Clamp01(float(factor)), angle = share * 2 * Pi * turns;
    return {Fill::OnCircle(clockwise ? -angle : angle, radius * share), 0};
}

} // namespace QorCommon::CustomTypes::Figures
