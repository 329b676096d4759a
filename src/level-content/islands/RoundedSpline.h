#pragma once

#include "level-content/splines/Spline.h"

namespace IslandMesher {

using QorCommon::Spline;

/// A closed outline through straight edges and rounded corners; without a knot for fewer than 3 points.
/// Corners are cut `cornerSmooth` × `cornerRadius` away from their point, less where an edge is short. With a
/// `tangentScale` of 1 they are round, with 0 straight.
Spline CreateRoundedSpline(const std::vector<Engine::Vec3>& points, float cornerSmooth = 0.6f,
                           float cornerRadius = 2, float tangentScale = 0.33f);

} // namespace IslandMesher
