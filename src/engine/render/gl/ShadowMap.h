#pragma once

#include "engine/render/Camera.h"
#include "engine/render/gl/GlStore.h"

#include <vector>

namespace Engine {

/// How far the sun's light comes: the depth of everything that casts a shadow, seen from the sun.
class ShadowMap final {
public:
    static constexpr int Size = 1024;

    ShadowMap();

    /// From the world to the map, 0 to 1 in all three directions, for the part of the world that a camera
    /// sees.
    static Mat4 Aim(const Camera& camera, Vec3 towardsSun, const Bounds& casters);
    /// Nothing to do as long as all stands still. `toMap` must be in the frame block already.
    void Draw(GlStore& store, const std::vector<InstanceBatch*>& casters, const Mat4& toMap);
    void Bind() const;

private:
    GlTexture depth;
    GlFramebuffer framebuffer;
    GlProgram program;
    std::vector<std::uint64_t> drawnVersions;
    Mat4 drawnToMap{0};
};

} // namespace Engine
