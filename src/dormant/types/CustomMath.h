#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <cmath>

/// Headings about the vertical axis, in degrees: 0 along +z, 90 along +x.
namespace QorCommon::CustomMath {

inline float YAngle(Vec3 direction) { return std::atan2(direction.x, direction.z) * RadiansToDegrees; }
inline float YAngleBetweenPoints(Vec3 begin, Vec3 end) { return YAngle(end - begin); }

} // namespace QorCommon::CustomMath
