/*
 * Makes the flat top and the flat underside of an island by sampling its outline and triangulating
 * the points. Both pass through Finish, which adds one normal for all points and texture
 * coordinates.
 */
#include "level-content/islands/FlatSurface.h"

#include "level-content/islands/OutlineSampling.h"
#include "level-content/islands/Triangulation.h"

#include <utility>

namespace IslandMesher::MeshGenerationUtilities {

namespace {

Engine::MeshData Finish(Engine::MeshData mesh, const SurfaceSettings& settings, Vec3 normal) {
    mesh.normals.assign(mesh.positions.size(), normal);
    // Texture coordinates follow x and z, so the pattern keeps its scale whatever the outline's
    // shape.
    for (const Vec3 position : mesh.positions)
        mesh.uvs.push_back(Vec2(position.x, position.z) * settings.uvScale + settings.uvOffset);
    return mesh;
}

} // namespace

Engine::MeshData FlatSurfaceFromSpline(const Spline& spline, const SurfaceSettings& surfaceSettings,
                                       const SamplerSettings& samplerSettings,
                                       const std::vector<Spline>& holeSplines) {
    std::vector<std::vector<Vec3>> holes;
    for (const Spline& hole : holeSplines)
        holes.push_back(Utilities::SampleSplinePoints(hole, samplerSettings));
    return Finish(Triangulate(Utilities::SampleSplinePoints(spline, samplerSettings), holes), surfaceSettings,
                  Up);
}

Engine::MeshData CreateFloorMesh(const Spline& spline, const SurfaceSettings& surfaceSettings,
                                 const SamplerSettings& samplerSettings, const WallSettings& wallSettings) {
    // The underside is widened by the wall's taper to meet the foot of the wall; the sign follows
    // the outline's direction.
    const float outwards = Utilities::IsSplineCW(spline) ? -wallSettings.wallTaper : wallSettings.wallTaper;
    Engine::MeshData mesh = Triangulate(
        Utilities::SampleSplinePoints(spline, samplerSettings, outwards, -wallSettings.height), {});
    // Swapping the first and third index turns each triangle over, 0 1 2 into 2 1 0, so that it
    // faces down like its normal.
    for (std::size_t i = 0; i + 2 < mesh.parts[0].size(); i += 3)
        std::swap(mesh.parts[0][i], mesh.parts[0][i + 2]);
    return Finish(std::move(mesh), surfaceSettings, -Up);
}

} // namespace IslandMesher::MeshGenerationUtilities
