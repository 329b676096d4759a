#pragma once

#include "level-content/islands/Land.h"
#include "level-content/islands/LevelEnvironment.h"

#include <algorithm>

namespace Game {

/// Where grass can grow: on the islands of a level, a little away from their shores. A level without islands
/// is land everywhere.
class GrassGround final {
public:
    /// The bare strip along every shore.
    static constexpr float RimWidth = 0.45f;

    explicit GrassGround(const LevelEnvironment& environment)
        : lands(environment.generators.begin(), environment.generators.end()) {}

    bool Contains(Vec3 worldPoint) const {
        return lands.empty() || std::ranges::any_of(lands, [&](const Land& land) {
                   return land.DistanceToShore({worldPoint.x, worldPoint.z}) >= RimWidth;
               });
    }

private:
    std::vector<Land> lands;
};

} // namespace Game
