/*
 * Evaluates a sine wave over a stretch of x centred on the origin, with EvaluateY as the one
 * source of height for points on the curve and for the test near it.
 */
#include "level-content/figures/SinFigure.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

// The lower limit on the length keeps EvaluateY from dividing by zero.
SinFigure::SinFigure(float length, float frequency, float amplitude, float localOffset)
    : length(std::max(length, 0.0001f)), frequency(frequency), amplitude(amplitude),
      localOffset(localOffset) {
    Measure(256);
}

bool SinFigure::Contains(Vec3 point) const {
    // The gap is measured straight up or down, not to the nearest point of the wave. The fixed
    // minimum leaves a band even around a flat wave.
    return std::abs(point.x) <= length / 2 &&
           std::abs(point.y - EvaluateY(point.x)) <= std::max(0.02f * std::abs(amplitude), 0.001f);
}

Vec3 SinFigure::Evaluate(double factor) const {
    const float x = length * (Clamp01(float(factor)) - 0.5f);
    return {x, EvaluateY(x), 0};
}

Bounds SinFigure::GetBounds() const { return {Vec3(0), {length / 2, std::abs(amplitude), 0}}; }

// The offset is a length along x, so it is scaled too and the phase stays the same.
void SinFigure::Multiply(float multiplier) {
    *this = SinFigure(length * multiplier, frequency, amplitude * multiplier, localOffset * multiplier);
}

float SinFigure::EvaluateY(float x) const {
    return amplitude * std::sin(2 * Pi * frequency * (localOffset + x + length / 2) / length);
}

} // namespace QorCommon::CustomTypes::Figures
