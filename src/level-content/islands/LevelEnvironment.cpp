#include "level-content/islands/LevelEnvironment.h"

#include <algorithm>

namespace Game {

const IslandGenerator* LevelEnvironment::FindWalkableIsland() const {
    const auto found = std::find_if(generators.begin(), generators.end(), [](const auto& island) {
        return island.GetConfig().shouldGenerateSurfaceCollider;
    });
    return found == generators.end() ? nullptr : &*found;
}

} // namespace Game
