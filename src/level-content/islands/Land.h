#pragma once

#include "level-content/islands/IslandGenerator.h"

namespace Game {

/// An island as seen from above: its shore, and those of its holes.
class Land final {
public:
    /// A closed line of points (x, z).
    using Shore = std::vector<Vec2>;

    /// As far as its top reaches.
    explicit Land(const IslandGenerator& island);
    /// The outer shore comes first.
    explicit Land(std::vector<Shore> shores) : shores(std::move(shores)) {}

    /// How far the nearest shore is; below 0 in the water.
    float DistanceToShore(Vec2 point) const;
    /// Around all of the island.
    Rect GetBounds() const;

private:
    std::vector<Shore> shores;
};

/// How far a place in the water is from the nearest land; below 0 on land.
float GetWayToLand(const std::vector<Land>& lands, Vec2 point);

} // namespace Game
