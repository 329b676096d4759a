#pragma once

#include "level-content/islands/IslandGenerator.h"

namespace Game {

/// Islands painted as square cells; cell (x, y) reaches from grid corner (x, y) to (x + 1, y + 1).
struct IslandGridEntry {
    /// Land and the holes in it.
    std::vector<glm::ivec2> cells, cutouts;
};

/// Turns painted cells into islands: one for each piece of land that hangs together, with its holes. They
/// take all other settings from `settings`. What can't be an island is told in `problems`.
std::vector<IslandGenerator> CreateIslandsByGrid(const IslandGridEntry& entry,
                                                 const IslandGenerator& settings, float gridCellSize,
                                                 Vec3 gridLocalOrigin, std::vector<std::string>& problems);

/// Reads a drawing, its last line being nearest to the player: "#" is land, "o" a hole in it, all else the
/// sea.
IslandGridEntry ReadIslandDrawing(const std::vector<std::string>& lines);

} // namespace Game
