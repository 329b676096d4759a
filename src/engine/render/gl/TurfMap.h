#pragma once

#include "engine/render/gl/FrameBlock.h"
#include "engine/render/gl/GlStore.h"

#include <vector>

namespace Engine {

/// Where grass stands, seen from above: the ground below it lies in the shade, mown ground in the sun. Drawn
/// anew when blades were cut, but not with every frame.
class TurfMap final {
public:
    static constexpr int Size = 256;

    TurfMap();

    void Update(GlStore& store, const std::vector<InstanceBatch*>& fields, FrameBlock& frame);
    void Bind() const;

private:
    GlTexture shade;
    GlFramebuffer framebuffer;
    GlProgram program;
    std::vector<std::uint64_t> drawnVersions;
    Vec4 drawnPlace{0};
    float drawnTime = 0;
};

} // namespace Engine
