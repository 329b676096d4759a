#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <vector>

/// Going along a row of points at an even speed.
namespace QorCommon::PathHelper {

float AllPositionDistance(const std::vector<Vec3>& positions);

/// Where one is after `time`; never beyond the last position. `index` is the position ahead, 0 without any
/// speed. There must be at least one position.
Vec3 PositionByTime(const std::vector<Vec3>& positions, float time, float speed, int& index);

} // namespace QorCommon::PathHelper
