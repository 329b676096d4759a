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

/// Draws with OpenGL ES 3.0, or 3.3 on a desktop: shadows first, then what is solid, water, and what one sees
/// through, all of that with rough edges; smoothed it goes to the screen, and the UI on top.
class GlRenderer final : public Renderer {
public:
    /// What a camera sees, with its light.
    struct Scene {
        const Camera* camera = nullptr;
        FrameBlock frame;
        Vec4 background{0, 0, 0, 1};
        std::vector<InstanceBatch*> batches;
        bool isRehearsal = false;
    };

    GlRenderer();

    void Draw(World& world) override;
    Picture Capture() override;
    Picture Photograph(World& world, const Camera& camera, int width, int height) override;

    /// Copies what Draw has drawn to the window.
    void CopyToWindow() const { picture->CopyTo(0); }
    /// The same in two steps, straight into the window, from where nothing can be captured. The first one
    /// draws the shadows, and leaves the window alone.
    Scene Prepare(World& world);
    void PaintWindow(World& world, const Scene& scene);

    /// The driver paints by itself, on other cores, while the program goes on.
    bool IsSoftware() const { return store.isSoftware; }

private:
    /// One part of a batch with its material.
    struct Surface {
        InstanceBatch* batch;
        std::size_t part;
        const Material* material;
        float distance;
    };
    /// All that may cast a shadow into the picture, or be in it.
    void Collect(World& world, Scene& scene);
    void DrawShadows(Scene& scene);
    void DrawScene(const Scene& scene, const GlTarget& target);
    /// Leaves out what the camera doesn't see (frustum culling).
    void DrawSurfaces(const Scene& scene);
    /// Adds one of each kind of thing that may come later, too small to be seen: its shader is compiled with
    /// the first scene, behind the loading screen, and not while the saw moves.
    void Rehearse(Scene& scene);
    void RehearseUi();
    void Paint(World& world, const Scene& scene, GLuint framebuffer);
    void FillWithRough();
    /// On the screen, colours are written as they are shown.
    void Draw(const Surface& surface, bool isOnScreen = false);
    void DrawUiParticles(World& world, const ParticleSystem& particles, float alpha);
    const GlProgram& GetProgram(const Surface& surface, bool isOnScreen);
    void SetFrame(const FrameBlock& frame);

    GlStore store;
    MeshGroups meshes;
    EffectBatches effects, uiEffects;
    std::vector<std::unique_ptr<InstanceBatch>> rehearsed;
    ShadowMap shadows;
    TurfMap turf;
    UiPainter ui;
    GlBuffer frameBlock;
    GlProgram smoothing, copying;
    std::map<int, std::unique_ptr<GlProgram>> programs; // by shading and options
    std::unique_ptr<GlTarget> rough, picture; // the world before its edges are smooth; what can be captured
    GlSampler smoothly, dotByDot;             // ways to read the rough picture
    Quality quality = Quality::High;
    GlVertexArray emptyArray;
    bool hasShadows = false, hasGaps = false;
    float windTime = 0;
    GLint samples = 4;
};

} // namespace Engine
