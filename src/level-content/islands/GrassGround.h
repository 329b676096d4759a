#pragma once

#include "level-content/islands/LevelEnvironment.h"

namespace Game {

/// Where grass can grow: on the islands of a level, a little away from their shores. A level without islands
/// is land everywhere.
class GrassGround final {
public:
    /// The bare strip along every shore.
    static constexpr float RimWidth = 0.45f;

    explicit GrassGround(const LevelEnvironment& environment);

    bool Contains(Vec3 worldPoint) const;

private:
    using Shore = std::vector<Vec2>;
    struct Land {
        Shore outline;
        std::vector<Shore> holes;
    };
    static Shore MakeShore(const IslandGenerator& island, const std::vector<Vec3>& corners);

    std::vector<Land> lands;
};

} // namespace Game
