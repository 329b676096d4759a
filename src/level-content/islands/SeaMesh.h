#pragma once

#include "engine/render/Mesh.h"
#include "level-content/islands/Land.h"

namespace IslandMesher {

/// The sea around islands and in their holes, at height 0. uv.y is the way to the nearest shore, negative
/// below land, so that water can be light where it is shallow. `reach` is how far a shore is felt.
Engine::MeshData MakeSea(const std::vector<Game::Land>& lands, float reach = 9, float horizon = 200);

} // namespace IslandMesher
