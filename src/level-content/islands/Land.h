#pragma once

#include "level-content/islands/IslandGenerator.h"

namespace Game {

/// An island as a map shows it: its rounded shore, and those of its holes.
class Land final {
public:
    explicit Land(const IslandGenerator& island);

    /// How far the nearest shore is; below 0 in the water.
    float DistanceToShore(Vec2 point) const;
    /// Around all of the island.
    Rect GetBounds() const;

private:
    using Shore = std::vector<Vec2>;
    std::vector<Shore> shores; // the outer one first
};

} // namespace Game
