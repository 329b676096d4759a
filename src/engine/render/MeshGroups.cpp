/*
 * Sorts mesh renderers into batches that live on between updates, and rewrites an instance only
 * when its renderer, transform version or look differs from what was written there last. Update
 * sets the counts back, finds a group for each renderer with a mesh and writes it there, then
 * finishes the groups: empty ones go, shrunken ones are cut. Groups and batches share their
 * indices, so they must grow and shrink together.
 */
#include "engine/render/MeshGroups.h"

#include <utility>

namespace Engine {

namespace {

bool Fits(const InstanceBatch& batch, const MeshRenderer& renderer) {
    return batch.GetMesh() == renderer.mesh && batch.GetMaterials() == renderer.materials &&
           batch.layer == renderer.GetObject().layer && batch.castsShadow == renderer.castsShadow &&
           batch.receivesShadow == renderer.receivesShadow &&
           batch.frozenWindTime == renderer.look.frozenWindTime;
}

} // namespace

void MeshGroups::Update(const std::vector<MeshRenderer*>& renderers) {
    for (Group& group : groups) {
        group.count = 0;
        group.hasMoved = false;
    }
    lastFound.resize(renderers.size(), 0);
    for (std::size_t i = 0; i < renderers.size(); ++i) {
        if (!renderers[i]->mesh) continue;
        // The group of last time is only a first guess. It may be wrong or out of range once the
        // list has shifted or groups were erased, so Find checks it before it searches.
        lastFound[i] = Find(*renderers[i], lastFound[i]);
        Write(lastFound[i], *renderers[i]);
    }
    // From the back, because Finish may erase its group, which shifts only those that are already
    // done.
    for (std::size_t i = groups.size(); i-- > 0;) Finish(i);
}

std::size_t MeshGroups::Find(const MeshRenderer& renderer, std::size_t likely) {
    if (likely < batches.size() && Fits(*batches[likely], renderer)) return likely;
    for (std::size_t i = 0; i < batches.size(); ++i)
        if (Fits(*batches[i], renderer)) return i;
    auto& batch = *batches.emplace_back(std::make_unique<InstanceBatch>(renderer.mesh, renderer.materials));
    groups.emplace_back();
    // Whatever Fits compares has to be copied here, or the batch may not fit the very renderer it
    // was made for and further updates would add more of them.
    batch.layer = renderer.GetObject().layer;
    batch.castsShadow = renderer.castsShadow;
    batch.receivesShadow = renderer.receivesShadow;
    batch.frozenWindTime = renderer.look.frozenWindTime;
    return batches.size() - 1;
}

void MeshGroups::Write(std::size_t index, MeshRenderer& renderer) {
    Group& group = groups[index];
    InstanceBatch& batch = *batches[index];
    // Places follow the order of the list: when a renderer leaves, those behind it in the group
    // move up by one and are written again.
    const std::size_t place = group.count++;
    if (place == group.members.size()) {
        group.members.emplace_back();
        batch.Resize(place + 1);
    }
    Member& member = group.members[place];
    const std::uint32_t version = renderer.GetTransform().GetVersion();
    if (member.renderer == &renderer && member.transformVersion == version && member.look == renderer.look)
        return;
    member = {&renderer, version, renderer.look};
    group.hasMoved = true;

    Instance& instance = batch.Change(place);
    instance.SetPose(renderer.GetTransform().GetMatrix());
    instance.bend.w = renderer.look.seed;
    instance.tint = PackColor(renderer.look.tint);
    instance.rootTint = PackColor(renderer.look.rootTint);
    instance.emission = PackColor(renderer.look.emission);
    instance.wind = renderer.look.wind;
}

void MeshGroups::Finish(std::size_t index) {
    Group& group = groups[index];
    if (group.count == 0) {
        groups.erase(groups.begin() + std::ptrdiff_t(index));
        batches.erase(batches.begin() + std::ptrdiff_t(index));
        return;
    }
    if (group.count < group.members.size()) {
        group.members.resize(group.count);
        batches[index]->Resize(group.count);
        group.hasMoved = true;
    }
    const std::uint64_t meshVersion = batches[index]->GetMesh()->GetVersion();
    // Stores the new version and compares the old one. A mesh with new data needs a new box though
    // no instance moved. Instance 0 exists, as empty groups have returned above.
    if (std::exchange(group.meshVersion, meshVersion) != meshVersion) {
        batches[index]->Change(0); // its shadow has changed, too
        group.hasMoved = true;
    }
    if (group.hasMoved) batches[index]->RecalculateBounds();
}

} // namespace Engine
