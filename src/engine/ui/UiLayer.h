#pragma once

#include "engine/core/Object.h"
#include "engine/ui/UiMesh.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

class ParticleSystem;
class World;

/// What one canvas shows, ready to be drawn: triangles in pixels of the screen, faded, in drawing order.
/// A canvas below another one has a layer of its own.
struct UiLayer {
    /// Shows a point (x, y) as far as the picture has alpha at (dot(u, (x, y, 1)), dot(v, (x, y, 1))), and
    /// not at all outside of 0 to 1. Inverted: the other way round.
    struct Clip {
        std::shared_ptr<Texture> texture; // none: the whole rectangle
        Vec3 u{0}, v{0};
        bool isInverted = false;
        bool operator==(const Clip&) const = default;
    };
    struct Batch {
        std::shared_ptr<Texture> texture; // none: plain colour
        int firstVertex = 0, vertexCount = 0;
        /// Set: these are drawn here instead of triangles, faded by `alpha`. The world's drawing leaves out
        /// particles below a canvas.
        Ref<ParticleSystem> particles;
        float alpha = 1;
        std::vector<Clip> clips; // all hold; usually none or one
    };
    std::vector<UiVertex> vertices; // three for each triangle
    std::vector<Batch> batches;
    /// Another number, never used before, whenever vertices or batches have changed.
    std::uint64_t version = 0;

    /// All the UI of a world as it is now, lowest first. Only what changed since the last call is built anew.
    /// The layers stay as they are until the next call or the end of the frame.
    static std::vector<const UiLayer*> Collect(World& world);
};

} // namespace Engine
