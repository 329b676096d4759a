#pragma once

#include "engine/render/InstanceBatch.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace Engine {

class Camera;
class ParticleSystem;
class SpriteRenderer;
class Trail;
class World;

/// In units, while its object isn't scaled.
Vec2 GetSpriteSize(const SpriteRenderer& sprite);

/// Particles, trails and world sprites as batches, turned towards whoever looks at them (billboards).
class EffectBatches final {
public:
    /// All of a world but the particles that belong to its UI.
    void Update(World& world, const Camera& camera);
    const std::vector<std::unique_ptr<InstanceBatch>>& GetBatches() const { return batches; }

    /// One by one instead: what was added before the last Clear is used again.
    void Clear() {
        batches.resize(used);
        used = 0;
    }
    InstanceBatch& Add(const ParticleSystem& system, Vec3 right, Vec3 up, float alpha = 1);

private:
    /// One that has shown the same before, whatever has come or ended in front of it.
    InstanceBatch& Next(const Asset<Mesh>& mesh, const Asset<Material>& material);
    void Add(const SpriteRenderer& sprite);
    void Add(const Trail& trail, Vec3 eye);

    std::vector<std::unique_ptr<InstanceBatch>> batches;
    std::size_t used = 0;
    std::vector<std::shared_ptr<Mesh>> ribbons; // one for each trail
    std::size_t usedRibbons = 0;
    std::unordered_map<const Texture*, std::shared_ptr<Material>> sprites; // by the picture they show
};

} // namespace Engine
