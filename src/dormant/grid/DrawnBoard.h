#pragma once

#include "dormant/grid/LevelStats.h"
#include "dormant/grid/MergeSequences.h"

namespace Core::Grid {

/// A board with walls, boosters and enemies at random, which can always be won.
struct DrawnBoard {
    ItemsGrid cells;
    glm::ivec2 start;
    int startLevel;
    /// The slides that bring the largest number to the flag.
    std::vector<glm::ivec2> way;

    /// With the shape and the numbers that the stats give. Draws until a board is good.
    static DrawnBoard Draw(const AppliedStatsContainer& stats);
};

/// What can be done in up to seven slides without losing. The ways that reach the flag end in nodes without a
/// board; let it ask for 1 to find all of them.
std::unique_ptr<MergeSequenceTree> FindWays(const ItemsGrid& board, glm::ivec2 start, int startLevel);

} // namespace Core::Grid
