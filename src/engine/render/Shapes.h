#pragma once

#include "engine/render/Mesh.h"

#include <vector>

namespace Engine {

/// One line around an outline, as seen from above.
struct Ring {
    float away = 0; // from the outline, outwards
    float height = 0;
    Color color;
    /// Becomes uv.y; on water that is the way to the shore.
    float v = 0;
};

/// Surfaces between the rings, from the inner or upper one on; uv.x runs once around. Two rings in the same
/// place make a sharp edge. The outline (x, z) runs from +x to +z.
MeshData MakeBands(const std::vector<Vec2>& outline, const std::vector<Ring>& rings);
/// The same, closed by a flat top within the first ring. The outline may be seen whole from its middle.
MeshData MakePlateau(const std::vector<Vec2>& outline, const std::vector<Ring>& rings);

/// A square of one unit around the origin, seen from −z, with the part of a picture that `uvs` tells.
MeshData MakeQuad(const Rect& uvs = {Vec2(0), Vec2(1)});

} // namespace Engine
