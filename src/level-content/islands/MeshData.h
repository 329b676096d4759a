#pragma once

#include "engine/render/Mesh.h"
#include "level-content/islands/RimProfile.h"
#include "level-content/splines/Spline.h"

namespace IslandMesher {

/// A point of the outline; its normal lies level and points out of it.
struct SampledPoint {
    float normalizedSplinePosition;
    Vec3 normal, position;
};

/// Builds an island's mesh: takes its top and puts the rim and the wall around it.
class MeshData final {
public:
    MeshData(const Spline& spline, Engine::MeshData surface, const SamplerSettings& samplerSettings,
             const SurfaceSettings& surfaceSettings, const WallSettings& wallSettings);

    std::vector<SampledPoint> sampledPoints;
    /// May be changed before the mesh is built.
    RimProfile profile;

    /// Part 0 takes the surface's material, part 1 the wall's.
    Engine::MeshData BuildMesh();
    /// After building, with the tilt that the island's proportions allow.
    const SurfaceSettings& GetSurfaceSettings() const { return surfaceSettings; }

private:
    Engine::MeshData BuildSides() const;
    Vec2 SurfaceUv(Vec3 position) const;
    Vec2 WallUv(const VertexData& row, float normalizedSplinePosition) const;
    void SkewMesh(Engine::MeshData& mesh);
    void ScrewMesh(Engine::MeshData& mesh) const;

    Engine::MeshData surface;
    SurfaceSettings surfaceSettings;
    WallSettings wallSettings;
    bool isClockwise;
    int textureRepeats;
};

} // namespace IslandMesher
