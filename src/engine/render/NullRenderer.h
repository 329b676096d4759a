#pragma once

#include "engine/render/Graphics.h"

namespace Engine {

/// Draws nothing: for tests, and where there is nobody to see it.
class NullRenderer final : public Renderer {
public:
    void Draw(World&) override {}
    Picture Capture() override { return {1, 1}; }
    Picture Photograph(World&, const Camera&, int width, int height) override { return {width, height}; }
};

} // namespace Engine
