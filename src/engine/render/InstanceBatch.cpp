/*
 * Holds the instances of a batch and records what changed in them, so that a renderer can bring
 * over only that. Writes go through InstanceList, which takes a new version number each time and,
 * except for a bend, marks the block of 64 around the instance. A batch made with a Graphics is in
 * its list until it is destroyed.
 */
#include "engine/render/InstanceBatch.h"

#include "engine/core/NextNumber.h"
#include "engine/render/Graphics.h"

#include <algorithm>

namespace Engine {

void Instance::SetPose(const Mat4& matrix) {
    // glm stores a matrix by columns, so only after transposing is rows[0] the first row. The
    // fourth is dropped: for a pose it is 0, 0, 0, 1.
    const Mat4 rows = glm::transpose(matrix);
    row0 = rows[0];
    row1 = rows[1];
    row2 = rows[2];
}

std::uint32_t PackColor(const Color& color) {
    // Rounds to the nearest: 0.5 gives 127.5 + 0.5 = 128.
    const auto byte = [](float part) { return std::uint32_t(Clamp01(part) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

InstanceList::InstanceList() : id(NextNumber()), version(id) {}

Instance& InstanceList::Change(std::size_t index) {
    version = NextNumber();
    changedBlocks[index / Block] = true;
    return instances[index];
}

Vec4& InstanceList::ChangeBend(std::size_t index) {
    // No block is marked, so TakeChanges won't report this; only the version tells of it.
    version = NextNumber();
    return instances[index].bend;
}

void InstanceList::Resize(std::size_t count) {
    const std::size_t before = instances.size();
    instances.resize(count);
    changedBlocks.resize((count + Block - 1) / Block);
    version = NextNumber();
    // Steps of 64 can miss the last block, which the line after the loop catches: from 60 to 130,
    // i is 60 and 124, in blocks 0 and 1, and 129 marks block 2.
    for (std::size_t i = before; i < count; i += Block) Change(i);
    if (count > before) Change(count - 1);
}

InstanceBatch::InstanceBatch(Graphics& graphics, Asset<Mesh> mesh, std::vector<Asset<Material>> materials)
    : InstanceBatch(std::move(mesh), std::move(materials)) {
    this->graphics = &graphics;
    graphics.batches.push_back(this);
}

InstanceBatch::InstanceBatch(Asset<Mesh> mesh, std::vector<Asset<Material>> materials)
    : mesh(std::move(mesh)), materials(std::move(materials)) {}

InstanceBatch::~InstanceBatch() {
    if (graphics) std::erase(graphics->batches, this);
}

const Material& InstanceBatch::GetMaterial(std::size_t part) const {
    static const Material plain;
    if (materials.empty()) return plain;
    const Material* material = materials[std::min(part, materials.size() - 1)].Get();
    return material ? *material : plain;
}

void InstanceBatch::Remove(std::size_t index) {
    // Needs at least one instance, since the count is unsigned.
    const std::size_t last = instances.GetCount() - 1;
    if (index < last) instances.Change(index) = instances[last];
    instances.Resize(last);
}

void InstanceBatch::RecalculateBounds() {
    // The old box stays when there is nothing to measure.
    if (instances.GetCount() == 0 || !mesh) return;
    const auto around = [&](const Instance& instance) {
        const Mat4 pose = glm::transpose(Mat4(instance.row0, instance.row1, instance.row2, Vec4(0, 0, 0, 1)));
        return mesh->GetBounds().Transformed(pose);
    };
    bounds = around(instances[0]);
    for (std::size_t i = 1; i < instances.GetCount(); ++i) bounds.Include(around(instances[i]));
}

} // namespace Engine
