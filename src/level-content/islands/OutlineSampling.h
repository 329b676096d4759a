#pragma once

#include "level-content/islands/IslandSettings.h"
#include "level-content/splines/Spline.h"

/// The points along an island's outline that its mesh is made of.
namespace IslandMesher::Utilities {

/// Clockwise means from +z towards +x. EvaluateRight of the outline then points inwards.
bool IsSplineCW(const Spline& spline);

/// Growing shares of the outline, from 0.
std::vector<float> SampleSplineNormalizedPositions(const Spline& spline, const SamplerSettings& settings);

/// The points there, moved up and to the right of the way.
std::vector<Vec3> SampleSplinePoints(const Spline& spline, const SamplerSettings& settings,
                                     float distOffset = 0, float heightOffset = 0);

} // namespace IslandMesher::Utilities
