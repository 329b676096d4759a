#pragma once

#include "engine/render/InstanceBatch.h"
#include "engine/render/MeshRenderer.h"

#include <memory>
#include <vector>

namespace Engine {

/// Brings mesh renderers with the same mesh and materials together into batches (instancing), so that
/// hundreds of them take a few draw calls. Only what moved or changed its look is written anew.
class MeshGroups final {
public:
    void Update(const std::vector<MeshRenderer*>& renderers);
    const std::vector<std::unique_ptr<InstanceBatch>>& GetBatches() const { return batches; }

private:
    /// What an instance was written from.
    struct Member {
        Ref<MeshRenderer> renderer;
        std::uint32_t transformVersion = 0;
        Look look;
    };
    struct Group {
        std::vector<Member> members;
        std::size_t count = 0; // seen so far in this update
        std::uint64_t meshVersion = 0;
        bool hasMoved = false;
    };
    std::size_t Find(const MeshRenderer& renderer, std::size_t likely);
    void Write(std::size_t group, MeshRenderer& renderer);
    void Finish(std::size_t group);

    std::vector<std::unique_ptr<InstanceBatch>> batches;
    std::vector<Group> groups;          // of the same index
    std::vector<std::size_t> lastFound; // for each renderer in the list, its group in the last update
};

} // namespace Engine
