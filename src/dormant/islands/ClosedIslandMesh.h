#pragma once

#include "engine/render/Mesh.h"
#include "level-content/islands/IslandSettings.h"
#include "level-content/splines/Spline.h"

/// Other ways to finish an island's mesh, for tools.
namespace IslandMesher::MeshGenerationUtilities {

/// Joins meshes and sorts their triangles by material. With a rounded or faceted rim those that face up, give
/// or take `wallTextureCreepAngle`, get the surface's; otherwise those of the first mesh do.
Engine::MeshData MergeMeshes(const SurfaceSettings& surfaceSettings,
                             const std::vector<Engine::MeshData>& meshes);

/// A wall with a top and a floor.
Engine::MeshData CreateClosedIslandMesh(const Spline& spline, const SurfaceSettings& surfaceSettings,
                                        const SamplerSettings& samplerSettings,
                                        const Engine::MeshData& wallMesh, const WallSettings& wallSettings);

/// Makes edges smooth where faces meet at no more than `angle` degrees, also where their corners are doubled.
void RecalculateNormalsAlt(Engine::MeshData& mesh, float angle);

} // namespace IslandMesher::MeshGenerationUtilities
