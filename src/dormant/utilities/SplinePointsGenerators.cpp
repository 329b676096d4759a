/*
 * Computes control points for a sine wave and a flat spiral, both in the xz plane. Sizes too small
 * to use are raised to EPSILON first.
 */
#include "dormant/utilities/SplinePointsGenerators.h"

#include <algorithm>
#include <cmath>

namespace QorCommon {

namespace {
constexpr float EPSILON = 0.0001f, TWO_PI = 6.2831855f;
} // namespace

std::vector<SplineControlPoint> SinSpinePointsGenerator::GeneratePoints() const {
    const float safeLength = std::max(length, EPSILON);
    const bool isFlat = std::abs(frequency) < EPSILON;
    // Four segments a wave put points on its peaks and zeros: frequency 1 without a phase shift
    // gives z 0, amplitude, 0, -amplitude, 0. A flat wave needs just its two ends.
    const int segments = isFlat ? 1 : std::max(1, int(std::ceil(4 * std::abs(frequency))));
    std::vector<SplineControlPoint> points;
    for (int i = 0; i <= segments; ++i) {
        const float t = float(i) / float(segments);
        const float angle = (isFlat ? 0 : frequency * TWO_PI * t) + phaseShift;
        points.push_back({{t * safeLength, 0, std::sin(angle) * amplitude}});
    }
    return points;
}

std::vector<SplineControlPoint> SpiralSplinePointsGenerator::GeneratePoints() const {
    const float safeRadius = std::max(radius, EPSILON), wholeAngle = std::max(turns, EPSILON) * TWO_PI;
    // safeRadius is above 0, so the bounds of clamp stay in order.
    const float start = std::clamp(startRadius, 0.0f, safeRadius);
    // Quality 0.5 gives steps of 60 degrees, so 3 turns, or 1080 degrees, make 18 segments and 19
    // points.
    const float step = TWO_PI / 4 - Clamp01(quality) * TWO_PI / 6;
    // A hair less, so that a whole number of steps isn't taken for one more.
    const int segments = std::max(3, int(std::ceil(wholeAngle / step - EPSILON)));
    std::vector<SplineControlPoint> points;
    for (int i = 0; i <= segments; ++i) {
        const float share = float(i) / float(segments), angle = share * wholeAngle * (clockwise ? -1 : 1);
        const float r = start + (safeRadius - start) * share;
        points.push_back({{r * std::cos(angle), 0, r * std::sin(angle)}});
    }
    return points;
}

} // namespace QorCommon
