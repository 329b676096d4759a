/*
 * Computes easing curves from ten accelerating shapes. `Evaluate` splits the enum's number into a
 * family and a direction, then mirrors or halves the shape from `SpeedUp`, so the order of the
 * enumerators must stay in groups of three.
 */
#include "engine/math/Ease.h"

#include "engine/math/Math.h"

#include <cmath>

namespace Engine {

namespace {

// Each family is given by the curve that speeds up; the others are made from it.
float SpeedUp(int family, float t) {
    switch (family) {
    case 0: return 1 - std::cos(t * Pi / 2);
    case 1: return t * t;
    case 2: return t * t * t;
    case 3: return t * t * t * t;
    case 4: return t * t * t * t * t;
    // The power alone would start at 2^-10 instead of 0.
    case 5: return t <= 0 ? 0 : std::pow(2.0f, 10 * (t - 1));
    case 6: return 1 - std::sqrt(std::fmax(0.0f, 1 - t * t));
    case 7: // elastic
        if (t <= 0 || t >= 1) return t;
        return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1 - 0.075f) * 2 * Pi / 0.3f);
    case 8: // back
        return t * t * (2.70158f * t - 1.70158f);
    default: { // bounce, seen from its end
        // Each arc is moved to its middle and lifted so that it meets its neighbours at 1. For t =
        // 0.5 the second arc gives 0.765625, so the result is 0.234375.
        float u = 1 - t, floor = 0;
        if (u >= 2.5f / 2.75f)
            u -= 2.625f / 2.75f, floor = 0.984375f;
        else if (u >= 2 / 2.75f)
            u -= 2.25f / 2.75f, floor = 0.9375f;
        else if (u >= 1 / 2.75f)
            u -= 1.5f / 2.75f, floor = 0.75f;
        return 1 - (7.5625f * u * u + floor);
    }
    }
}

} // namespace

float Evaluate(Ease ease, float t) {
    const int index = int(ease) - int(Ease::InSine);
    // Unset, Linear and Curve end up here and run evenly.
    if (index < 0 || index >= 30) return t;
    const int family = index / 3;
    // OutCubic is 9, so its index is 7: family 2, mirrored. At 0.5 it gives 1 - 0.125 = 0.875.
    switch (index % 3) {
    case 0: return SpeedUp(family, t);
    case 1: return 1 - SpeedUp(family, 1 - t);
    default: return t < 0.5f ? SpeedUp(family, 2 * t) / 2 : 1 - SpeedUp(family, 2 - 2 * t) / 2;
    }
}

} // namespace Engine
