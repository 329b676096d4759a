/*
 * Keeps the safe area and the cameras' aspect in step with the screen; the two setters work in
 * either order.
 */
#include "engine/render/Graphics.h"

#include "engine/render/Camera.h"

namespace Engine {

void Graphics::SetScreen(Vec2 size) {
    screenSize = size;
    safeArea = {{0, coveredBelow}, size};
    for (Camera* camera : cameras) camera->aspect = size.x / size.y;
}

void Graphics::CoverBelow(float pixels) {
    coveredBelow = pixels;
    safeArea.min.y = pixels;
}

} // namespace Engine
