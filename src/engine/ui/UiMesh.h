#pragma once

#include "engine/math/Math.h"

#include <array>
#include <memory>
#include <vector>

namespace Engine {

class Texture;

/// One coloured, textured corner of a triangle.
struct UiVertex {
    Vec2 position;
    Vec2 uv;
    Color color;
};

/// Triangles with their pictures, in drawing order.
class UiMesh final {
public:
    struct Part {
        std::shared_ptr<Texture> texture; // none: plain colour
        int firstVertex = 0;              // up to that of the next part
    };
    std::vector<UiVertex> vertices; // three for each triangle
    std::vector<Part> parts;
    /// Its points lie on whole pixels when it is shown in its full size: then its origin does, too.
    bool isPixelExact = false;

    void Clear();
    /// For all that is added from now on.
    void SetTexture(std::shared_ptr<Texture> texture);
    void AddTriangle(const UiVertex& a, const UiVertex& b, const UiVertex& c);
    /// Bottom left, top left, top right, bottom right.
    void AddQuad(const std::array<Vec2, 4>& corners, const Rect& uv, const Color& color);
    void AddQuad(const Rect& place, const Rect& uv, const Color& color);
};

} // namespace Engine
