#pragma once

#include "engine/render/MeshRenderer.h"
#include "level-content/islands/IslandMesh.h"

namespace IslandMesher {

/// Builds an island from a spline of its own, in any template, and anew whenever the spline changes.
class IslandMeshBehaviour final : public Component {
public:
    SurfaceSettings surfaceSettings;
    WallSettings wallSettings;
    SamplerSettings samplerSettings;
    Asset<Material> surfaceMaterial, wallMaterial;

    const SplineData& GetSpline() const { return spline; }
    /// Its knots lie on the ground: heights are taken out, with a warning.
    void SetSpline(SplineData changed);
    void SetKnot(int index, const SplineKnot& knot);
    /// Of the island that is shown; null before the first one.
    const MeshData* GetMeshData() const { return meshData ? &*meshData : nullptr; }

    /// At once, also after a change of the settings. Otherwise it waits for the end of the frame's updates.
    void Generate();

    void Created() override { SetSpline(std::move(spline)); }
    void LateUpdate(float) override {
        if (isDirty) Generate();
    }

private:
    void MarkDirty(int knotIndex);

    SplineData spline{.isClosed = true};
    bool isDirty = false;
    std::optional<MeshData> meshData;

    BOOST_DESCRIBE_CLASS(IslandMeshBehaviour, (),
                         (surfaceSettings, wallSettings, samplerSettings, surfaceMaterial, wallMaterial), (),
                         (spline))
};

} // namespace IslandMesher
