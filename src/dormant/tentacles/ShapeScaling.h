#pragma once

#include "dormant/tentacles/SplineAnimation.h"

namespace Game::HandTentacles::Utilities {

using Animations::SplinePositions;

/// How far the ends of a shape lie apart on the ground.
inline float HorizontalSpan(Vec3 from, Vec3 to) { return glm::length(Vec2(to.x - from.x, to.z - from.z)); }

/// Lays a shape between two places. The steps from knot to knot grow by the coefficient, each axis as far as
/// its weight says, and each is bent by the offset.
void ScalePositionsBy(const SplinePositions& positions, SplinePositions& writeTo, Vec3 start, Vec3 end,
                      Vec3 scaleCoefficientsWeight, float scaleCoefficient, Vec3 pointsOffset = Vec3(0));

/// The same, scaled so that the shape is as long on the ground as the way from start to end.
void CorrectPositionsByOffset(const SplinePositions& positions, SplinePositions& writeTo, Vec3 start,
                              Vec3 end, Vec3 scaleCoefficientsWeight, Vec3 pointsOffset = Vec3(0));

} // namespace Game::HandTentacles::Utilities
