#include "engine/render/InstanceBatch.h"

#include "engine/render/Graphics.h"

#include <algorithm>

namespace Engine {

void Instance::SetPose(const Mat4& matrix) {
    const Mat4 rows = glm::transpose(matrix);
    row0 = rows[0];
    row1 = rows[1];
    row2 = rows[2];
}

std::uint32_t PackColor(const Color& color) {
    const auto byte = [](float part) { return std::uint32_t(Clamp01(part) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

InstanceBatch::InstanceBatch(Graphics& graphics, Asset<Mesh> mesh, std::vector<Asset<Material>> materials)
    : graphics(graphics), mesh(std::move(mesh)), materials(std::move(materials)) {
    static std::uint64_t lastId = 0;
    id = ++lastId;
    graphics.batches.push_back(this);
}

InstanceBatch::~InstanceBatch() { std::erase(graphics.batches, this); }

void InstanceBatch::MarkChanged(std::size_t from, std::size_t to) {
    changedFrom = changedFrom == changedTo ? from : std::min(changedFrom, from);
    changedTo = std::max(changedTo, to);
}

void InstanceBatch::Resize(std::size_t count) {
    const std::size_t before = instances.size();
    instances.resize(count);
    if (count > before) MarkChanged(before, count);
}

Instance& InstanceBatch::Change(std::size_t index) {
    MarkChanged(index, index + 1);
    return instances[index];
}

void InstanceBatch::Remove(std::size_t index) {
    if (index + 1 < instances.size()) Change(index) = instances.back();
    instances.pop_back();
}

void InstanceBatch::RecalculateBounds() {
    if (instances.empty() || !mesh) return;
    const auto around = [&](const Instance& instance) {
        const Mat4 pose = glm::transpose(Mat4(instance.row0, instance.row1, instance.row2, Vec4(0, 0, 0, 1)));
        return mesh->GetBounds().Transformed(pose);
    };
    bounds = around(instances[0]);
    for (const Instance& instance : instances) bounds.Include(around(instance));
}

} // namespace Engine
