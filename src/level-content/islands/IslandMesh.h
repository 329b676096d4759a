#pragma once

#include "level-content/islands/MeshData.h"

#include <optional>

namespace IslandMesher {

/// An island as one mesh, with its top at y = 0: part 0 takes the surface's material, part 1 the wall's.
struct IslandMesh {
    Engine::MeshData combined;
    /// What built it.
    MeshData meshData;

    /// Null, with a warning, for an outline of fewer than two knots. Holes get a rim and a wall of their own.
    static std::optional<IslandMesh> GenerateStatic(const Spline& spline,
                                                    const SurfaceSettings& surfaceSettings,
                                                    const SamplerSettings& samplerSettings,
                                                    const WallSettings& wallSettings,
                                                    const std::vector<Spline>& holes = {});
};

} // namespace IslandMesher
