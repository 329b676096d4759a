#pragma once

#include "level-content/islands/Land.h"
#include "level-content/islands/LevelEnvironment.h"

namespace Game {

/// How far something that lies or stands on the ground reaches beyond the shore, where it hangs in the air. 0
/// for what floats, flies or stands in the water.
float FindOverhang(const ObstacleLevelEnvironmentObject& thing, const std::vector<Land>& lands);

} // namespace Game
