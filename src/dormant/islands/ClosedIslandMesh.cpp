/*
 * Joins a flat top, a given wall and a floor into one island mesh with two parts, surface first
 * and wall second. CreateClosedIslandMesh hands over the top first because MergeMeshes, for some
 * styles, sorts by that order. RecalculateNormalsAlt is a separate pass that neither of them
 * calls, so a caller who wants smoothed edges runs it on the finished mesh.
 */
#include "dormant/islands/ClosedIslandMesh.h"

#include "level-content/islands/FlatSurface.h"
#include "level-content/islands/MeshEditing.h"

#include <cmath>
#include <map>

namespace IslandMesher::MeshGenerationUtilities {

Engine::MeshData MergeMeshes(const SurfaceSettings& surfaceSettings,
                             const std::vector<Engine::MeshData>& meshes) {
    const bool isByAngle =
        surfaceSettings.style == SurfaceStyle::Beveled || surfaceSettings.style == SurfaceStyle::Chamfer;
    Engine::MeshData merged;
    for (const Engine::MeshData& mesh : meshes) {
        Engine::MeshData sorted = mesh;
        sorted.parts.assign(2, {});
        for (const auto& part : mesh.parts)
            for (std::size_t i = 0; i + 2 < part.size(); i += 3) {
                // With the other styles a triangle counts as surface only while nothing has been
                // merged yet, so the order of `meshes` matters: the first fills part 0, the later
                // ones part 1.
                const bool isSurface = isByAngle ? AngleBetween(GetTriangleNormal(mesh, part, i), Up) <=
                                                       surfaceSettings.wallTextureCreepAngle
                                                 : merged.positions.empty();
                auto& target = sorted.parts[isSurface ? 0 : 1];
                target.insert(target.end(), &part[i], &part[i] + 3);
            }
        Append(merged, sorted);
    }
    return merged;
}

Engine::MeshData CreateClosedIslandMesh(const Spline& spline, const SurfaceSettings& surfaceSettings,
                                        const SamplerSettings& samplerSettings,
                                        const Engine::MeshData& wallMesh, const WallSettings& wallSettings) {
    return MergeMeshes(surfaceSettings,
                       {FlatSurfaceFromSpline(spline, surfaceSettings, samplerSettings), wallMesh,
                        CreateFloorMesh(spline, surfaceSettings, samplerSettings, wallSettings)});
}

void RecalculateNormalsAlt(Engine::MeshData& mesh, float angle) {
    struct Entry {
        std::uint32_t vertex;
        Vec3 faceNormal;
    };
    std::map<std::array<long long, 3>, std::vector<Entry>> places;
    for (const auto& part : mesh.parts)
        for (std::size_t i = 0; i < part.size(); ++i) {
            // Corners are matched by their position in steps of 1/100000, so doubled vertices meet
            // under one key: 0.25 becomes 25000.
            const Vec3 position = mesh.positions[part[i]] * 100000.0f;
            // `i - i % 3` is the first corner of the triangle: corner 7 belongs to the one that
            // starts at 6.
            places[{std::llrint(position.x), std::llrint(position.y), std::llrint(position.z)}].push_back(
                {part[i], GetTriangleNormal(mesh, part, i - i % 3)});
        }
    mesh.normals.assign(mesh.positions.size(), Vec3(0));
    const float least = std::cos(angle * DegreesToRadians);
    for (const auto& [place, entries] : places)
        for (const Entry& entry : entries) {
            Vec3 sum(0);
            // Faces on the same vertex count at any angle, since a vertex holds only one normal;
            // those on a doubled vertex must lie within the limit, which for 60 degrees is a dot
            // product of at least 0.5.
            for (const Entry& other : entries)
                if (other.vertex == entry.vertex || glm::dot(entry.faceNormal, other.faceNormal) >= least)
                    sum += other.faceNormal;
            mesh.normals[entry.vertex] = Normalized(sum);
        }
}

} // namespace IslandMesher::MeshGenerationUtilities
