#pragma once

#include "engine/render/Mesh.h"

#include <vector>

namespace IslandMesher {

/// A flat area with holes as triangles that face up. Rings lie on one height and may run either way round;
/// what the holes have in common, or have outside of the outline, does no harm.
Engine::MeshData Triangulate(const std::vector<Engine::Vec3>& outline,
                             const std::vector<std::vector<Engine::Vec3>>& holes);

} // namespace IslandMesher
