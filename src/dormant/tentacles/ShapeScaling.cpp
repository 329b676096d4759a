/*
 * Refits a shape to new end points by walking from knot to knot and scaling each step.
 * CorrectPositionsByOffset takes the coefficient from the two ground spans and leaves the walk to
 * ScalePositionsBy.
 */
#include "dormant/tentacles/ShapeScaling.h"

namespace Game::HandTentacles::Utilities {

void ScalePositionsBy(const SplinePositions& positions, SplinePositions& writeTo, Vec3 start, Vec3 end,
                      Vec3 scaleCoefficientsWeight, float scaleCoefficient, Vec3 pointsOffset) {
    // Weight 0 keeps an axis at 1, weight 1 gives it the full coefficient: weight 0.5 with
    // coefficient 3 scales by 2.
    const Vec3 scale = Vec3(1) + scaleCoefficientsWeight * (scaleCoefficient - 1);
    writeTo.front() = start;
    // Each knot builds on the one just written, so writeTo must already be as long as positions
    // and be a different vector. The last step takes up whatever is left to reach end.
    for (std::size_t i = 1; i + 1 < positions.size(); ++i)
        writeTo[i] =
            writeTo[i - 1] + (positions[i] - positions[i - 1]) * scale + pointsOffset * scaleCoefficient;
    writeTo.back() = end;
}

void CorrectPositionsByOffset(const SplinePositions& positions, SplinePositions& writeTo, Vec3 start,
                              Vec3 end, Vec3 scaleCoefficientsWeight, Vec3 pointsOffset) {
    const float span = HorizontalSpan(positions.front(), positions.back());
    ScalePositionsBy(positions, writeTo, start, end, scaleCoefficientsWeight,
                     span > 0 ? HorizontalSpan(start, end) / span : 1, pointsOffset);
}

} // namespace Game::HandTentacles::Utilities
