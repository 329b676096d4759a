#include "level-content/islands/LevelEnvironment.h"

#include <algorithm>

namespace Game {

const IslandGenerator* LevelEnvironment::FindWalkableIsland() const {
    const auto found = std::find_if(generators.begin(), generators.end(), [](const auto& island) {
        return island.GetConfig().shouldGenerateSurfaceCollider;
    });
    return found == generators.end() ? nullptr : &*found;
}

bool LevelEnvironment::IsOverWater(Vec3 worldPoint) const {
    const auto any = [&](bool (IslandGenerator::*test)(Vec3) const) {
        return std::any_of(generators.begin(), generators.end(),
                           [&](const auto& island) { return (island.*test)(worldPoint); });
    };
    return any(&IslandGenerator::IsOverCutout) && !any(&IslandGenerator::ContainsWorldPoint);
}

} // namespace Game
