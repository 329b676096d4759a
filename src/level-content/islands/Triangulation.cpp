/*
 * Turns an outline and its holes into one flat triangle mesh with the GLU tessellator. Each ring
 * is tidied, given a direction and sent in point by point, while the callbacks gather corners and
 * indices in one Triangles object that travels along as polygon data. That object and its corners
 * have to stay in place until the polygon ends; only then is the mesh filled from it.
 */
#include "level-content/islands/Triangulation.h"

#include "engine/core/Log.h"
#include "level-content/islands/OutlineMath.h"

#include <GL/glu.h>

#include <algorithm>
#include <deque>
#include <memory>

namespace IslandMesher {

using Engine::Vec3;

namespace {

struct Corner {
    GLdouble position[3];
    std::uint32_t index;
};

struct Triangles {
    std::deque<Corner> corners; // the tessellator keeps pointers to them
    std::vector<std::uint32_t> indices;
    GLenum error = 0;

    Corner* Add(const GLdouble* position) {
        // The index is the count before the new corner goes in, so it is also the corner's place
        // in the mesh's positions: the first gets 0.
        corners.push_back({{position[0], position[1], position[2]}, std::uint32_t(corners.size())});
        return &corners.back();
    }
};

// C functions, as the tessellator calls them; `data` is the Triangles.
void OnVertex(void* corner, void* data) {
    static_cast<Triangles*>(data)->indices.push_back(static_cast<Corner*>(corner)->index);
}
// Needed where edges cross or corners merge: the new corner joins the others, so that triangles
// can refer to it by index like any ring point.
void OnCombine(const GLdouble position[3], void* [4], GLfloat[4], void** corner, void* data) {
    *corner = static_cast<Triangles*>(data)->Add(position);
}
void OnError(GLenum error, void* data) { static_cast<Triangles*>(data)->error = error; }
void OnEdgeFlag(GLboolean) {} // its presence makes the tessellator give plain triangles

void AddRing(GLUtesselator* tessellator, Triangles& triangles, std::vector<Vec3> ring, bool isHole) {
    // A closed outline may come with its first point once more at its end.
    if (ring.size() > 1 && Engine::AlmostEqual(ring.front(), ring.back())) ring.pop_back();
    if (ring.size() < 3) return;
    // An outline with a positive area is turned round, and so is a hole without one. The two then
    // run opposite ways, which gives their winding numbers opposite signs.
    if ((Utilities::ComputeSignedArea(ring) > 0) != isHole) std::reverse(ring.begin(), ring.end());
    gluTessBeginContour(tessellator);
    for (const Vec3 point : ring) {
        const GLdouble position[]{point.x, point.y, point.z};
        Corner* corner = triangles.Add(position);
        gluTessVertex(tessellator, corner->position, corner);
    }
    gluTessEndContour(tessellator);
}

} // namespace

Engine::MeshData Triangulate(const std::vector<Vec3>& outline, const std::vector<std::vector<Vec3>>& holes) {
    using Callback = void (*)();
    const std::unique_ptr<GLUtesselator, decltype(&gluDeleteTess)> tessellator(gluNewTess(), gluDeleteTess);
    gluTessCallback(tessellator.get(), GLU_TESS_VERTEX_DATA, Callback(OnVertex));
    gluTessCallback(tessellator.get(), GLU_TESS_COMBINE_DATA, Callback(OnCombine));
    gluTessCallback(tessellator.get(), GLU_TESS_ERROR_DATA, Callback(OnError));
    gluTessCallback(tessellator.get(), GLU_TESS_EDGE_FLAG, Callback(OnEdgeFlag));
    // With the normal given, GLU does not work one out from the points, and the direction of the
    // rings alone settles the sign of the winding.
    gluTessNormal(tessellator.get(), 0, 1, 0);
    // The outline counts once, each hole takes one away: what is left above 0 is land.
    gluTessProperty(tessellator.get(), GLU_TESS_WINDING_RULE, GLU_TESS_WINDING_POSITIVE);

    Triangles triangles;
    gluTessBeginPolygon(tessellator.get(), &triangles);
    AddRing(tessellator.get(), triangles, outline, false);
    for (const auto& hole : holes) AddRing(tessellator.get(), triangles, hole, true);
    gluTessEndPolygon(tessellator.get());
    // An error is only logged; what the callbacks gathered still becomes the mesh.
    if (triangles.error) Engine::Log::Error("An island's outline gives no proper surface.");

    Engine::MeshData mesh;
    for (const Corner& corner : triangles.corners)
        mesh.positions.emplace_back(corner.position[0], corner.position[1], corner.position[2]);
    mesh.parts = {std::move(triangles.indices)};
    return mesh;
}

} // namespace IslandMesher
