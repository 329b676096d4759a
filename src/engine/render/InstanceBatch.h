#pragma once

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"

#include <vector>

namespace Engine {

class Graphics;

/// One copy of a mesh in a batch: 80 bytes as the graphics card reads them.
struct Instance {
    Vec4 row0{1, 0, 0, 0}, row1{0, 1, 0, 0}, row2{0, 0, 1, 0}; // local to world
    /// x, z: how far the tip leans; y: height factor; w: seed of its sway and shade.
    Vec4 bend{0, 1, 0, 0};
    std::uint32_t tint = 0xFFFFFFFF, rootTint = 0xFFFFFFFF; // RGBA, red in the lowest byte
    float wind = 1;
    std::uint32_t reserved = 0;

    void SetPose(const Mat4& matrix);
    Vec3 GetPosition() const { return {row0.w, row1.w, row2.w}; }
};
static_assert(sizeof(Instance) == 80);

std::uint32_t PackColor(const Color& color);

/// Thousands of copies of one mesh, drawn at once and culled by its box. Only what was changed is uploaded.
class InstanceBatch final {
public:
    InstanceBatch(Graphics& graphics, Asset<Mesh> mesh, std::vector<Asset<Material>> materials);
    ~InstanceBatch();
    InstanceBatch(const InstanceBatch&) = delete;

    bool isVisible = true;
    bool castsShadow = false;
    bool receivesShadow = true;
    int layer = 0;

    const Asset<Mesh>& GetMesh() const { return mesh; }
    const std::vector<Asset<Material>>& GetMaterials() const { return materials; }

    void Resize(std::size_t count);
    std::size_t GetCount() const { return instances.size(); }
    const Instance& Get(std::size_t index) const { return instances[index]; }
    /// For writing; marks the instance as changed.
    Instance& Change(std::size_t index);
    /// The last one takes its place.
    void Remove(std::size_t index);

    /// Around all instances; grows with them. Set it after many changed their places.
    Bounds bounds;
    void RecalculateBounds();

private:
    friend class GlRenderer;
    void MarkChanged(std::size_t from, std::size_t to);

    Graphics& graphics;
    Asset<Mesh> mesh;
    std::vector<Asset<Material>> materials;
    std::vector<Instance> instances;
    std::size_t changedFrom = 0, changedTo = 0; // what the renderer has still to upload
    std::uint64_t id;
};

} // namespace Engine
