#pragma once

#include "engine/render/EffectBatches.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshGroups.h"
#include "engine/render/gl/FrameBlock.h"
#include "engine/render/gl/GlStore.h"
#include "engine/render/gl/Shaders.h"
#include "engine/render/gl/ShadowMap.h"
#include "engine/render/gl/TurfMap.h"
#include "engine/render/gl/UiPainter.h"

#include <map>
#include <memory>

namespace Engine {

/// Draws with OpenGL ES 3.0, or 3.3 on a desktop, into a picture of its own: shadows first, then what is
/// solid, water, what one sees through, and the UI on top.
class GlRenderer final : public Renderer {
public:
    GlRenderer();

    void Draw(World& world) override;
    Picture Capture() override;
    Picture Photograph(World& world, const Camera& camera, int width, int height) override;

    /// Copies what was drawn to the window.
    void Present(int width, int height);

private:
    /// One part of a batch with its material.
    struct Surface {
        InstanceBatch* batch;
        std::size_t part;
        const Material* material;
        float distance;
    };
    void DrawWorld(World& world, const Camera& camera, FrameBlock& frame, const GlTarget& target,
                   Vec4 background);
    std::vector<InstanceBatch*> Collect(World& world, const Camera& camera);
    void DrawShadows(const std::vector<InstanceBatch*>& batches, const Camera& camera, FrameBlock& frame);
    void DrawSurfaces(const std::vector<InstanceBatch*>& batches, const Camera& camera);
    void Draw(const Surface& surface);
    void DrawUiParticles(World& world, const ParticleSystem& particles, float alpha);
    const GlProgram& GetProgram(const Surface& surface);
    void SetFrame(const FrameBlock& frame);
    void Fill(const GlProgram& program, const GlTarget& source);

    GlStore store;
    MeshGroups meshes;
    EffectBatches effects, uiEffects;
    ShadowMap shadows;
    TurfMap turf;
    UiPainter ui;
    GlBuffer frameBlock;
    GlProgram smoothing, copying;
    std::map<int, std::unique_ptr<GlProgram>> programs; // by shading and options
    std::unique_ptr<GlTarget> rough, picture; // the world before its edges are smooth; not in low quality
    Quality quality = Quality::High;
    GlVertexArray emptyArray;
    bool hasShadows = false, hasGaps = false;
    float windTime = 0;
    GLint samples = 4;
};

} // namespace Engine
