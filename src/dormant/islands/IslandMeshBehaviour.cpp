/*
 * Keeps an island's mesh in step with its spline. Changes to the spline flatten its knots and set
 * a flag, and LateUpdate calls Generate when it is set, so several changes in one frame cost one
 * rebuild.
 */
#include "dormant/islands/IslandMeshBehaviour.h"

#include "engine/core/Log.h"
#include "engine/scene/ComponentType.h"

COMPONENT(IslandMesher::IslandMeshBehaviour)

namespace IslandMesher {

void IslandMeshBehaviour::SetSpline(SplineData changed) {
    spline = std::move(changed);
    // Set here too, because a spline without knots never gets to MarkDirty.
    isDirty = true;
    for (int i = 0; i < int(spline.knots.size()); ++i) MarkDirty(i);
}

void IslandMeshBehaviour::SetKnot(int index, const SplineKnot& knot) {
    if (index < 0 || index >= int(spline.knots.size())) return;
    spline.knots[std::size_t(index)] = knot;
    MarkDirty(index);
}

void IslandMeshBehaviour::MarkDirty(int knotIndex) {
    isDirty = true;
    float& height = spline.knots[std::size_t(knotIndex)].position.y;
    if (height == 0) return;
    Log::Warning("Spline island handles must stay on the ZX plane without any y modification");
    height = 0;
}

void IslandMeshBehaviour::Generate() {
    // Cleared before the attempt: when no island comes out, the old mesh stays, and the next try
    // waits for another change instead of running every frame.
    isDirty = false;
    auto island = IslandMesh::GenerateStatic(Spline(spline), surfaceSettings, samplerSettings, wallSettings);
    if (!island) return;
    meshData = std::move(island->meshData);
    surfaceSettings.surfaceNormal =
        meshData->GetSurfaceSettings().surfaceNormal; // as far as it could be tilted
    auto& renderer = GetObject().GetOrAdd<MeshRenderer>();
    renderer.mesh = std::make_shared<Mesh>(std::move(island->combined));
    renderer.materials = {surfaceMaterial, wallMaterial};
}

} // namespace IslandMesher
