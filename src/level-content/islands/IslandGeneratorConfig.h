#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"
#include "foundation/types/Layer.h"
#include "level-content/islands/IslandSettings.h"

#include <algorithm>
#include <string>
#include <vector>

namespace Game {

/// What islands of one kind share: `content/islands/NAME.json`.
struct IslandGeneratorConfig {
    struct WallColliderSettings {
        Layer islandBordersLayer{13};
        float boundColliderThickness = 0.5f, boundColliderOffset = 0.5f, boundColliderHeight = 0.5f;

        BOOST_DESCRIBE_CLASS(WallColliderSettings, (),
                             (islandBordersLayer, boundColliderThickness, boundColliderOffset,
                              boundColliderHeight),
                             (), ())
    };

    IslandMesher::SurfaceSettings surfaceSettings;
    IslandMesher::SamplerSettings samplerSettings;
    IslandMesher::WallSettings wallSettings;
    bool shouldGenerateBorderColliders = false;
    /// The island that the player walks on, and on which things are placed; a level has one.
    bool shouldGenerateSurfaceCollider = false;
    std::vector<WallColliderSettings> wallsColliders;
    std::string surfaceMaterial, wallMaterial;
    Layer islandLayer{11};
    /// The level's look may replace both materials.
    bool canOverrideMaterialsPreset = false;

    /// How far the top reaches out beyond the outline.
    float GetBevel() const {
        using enum IslandMesher::SurfaceStyle;
        const bool hasBevel = surfaceSettings.style == Beveled || surfaceSettings.style == Chamfer;
        return hasBevel ? surfaceSettings.bevelOffset : 0;
    }
    /// How much of the land along a shore lies behind the walls.
    float GetLandBehindWalls() const {
        float depth = 0;
        for (const WallColliderSettings& wall : wallsColliders)
            if (shouldGenerateBorderColliders)
                depth = std::max(depth, -GetBevel() - wall.boundColliderOffset);
        return depth;
    }

    BOOST_DESCRIBE_CLASS(IslandGeneratorConfig, (),
                         (surfaceSettings, samplerSettings, wallSettings, shouldGenerateBorderColliders,
                          shouldGenerateSurfaceCollider, wallsColliders, surfaceMaterial, wallMaterial,
                          islandLayer, canOverrideMaterialsPreset),
                         (), ())
};

} // namespace Game
