#pragma once

#include "engine/render/Mesh.h"

namespace IslandMesher::MeshGenerationUtilities {

/// Adds one mesh to another, each part to the same part. Where one lacks colours it is white; second texture
/// coordinates stay only where both have them.
void Append(Engine::MeshData& mesh, const Engine::MeshData& added);

/// The same mesh seen from inside.
Engine::MeshData InvertMeshHull(Engine::MeshData mesh);

/// One normal for each face; corners are shared only within a plane.
Engine::MeshData MakeFlatShadedMesh(const Engine::MeshData& mesh);

/// Of the triangle that starts at a corner of the list; zero where it has no area.
Engine::Vec3 GetTriangleNormal(const Engine::MeshData& mesh, const std::vector<std::uint32_t>& part,
                               std::size_t firstCorner);

} // namespace IslandMesher::MeshGenerationUtilities
