/*
 * Decides whether a graphic must be drawn again, and whether its mesh must be rebuilt for that.
 * Watch first lets WatchPlace settle `pixelScale`, then compares a hash of look, scale, rectangle
 * and colour with the last one; a mere move keeps the mesh.
 */
#include "engine/ui/Graphic.h"

#include "engine/scene/ComponentType.h"

COMPONENT(Engine::Mask)

namespace Engine {

void Graphic::Created() { GetObject().GetOrAdd<RectTransform>(); }

void Mask::Created() { GetObject().GetOrAdd<RectTransform>(); }

static float ScaleOf(const Mat4& matrix) { return glm::length(Vec3(matrix[1])); }

bool Graphic::WatchPlace(float canvasScale) {
    const std::uint32_t version = GetTransform().GetVersion();
    const Mat4& matrix = GetTransform().GetMatrix();
    const bool moves = isBuilt && version != seenTransform && matrix != seenMatrix;
    const float scale = ScaleOf(matrix);
    const bool grows = moves && scale != ScaleOf(seenMatrix);
    // At a canvas scale of 2, a growing graphic keeps a pixel scale from 1.4 to 3 and otherwise
    // gets 2; at rest it takes its exact scale.
    if (!grows)
        pixelScale = scale;
    else if (pixelScale < 0.7f * canvasScale || pixelScale > 1.5f * canvasScale)
        pixelScale = canvasScale;
    seenTransform = version;
    seenMatrix = matrix;
    // Also true once more in the first frame after a movement.
    return std::exchange(isMoving, moves) || moves;
}

bool Graphic::Watch(const Rect& rect, float canvasScale) {
    const bool moves = WatchPlace(canvasScale);
    const std::size_t look = LookOf(GetLook(), pixelScale, rect.min.x, rect.min.y, rect.max.x, rect.max.y,
                                    color.r, color.g, color.b, color.a);
    if (isBuilt && look == seenLook) return moves;
    seenLook = look;
    isBuilt = true;
    mesh.Clear();
    if (color.a > 0) Build(mesh);
    return true;
}

} // namespace Engine
