#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

namespace QorCommon::CustomTypes::Figures::Utilities {

/// A random point inside the box of the given size around the origin, reached from a point by a move towards
/// the other half of the box, at most `maxOffsetDeg` off the x axis.
Vec3 GetRandomPositionInsideWithAngle2D(Vec3 point, Vec2 size, float maxOffsetDeg);

} // namespace QorCommon::CustomTypes::Figures::Utilities
