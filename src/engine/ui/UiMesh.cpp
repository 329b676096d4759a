/*
 * Collects triangles in one vertex list and splits it into parts by texture. A part stores only
 * its first vertex and ends where the next begins, so vertices may only be appended.
 */
#include "engine/ui/UiMesh.h"

namespace Engine {

void UiMesh::Clear() {
    vertices.clear();
    parts.clear();
    isPixelExact = false;
}

void UiMesh::SetTexture(std::shared_ptr<Texture> texture) {
    if (!parts.empty() && parts.back().texture == texture) return;
    // Replacing the texture of an empty part avoids a part without triangles.
    if (!parts.empty() && parts.back().firstVertex == int(vertices.size()))
        parts.back().texture = std::move(texture); // nothing was drawn with the last one
    else
        parts.push_back({std::move(texture), int(vertices.size())});
}

void UiMesh::AddTriangle(const UiVertex& a, const UiVertex& b, const UiVertex& c) {
    // Triangles added before any SetTexture get a part without a texture.
    if (parts.empty()) parts.emplace_back();
    vertices.insert(vertices.end(), {a, b, c});
}

void UiMesh::AddQuad(const std::array<Vec2, 4>& corners, const Rect& uv, const Color& color) {
    const UiVertex bottomLeft{corners[0], uv.min, color}, topLeft{corners[1], {uv.min.x, uv.max.y}, color},
        topRight{corners[2], uv.max, color}, bottomRight{corners[3], {uv.max.x, uv.min.y}, color};
    // Both triangles share the diagonal from bottom left to top right and turn the same way.
    AddTriangle(bottomLeft, topLeft, topRight);
    AddTriangle(bottomLeft, topRight, bottomRight);
}

void UiMesh::AddQuad(const Rect& place, const Rect& uv, const Color& color) {
    AddQuad({place.min, Vec2(place.min.x, place.max.y), place.max, Vec2(place.max.x, place.min.y)}, uv,
            color);
}

} // namespace Engine
