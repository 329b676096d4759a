#pragma once

#include "engine/render/Mesh.h"
#include "level-content/islands/IslandSettings.h"
#include "level-content/splines/Spline.h"

/// The flat caps of an island.
namespace IslandMesher::MeshGenerationUtilities {

/// The top, with the holes cut out.
Engine::MeshData FlatSurfaceFromSpline(const Spline& spline, const SurfaceSettings& surfaceSettings,
                                       const SamplerSettings& samplerSettings,
                                       const std::vector<Spline>& holeSplines = {});
/// What closes the wall at its bottom; it faces down.
Engine::MeshData CreateFloorMesh(const Spline& spline, const SurfaceSettings& surfaceSettings,
                                 const SamplerSettings& samplerSettings, const WallSettings& wallSettings);

} // namespace IslandMesher::MeshGenerationUtilities
