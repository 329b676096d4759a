#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <vector>

/// Curves that start at their first control point, end at the last and lean towards those between.
namespace QorCommon::BezierCurveHelper {

/// Beyond 1 it stays at the end; below 0 the curve goes on backwards. The zero vector without points.
Vec3 GetBezierPositionForTime(float time, std::vector<Vec3> bezierPoints);
/// Points at every `stepTime`, at least 0.03, up to the end, which may come twice.
std::vector<Vec3> GetPositionsByBezierPoints(const std::vector<Vec3>& bezierPoints, float stepTime);
/// Rounds the corner at `center`: a curve from shortly before it to where the rounding of the next corner
/// begins. Nothing without a positive step.
std::vector<Vec3> RoundLine(Vec3 center, Vec3 next, Vec3 previous, float roundDistance, float roundStep);

} // namespace QorCommon::BezierCurveHelper
