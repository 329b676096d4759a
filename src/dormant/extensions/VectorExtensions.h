#pragma once

#include "foundation/extensions/FloatExtensions.h"
#include "foundation/types/MinMax.h"

#include <cmath>

namespace QorCommon {

inline bool Approximately(Vec2 a, Vec2 b) { return Approximately(a.x, b.x) && Approximately(a.y, b.y); }

inline bool Approximately(Vec3 a, Vec3 b) {
    return Approximately(a.x, b.x) && Approximately(a.y, b.y) && Approximately(a.z, b.z);
}
/// Any Euler angles.
inline Vec3 RandomAngle() { return MinMaxVector3(Vec3(0), Vec3(360)).RandomValue(); }
/// A positive turn takes +x to +z, against the sense of the engine's rotations.
inline Vec3 RotatePointByYAxis(Vec3 point, float angleInRad) {
    const float cos = std::cos(angleInRad), sin = std::sin(angleInRad);
    return {point.x * cos - point.z * sin, point.y, point.x * sin + point.z * cos};
}

inline bool Equals(const Color& a, const Color& b, bool shouldUseAlpha = true) {
    return Approximately(a.r, b.r) && Approximately(a.g, b.g) && Approximately(a.b, b.b) &&
           (!shouldUseAlpha || Approximately(a.a, b.a));
}

} // namespace QorCommon
