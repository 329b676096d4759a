#pragma once

#include "engine/render/Graphics.h"
#include "engine/render/InstanceBatch.h"
#include "presentation/units/View.h"

#include <algorithm>
#include <deque>
#include <memory>

namespace View::Units {

/// Loose copies of models, all of one kind drawn at once.
class ModelBatches final {
public:
    explicit ModelBatches(Graphics& graphics) : graphics(&graphics) {}

    /// Kinds are the same when both mesh and materials are.
    InstanceBatch& Get(const Asset<Mesh>& mesh, const Materials& materials) {
        const auto isSame = [&](const auto& batch) {
            return batch->GetMesh() == mesh && batch->GetMaterials() == materials;
        };
        const auto found = std::ranges::find_if(batches, isSame);
        return found != batches.end()
                   ? **found
                   : *batches.emplace_back(std::make_unique<InstanceBatch>(*graphics, mesh, materials));
    }
    const std::deque<std::unique_ptr<InstanceBatch>>& All() const { return batches; }

private:
    Graphics* graphics;
    std::deque<std::unique_ptr<InstanceBatch>> batches;
};

} // namespace View::Units
