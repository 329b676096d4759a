#pragma once

#include "engine/render/gl/GlStore.h"
#include "engine/ui/UiLayer.h"

#include <functional>
#include <unordered_map>

namespace Engine {

/// Draws the canvases over the finished picture. Colours are mixed as they are painted, not as light adds up.
class UiPainter final {
public:
    UiPainter();

    /// `drawParticles` draws those that fly between graphics, faded by a share.
    using DrawParticles = std::function<void(const ParticleSystem&, float alpha)>;
    void Draw(GlStore& store, World& world, const DrawParticles& drawParticles);

private:
    struct LayerCopy {
        GlVertexArray array;
        GlBuffer vertices;
        std::uint64_t version = 0;
        bool isUsed = false;
    };
    static constexpr int MaxClips = 3;
    void Use(const UiLayer& layer);
    void DrawBatch(GlStore& store, const UiLayer::Batch& batch);
    void UseClips(GlStore& store, const std::vector<UiLayer::Clip>& clips) const;

    GlProgram plain, clipping;
    std::unordered_map<const UiLayer*, LayerCopy> copies;
};

} // namespace Engine
