/*
 * Assembles the mesh of an island from its top, the walls of its holes, its outer wall and, if
 * wanted, a floor. GenerateStatic makes the top first, appends the hole walls to it and hands the
 * result to a MeshData, whose BuildMesh gives the combined mesh. The builder is returned along
 * with that mesh.
 */
#include "level-content/islands/IslandMesh.h"

#include "engine/core/Log.h"
#include "level-content/islands/FlatSurface.h"
#include "level-content/islands/MeshEditing.h"

namespace IslandMesher {

using namespace MeshGenerationUtilities;

namespace {

Engine::MeshData CreateCutoutInnerWall(const Spline& hole, SurfaceSettings surfaceSettings,
                                       const SamplerSettings& samplerSettings,
                                       const WallSettings& wallSettings) {
    surfaceSettings.surfaceNormal = Up; // tilt and twist come with the whole island's
    surfaceSettings.screw = 0;
    // Built with an empty top, as the hole needs just its wall. The profile must be turned inwards
    // before BuildMesh uses it.
    MeshData wall(hole, {}, samplerSettings, surfaceSettings, wallSettings);
    wall.profile.TurnInwards();
    return InvertMeshHull(wall.BuildMesh());
}

} // namespace

std::optional<IslandMesh> IslandMesh::GenerateStatic(const Spline& spline,
                                                     const SurfaceSettings& surfaceSettings,
                                                     const SamplerSettings& samplerSettings,
                                                     const WallSettings& wallSettings,
                                                     const std::vector<Spline>& holes) {
    if (spline.Knots().size() < 2) {
        Log::Warning("Spline needs at least two points!");
        return std::nullopt;
    }
    Engine::MeshData top = FlatSurfaceFromSpline(spline, surfaceSettings, samplerSettings, holes);
    // Gives the top the colour that the wall has at its upper end. This comes before the hole
    // walls are appended, or it would overwrite their gradient.
    top.colors.assign(top.positions.size(), ToLinear(wallSettings.vertColorGradient.At(0)));
    for (const Spline& hole : holes)
        if (hole.Knots().size() >= 2)
            Append(top, CreateCutoutInnerWall(hole, surfaceSettings, samplerSettings, wallSettings));

    MeshData meshData(spline, std::move(top), samplerSettings, surfaceSettings, wallSettings);
    Engine::MeshData combined = meshData.BuildMesh();
    if (surfaceSettings.fillFloor)
        Append(combined, CreateFloorMesh(spline, surfaceSettings, samplerSettings, wallSettings));
    // Comes last, so that the floor is inverted together with the rest.
    if (surfaceSettings.invertHull) combined = InvertMeshHull(std::move(combined));
    return IslandMesh{std::move(combined), std::move(meshData)};
}

} // namespace IslandMesher
