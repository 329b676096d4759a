/*
 * Builds meshes from outlines: bands between rings, the same with a flat top, and a single quad.
 * The bands are laid out ring after ring with one vertex more than the outline has points, and the
 * plateau relies on that order to find its rim.
 */
#include "engine/render/Shapes.h"

namespace Engine {

MeshData MakeBands(const std::vector<Vec2>& outline, const std::vector<Ring>& rings) {
    MeshData mesh;
    const std::size_t count = outline.size();
    auto& corners = mesh.parts.emplace_back();
    for (std::size_t r = 0; r < rings.size(); ++r) {
        const Ring& ring = rings[r];
        // The last point lies on the first, with the other end of uv.x.
        for (std::size_t i = 0; i <= count; ++i) {
            // The line between both neighbours, turned by a right angle, points outwards: at (1,
            // 0) between (0, −1) and (0, 1) it is (0, 2), which becomes (1, 0).
            const Vec2 along = outline[(i + 1) % count] - outline[(i + count - 1) % count];
            const Vec2 place = outline[i % count] + Normalized(Vec2(along.y, -along.x)) * ring.away;
            mesh.positions.emplace_back(place.x, ring.height, place.y);
            mesh.uvs.emplace_back(float(i) / float(count), ring.v);
            mesh.colors.emplace_back(ToLinear(ring.color));
            if (r + 1 == rings.size() || i == count) continue;
            // `c` lies above `a` in the next ring. With 4 points, r = 1 and i = 2 give a = 7, b =
            // 8, c = 12.
            const auto a = std::uint32_t(r * (count + 1) + i), b = a + 1, c = a + std::uint32_t(count) + 1;
            corners.insert(corners.end(), {a, b, c, b, c + 1, c});
        }
    }
    mesh.RecalculateNormals();
    // The seam is no edge.
    for (std::size_t r = 0; r < rings.size(); ++r) {
        // Both are one place with different uv.x, hence two vertices that need a common normal.
        Vec3 &first = mesh.normals[r * (count + 1)], &last = mesh.normals[r * (count + 1) + count];
        first = last = Normalized(first + last);
    }
    return mesh;
}

// Needs at least one ring. The rim is added again with normals straight up, so the edge of the top
// stays sharp.
MeshData MakePlateau(const std::vector<Vec2>& outline, const std::vector<Ring>& rings) {
    MeshData mesh = MakeBands(outline, rings);
    const auto count = std::uint32_t(outline.size()), middle = std::uint32_t(mesh.positions.size());
    Vec3 center(0);
    for (std::uint32_t i = 0; i < count; ++i) center += mesh.positions[i] / float(count);
    // The place is taken by value, since adding to the positions may move the very element it came
    // from.
    const auto add = [&](Vec3 place, std::uint32_t like) {
        mesh.positions.push_back(place);
        mesh.normals.push_back(Up);
        mesh.uvs.push_back(mesh.uvs[like]);
        mesh.colors.push_back(mesh.colors[like]);
    };
    add(center, 0);
    for (std::uint32_t i = 0; i <= count; ++i) add(mesh.positions[i], i);
    for (std::uint32_t i = 1; i <= count; ++i)
        mesh.parts[0].insert(mesh.parts[0].end(), {middle, middle + i + 1, middle + i});
    return mesh;
}

MeshData MakeQuad(const Rect& uvs) {
    const auto& [min, max] = uvs;
    return {
        .positions = {{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}},
        .normals = std::vector<Vec3>(4, -Forward),
        .uvs = {min, {min.x, max.y}, max, {max.x, min.y}},
        .parts = {{0, 1, 2, 0, 2, 3}},
    };
}

} // namespace Engine
