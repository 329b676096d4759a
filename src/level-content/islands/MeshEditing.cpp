/*
 * Joins, inverts and flat-shades meshes whose vertices lie in parallel lists, with triangles as
 * index triples in parts. Each operation has to keep those lists in step, since one index reads
 * from all of them. Flat shading rebuilds the vertices from the triangles, while the other two
 * keep them as they are.
 */
#include "level-content/islands/MeshEditing.h"

#include <map>

namespace IslandMesher::MeshGenerationUtilities {

using namespace Engine;

namespace {

template <class T> void Join(std::vector<T>& values, const std::vector<T>& added) {
    values.insert(values.end(), added.begin(), added.end());
}

} // namespace

void Append(Engine::MeshData& mesh, const Engine::MeshData& added) {
    const std::size_t start = mesh.positions.size(), end = start + added.positions.size();
    // Compared before the joins change the sizes. An empty mesh passes, so adding to it keeps the
    // second coordinates of a mesh that has them.
    const bool hasUvs2 = mesh.uvs2.size() == start && added.uvs2.size() == added.positions.size();
    Join(mesh.positions, added.positions);
    Join(mesh.normals, added.normals);
    Join(mesh.uvs, added.uvs);
    if (hasUvs2)
        Join(mesh.uvs2, added.uvs2);
    else
        mesh.uvs2.clear();
    // White fills the gap first, so that added colours land on their own vertices: 10 vertices
    // without colours get 10 whites before the new ones follow.
    mesh.colors.resize(start, Vec4(1));
    Join(mesh.colors, added.colors);
    mesh.colors.resize(end, Vec4(1));

    if (mesh.parts.size() < added.parts.size()) mesh.parts.resize(added.parts.size());
    for (std::size_t part = 0; part < added.parts.size(); ++part)
        for (const std::uint32_t index : added.parts[part])
            mesh.parts[part].push_back(std::uint32_t(start) + index);
}

Engine::MeshData InvertMeshHull(Engine::MeshData mesh) {
    for (Vec3& normal : mesh.normals) normal = -normal;
    // Swapping the first and third corner reverses the winding, which must turn along with the
    // normals.
    for (auto& part : mesh.parts)
        for (std::size_t i = 0; i + 2 < part.size(); i += 3) std::swap(part[i], part[i + 2]);
    return mesh;
}

Engine::MeshData MakeFlatShadedMesh(const Engine::MeshData& mesh) {
    using Key = std::array<float, 6>; // position and normal
    std::map<Key, std::uint32_t> known;
    Engine::MeshData flat;
    for (const auto& part : mesh.parts) {
        auto& indices = flat.parts.emplace_back();
        for (std::size_t i = 0; i < part.size(); ++i) {
            // Rounds down to the triangle's first corner: 7 gives 6. The mesh needs a texture
            // coordinate and a colour for each vertex used.
            const Vec3 normal = GetTriangleNormal(mesh, part, i - i % 3), position = mesh.positions[part[i]];
            // The size before adding is the new vertex's index. The first corner with a key gives
            // its texture coordinate and colour to all that share it.
            const auto [found, isNew] =
                known.try_emplace(Key{position.x, position.y, position.z, normal.x, normal.y, normal.z},
                                  std::uint32_t(flat.positions.size()));
            indices.push_back(found->second);
            if (!isNew) continue;
            flat.positions.push_back(position);
            flat.normals.push_back(normal);
            flat.uvs.push_back(mesh.uvs[part[i]]);
            flat.colors.push_back(mesh.colors[part[i]]);
        }
    }
    return flat;
}

Vec3 GetTriangleNormal(const Engine::MeshData& mesh, const std::vector<std::uint32_t>& part,
                       std::size_t firstCorner) {
    const Vec3 a = mesh.positions[part[firstCorner]];
    return Normalized(
        glm::cross(mesh.positions[part[firstCorner + 1]] - a, mesh.positions[part[firstCorner + 2]] - a));
}

} // namespace IslandMesher::MeshGenerationUtilities
