#pragma once

#include "engine/render/gl/FrameBlock.h"
#include "engine/render/gl/GlStore.h"

#include <vector>

namespace Engine {

/// Where grass stands, seen from above: the ground below it lies in the shade, mown ground in the sun. Drawn
/// anew only when blades were cut.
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
};

} // namespace Engine
