/*
 * Turns a spline into a strip of constant width, shortened at both ends by an inside offset.
 * Points are described by a share of the spline and a sideways offset, and GetPosition turns such
 * a pair into a place. The outline, the random pick and the fill all go through it, and they keep
 * to the shares from normalizedOffset to one minus it.
 */
#include "level-content/figures/SplineWidthFigure.h"

#include "level-content/figures/Fill.h"

namespace Game::Figures {

namespace Fill = QorCommon::CustomTypes::Figures::Fill;

// The offset is read from `spline`, as `path` has been moved from by then, so the `spline` member
// must be declared before normalizedOffset. An offset of 2 on a length of 10 gives 0.2, which
// leaves the strip from 0.2 to 0.8; at the limit of 0.5 the two ends meet.
SplineWidthFigure::SplineWidthFigure(Spline path, bool isClosedFigure, float width, float insideOffset)
    : spline(std::move(path)), isClosedFigure(isClosedFigure), width(width), insideOffset(insideOffset),
      normalizedOffset(spline.Length() > 0 ? std::clamp(insideOffset / spline.Length(), 0.0f, 0.5f) : 0) {}

// Runs across the start from the negative to the positive side, along the positive side, back
// across the end and home along the negative side. What rounding leaves over falls to the last
// line, the starting corner.
Vec3 SplineWidthFigure::Evaluate(double factor) const {
    const float length = EffectiveLength(), half = width / 2, end = 1 - normalizedOffset;
    float way = Clamp01(float(factor)) * Perimeter();
    if (way < width) return GetPosition(normalizedOffset, way - half);
    way -= width;
    if (way < length) return GetPosition(normalizedOffset + way / spline.Length(), half);
    way -= length;
    if (way < width) return GetPosition(end, half - way);
    way -= width;
    if (way < length) return GetPosition(end - way / spline.Length(), -half);
    return GetPosition(normalizedOffset, -half);
}

Bounds SplineWidthFigure::GetBounds() const {
    constexpr int Samples = 10;
    // Starts from a point on the path so that the origin is not drawn into the box. Knots and
    // samples only approximate the curve, and half the width is then added on each axis.
    Bounds bounds{spline.Evaluate(0), Vec3(0)};
    for (const SplineKnot& knot : spline.Knots()) bounds.Include(knot.position);
    for (int i = 0; i < Samples; ++i) bounds.Include(spline.Evaluate(float(i) / (Samples - 1)));
    bounds.extents += width / 2;
    return bounds;
}

float SplineWidthFigure::GetUniformFactor(int currentNumber, int count) const {
    if (count <= 0 || spline.Length() <= 0) return 0;
    // Numbers start at 1 and the far end is left out: with a count of 4 they lie at 0, 1/4, 1/2
    // and 3/4 of the shortened length.
    const float way = float(currentNumber - 1) / float(count) * EffectiveLength();
    return std::min(normalizedOffset + way / spline.Length(), 1.0f);
}

Vec3 SplineWidthFigure::GetRandomPositionInside() const {
    const float percent = Random::Shared().Float(normalizedOffset, 1 - normalizedOffset);
    const float offset = Random::Shared().Float(-width / 2, width / 2);
    return GetPosition(percent, offset);
}

std::vector<Vec3> SplineWidthFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    const float distance = minimumDistance.x;
    // Only x of the distance is used, both along and across. Rows are stretched to reach both
    // ends, while columns keep the exact distance from the negative side.
    const int rows = Fill::CountSteps(EffectiveLength(), distance),
              columns = Fill::CountSteps(width, distance);
    auto points = Fill::RoomFor((rows + 1.0) * (columns + 1.0));
    for (int row = 0; row <= rows; ++row) {
        const float share = rows > 0 ? float(row) / float(rows) : 0;
        for (int column = 0; column <= columns; ++column)
            points.push_back(GetPosition(Lerp(normalizedOffset, 1 - normalizedOffset, share),
                                         float(column) * distance - width / 2));
    }
    return points;
}

Vec3 SplineWidthFigure::GetPosition(float percent, float offset) const {
    const float t = Clamp01(percent);
    return spline.Evaluate(t) + offset * spline.EvaluateRight(t);
}

} // namespace Game::Figures
