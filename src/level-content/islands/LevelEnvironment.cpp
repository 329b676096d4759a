/*
 * Picks the first island with a surface collider and draws random points in a ring around a centre
 * until one of them lies on it. The short sampler only adds the full circle of angles and passes
 * on to the long one, which looks the island up once for all its attempts.
 */
#include "level-content/islands/LevelEnvironment.h"

#include "engine/core/Random.h"

#include <algorithm>
#include <cmath>

namespace Game {

const IslandGenerator* LevelEnvironment::FindWalkableIsland() const {
    const auto found = std::find_if(generators.begin(), generators.end(), [](const auto& island) {
        return island.GetConfig().shouldGenerateSurfaceCollider;
    });
    // The pointer leads into `generators`, so it holds only until that vector changes.
    return found == generators.end() ? nullptr : &*found;
}

std::optional<Vec3> LevelEnvironment::SamplePositionOnSurfaceCollidedIsland(Vec3 center, float minRadius,
                                                                            float maxRadius,
                                                                            int maxAttempts) const {
    return SamplePositionOnSurfaceCollidedIsland(center, minRadius, maxRadius, 0, 360, maxAttempts);
}

std::optional<Vec3> LevelEnvironment::SamplePositionOnSurfaceCollidedIsland(Vec3 center, float minRadius,
                                                                            float maxRadius,
                                                                            float minAngleDeg,
                                                                            float maxAngleDeg,
                                                                            int maxAttempts) const {
    const IslandGenerator* island = FindWalkableIsland();
    // Without an island, or with no attempts allowed, the loop never runs and the answer is
    // nothing.
    for (int i = 0; island && i < maxAttempts; ++i) {
        const float angle = Random::Shared().Float(minAngleDeg, maxAngleDeg) * DegreesToRadians;
        const float radius = Random::Shared().Float(minRadius, maxRadius);
        // The offset has no height, so the point keeps the centre's y; an angle of 90 degrees
        // leads towards +z.
        const Vec3 point = center + radius * Vec3(std::cos(angle), 0, std::sin(angle));
        if (island->ContainsWorldPoint(point)) return point;
    }
    return std::nullopt;
}

} // namespace Game
