/*
 * Makes a level sheet of water at height 0 around the lands: a regular net near them, with one
 * more line of vertices on each side pulled out to the horizon. Each vertex carries its way to the
 * land in the second texture coordinate. The same value then decides which quads lie too deep
 * under land to be kept.
 */
#include "level-content/islands/SeaMesh.h"

#include <algorithm>
#include <cmath>

namespace IslandMesher {

using namespace Engine;

namespace {

constexpr float FinestCell = 0.6f, MostCells = 500; // along each side

void AddQuad(Engine::MeshData& mesh, std::uint32_t a, std::uint32_t b, std::uint32_t c, std::uint32_t d) {
    for (const std::uint32_t corner : {a, b, c, a, c, d}) mesh.parts[0].push_back(corner);
}

} // namespace

Engine::MeshData MakeSea(const std::vector<Game::Land>& lands, float reach, float horizon) {
    // Starting from 0 keeps the origin inside the net, even without lands.
    Vec2 min{0}, max{0};
    for (const Game::Land& land : lands) {
        const Rect bounds = land.GetBounds();
        min = glm::min(min, bounds.min);
        max = glm::max(max, bounds.max);
    }
    min -= reach;
    max += reach;
    const Vec2 size = max - min;
    // Cells grow for large levels: a side of 100 keeps 0.6 and takes 167 columns, one of 600 gets
    // 1.2.
    const float cell = std::max(FinestCell, std::max(size.x, size.y) / MostCells);
    const int columns = int(std::ceil(size.x / cell)), rows = int(std::ceil(size.y / cell));

    Engine::MeshData mesh;
    mesh.parts.resize(1);
    const auto add = [&](Vec2 p, float way) {
        mesh.positions.emplace_back(p.x, 0, p.y);
        mesh.normals.push_back(Up);
        mesh.uvs.emplace_back(0, way);
        return std::uint32_t(mesh.positions.size() - 1);
    };
    // A fine net near the shores, its outermost line stretched to the horizon.
    const auto place = [&](int column, int row) {
        Vec2 p = min + Vec2(column, row) * cell;
        // The horizon must lie beyond the net, or the outer line would fold back over it.
        if (column < 0) p.x = -horizon;
        if (row < 0) p.y = -horizon;
        if (column > columns) p.x = horizon;
        if (row > rows) p.y = horizon;
        return p;
    };
    for (int row = -1; row <= rows + 1; ++row)
        for (int column = -1; column <= columns + 1; ++column) {
            const Vec2 p = place(column, row);
            const bool isOuter = column < 0 || row < 0 || column > columns || row > rows;
            add(p, isOuter ? horizon : std::min(GetWayToLand(lands, p), horizon));
        }
    // One more line than columns, and an outer one on each side: 10 columns give 13 vertices.
    const int width = columns + 3;
    for (int row = 0; row < rows + 2; ++row)
        for (int column = 0; column < width - 1; ++column) {
            const std::uint32_t a = std::uint32_t(row * width + column), b = a + std::uint32_t(width);
            const float ways[] = {mesh.uvs[a].y, mesh.uvs[a + 1].y, mesh.uvs[b].y, mesh.uvs[b + 1].y};
            // All four corners must lie deeper than two cells inside, so quads at the shore stay.
            // Vertices of dropped quads remain, which keeps the numbering by row and width valid.
            if (*std::max_element(ways, ways + 4) < -2 * cell) continue; // nobody sees water below land
            // In this order the triangles face up, like their normals.
            AddQuad(mesh, a, b, b + 1, a + 1);
        }
    return mesh;
}

} // namespace IslandMesher
