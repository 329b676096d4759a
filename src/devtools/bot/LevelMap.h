#pragma once

#include "app/level/Level.h"
#include "level-content/islands/GrassGround.h"

namespace Game::Bots {

using namespace Core::Units;

/// A running level as squares on the ground: where the saw can go, how hard that is, and how long the way is.
class LevelMap final {
public:
    static constexpr float CellSize = 1;

    explicit LevelMap(const Level& level);

    /// Finds all ways from the saw anew, around water, bombs and what it can't cut yet.
    void Update(Vec3 saw, float sawRadius, int sawLevel);

    /// How far it is to drive; endless for what can't be reached.
    float DistanceTo(Vec3 place) const { return cells[IndexOf(place)].distance; }
    /// Where to steer for on the way there: a few steps ahead.
    Vec3 FindWay(Vec3 place) const;

    int CellsCount() const { return int(cells.size()); }
    int IndexOf(Vec3 place) const;
    Vec3 MiddleOf(int cell) const;

private:
    struct Cell {
        float toShore = -1;                 // below 0 in the water
        float effort = 1, effortBeyond = 0; // to get here, and to go on
        float distance = 0;
        int from = -1;
    };
    void MarkAround(Vec3 place, float radius, float effort);
    void MarkUnits(float sawRadius, int sawLevel);
    void Spread(int start);

    const Level& level;
    std::vector<Cell> cells;
    int start = 0;
};

} // namespace Game::Bots
