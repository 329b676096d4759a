/*
 * Measures the outline by adding up the speed of a point that runs round it, and inverts that
 * measure by Newton's method, with the closed formula for the perimeter supplying the first guess.
 */
#include "level-content/figures/EllipseMath.h"

#include "engine/math/Math.h"

#include <algorithm>
#include <cmath>

namespace QorCommon::CustomTypes::EllipseMath {

namespace {

constexpr float FullTurn = 2 * Engine::Pi;

float Speed(float a, float b, float t) { return std::hypot(a * std::sin(t), b * std::cos(t)); }

} // namespace

// An approximation that is exact for a circle: a = b = r gives 6r - 4r = 2r, times pi.
float PerimeterRamanujan(float a, float b) {
    return Engine::Pi * (3 * (a + b) - std::sqrt((3 * a + b) * (a + 3 * b)));
}

float ArcLength(float a, float b, float angleRad) {
    if (!(angleRad > 0)) return 0;
    const float angle = std::min(angleRad, FullTurn);
    // Simpson's rule over an even number of steps.
    int steps = std::max(int(std::ceil(angle / (FullTurn / 128))), 4);
    // Simpson's weights 1, 4, 2, …, 4, 1 need an even number, so 33 steps become 34.
    steps += steps % 2;
    const float step = angle / float(steps);
    float sum = Speed(a, b, 0) + Speed(a, b, angle);
    for (int i = 1; i < steps; ++i) sum += (i % 2 == 1 ? 4.0f : 2.0f) * Speed(a, b, float(i) * step);
    return step * sum / 3;
}

float AngleFromArc(float a, float b, float s, int iterations, float perimeter) {
    if (perimeter <= 0) perimeter = PerimeterRamanujan(a, b);
    if (perimeter <= 0) return 0;
    const float target = s < 0 ? perimeter + s : s;
    // Starts as if length grew evenly with the angle, which is already right for a circle.
    float angle = target / perimeter * FullTurn;
    for (int i = 0; i < iterations; ++i) { // Newton's method
        const float speed = Speed(a, b, angle);
        // On an ellipse flattened to a line the speed falls to 0 at the tips, and dividing by it
        // would throw the angle far off.
        if (speed <= 1e-5f) break;
        angle -= (ArcLength(a, b, angle) - target) / speed;
    }
    return std::clamp(angle, 0.0f, FullTurn);
}

} // namespace QorCommon::CustomTypes::EllipseMath
