#pragma once

#include "level-content/islands/Land.h"

#include <optional>

namespace Game {

/// The ways over an island from where the player starts, and how wide they are between the shores.
class IslandWays final {
public:
    IslandWays(const IslandGenerator& island, Vec3 start);

    /// Whether something so wide gets so near to the place.
    bool CanReach(Vec3 place, float width, float reach) const;

    struct Neck {
        Vec3 place{0};
        float width = 0;
    };
    /// The narrowest spot on the way to some place that is so wide itself; nothing where all ways are wide
    /// enough.
    std::optional<Neck> FindNeck(float width) const;

private:
    struct Cell {
        float room = 0;  // from shore to shore
        float width = 0; // of the widest way to here
        int neck = -1;   // the cell where that way is narrowest
    };
    Vec3 MiddleOf(int column, int row) const;
    void Spread(Vec3 start);

    float cellSize = 0;
    Vec2 corner{0};
    int columns = 0, rows = 0;
    std::vector<Cell> cells;
};

} // namespace Game
