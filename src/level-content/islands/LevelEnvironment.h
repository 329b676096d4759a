#pragma once

#include "engine/scene/Template.h"
#include "level-content/islands/IslandGenerator.h"

#include <optional>

namespace Game {

/// Something that stands about in a level and is no unit, such as a rock in the water.
struct ObstacleLevelEnvironmentObject {
    Vec3 position{0}, rotation{0}, scale{1};
    /// `content/models/NAME.glb`
    std::string visual;
    /// In its place: what has more than one model, or moves.
    TemplateAsset prefab;

    BOOST_DESCRIBE_CLASS(ObstacleLevelEnvironmentObject, (), (position, rotation, scale, visual, prefab), (),
                         ())
};

/// The islands of a level and what stands around them.
struct LevelEnvironment {
    std::vector<IslandGenerator> generators;
    std::vector<ObstacleLevelEnvironmentObject> obstacles;
    /// The level's look; empty for the usual one.
    std::string overrideMaterialsPresetKey;

    /// The island that the player walks on; null where a level has none.
    const IslandGenerator* FindWalkableIsland() const;

    /// A random point of that island, so far from the centre and at its height; nothing when none is found.
    std::optional<Vec3> SamplePositionOnSurfaceCollidedIsland(Vec3 center, float minRadius, float maxRadius,
                                                              int maxAttempts = 20) const;
    /// Only in directions between two angles, in degrees from +x towards +z.
    std::optional<Vec3> SamplePositionOnSurfaceCollidedIsland(Vec3 center, float minRadius, float maxRadius,
                                                              float minAngleDeg, float maxAngleDeg,
                                                              int maxAttempts = 5) const;

    BOOST_DESCRIBE_CLASS(LevelEnvironment, (), (generators, obstacles, overrideMaterialsPresetKey), (), ())
};

} // namespace Game
