#pragma once

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace Engine {

class Graphics;

/// One copy of a mesh in a batch: 80 bytes as the graphics card reads them.
struct Instance {
    Vec4 row0{1, 0, 0, 0}, row1{0, 1, 0, 0}, row2{0, 0, 1, 0}; // local to world
    /// x, z: how far the tip leans, along the instance's own axes; y: height factor, 1 standing, 0 and below
    /// cut to stubble; w: seed of its sway and shade. Stubble doesn't lean: x is its brightness, -1 to 1.
    Vec4 bend{0, 1, 0, 0};
    std::uint32_t tint = 0xFFFFFFFF, rootTint = 0xFFFFFFFF; // RGBA, red in the lowest byte
    float wind = 1;
    std::uint32_t emission = 0; // added

    void SetPose(const Mat4& matrix);
    Vec3 GetPosition() const { return {row0.w, row1.w, row2.w}; }
};
static_assert(sizeof(Instance) == 80);

std::uint32_t PackColor(const Color& color);

/// Instances, and which of them a renderer has still to bring to the graphics card.
class InstanceList final {
public:
    /// Changes are kept by blocks of so many.
    static constexpr std::size_t Block = 64;

    InstanceList();

    std::size_t GetCount() const { return instances.size(); }
    const Instance& operator[](std::size_t index) const { return instances[index]; }
    /// For writing; marks the instance as changed.
    Instance& Change(std::size_t index);
    /// For writing nothing but its `bend`. Blades lean all the time and otherwise stay as they are: the
    /// graphics card has this apart from the rest.
    Vec4& ChangeBend(std::size_t index);
    void Resize(std::size_t count);

    /// Never used twice.
    const std::uint64_t id;
    /// Another number after each change, also unlike those of other lists.
    std::uint64_t GetVersion() const { return version; }
    /// Calls with the first and the one behind the last of each run of blocks in which something changed, and
    /// forgets the changes.
    template <class Call> void TakeChanges(Call call) {
        for (std::size_t block = 0; block < changedBlocks.size(); ++block) {
            if (!changedBlocks[block]) continue;
            const std::size_t first = block;
            for (; block < changedBlocks.size() && changedBlocks[block]; ++block)
                changedBlocks[block] = false;
            call(first * Block, std::min(block * Block, instances.size()));
        }
    }
    /// The graphics card has lost its copy.
    void UploadAll() { changedBlocks.assign(changedBlocks.size(), true); }

private:
    std::vector<Instance> instances;
    std::vector<bool> changedBlocks;
    std::uint64_t version;
};

/// Thousands of copies of one mesh, drawn at once and culled by its box. Only what was changed is uploaded.
class InstanceBatch final {
public:
    /// Part of what there is to draw for as long as it lives.
    InstanceBatch(Graphics& graphics, Asset<Mesh> mesh, std::vector<Asset<Material>> materials);
    /// For a renderer's own use.
    InstanceBatch(Asset<Mesh> mesh, std::vector<Asset<Material>> materials);
    ~InstanceBatch();
    InstanceBatch(const InstanceBatch&) = delete;

    bool isVisible = true;
    bool castsShadow = false;
    bool receivesShadow = true;
    int layer = 0;
    /// Sways as it did at this wind time; below 0 it sways on.
    float frozenWindTime = -1;

    const Asset<Mesh>& GetMesh() const { return mesh; }
    const std::vector<Asset<Material>>& GetMaterials() const { return materials; }
    /// What a part of the mesh is drawn with: the last one does for all further parts.
    const Material& GetMaterial(std::size_t part) const;

    void Resize(std::size_t count) { instances.Resize(count); }
    std::size_t GetCount() const { return instances.GetCount(); }
    const Instance& Get(std::size_t index) const { return instances[index]; }
    /// For writing; marks the instance as changed.
    Instance& Change(std::size_t index) { return instances.Change(index); }
    Vec4& ChangeBend(std::size_t index) { return instances.ChangeBend(index); }
    /// The last one takes its place.
    void Remove(std::size_t index);
    InstanceList& GetInstances() { return instances; }

    /// Around all instances; set it after many changed their places.
    Bounds bounds;
    void RecalculateBounds();

private:
    Graphics* graphics = nullptr;
    Asset<Mesh> mesh;
    std::vector<Asset<Material>> materials;
    InstanceList instances;
};

} // namespace Engine
