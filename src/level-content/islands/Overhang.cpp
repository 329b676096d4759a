/*
 * Measures how far an obstacle's low corners reach beyond the land, using the model's real
 * vertices placed in the level. A prefab is measured through all its renderers, a plain visual
 * through its one mesh.
 */
#include "level-content/islands/Overhang.h"

#include "engine/render/MeshRenderer.h"

#include <algorithm>

namespace Game {

namespace {

/// The corners of all its models, where they are in the level.
std::vector<Vec3> GetPoints(const ObstacleLevelEnvironmentObject& thing) {
    std::vector<Vec3> points;
    const auto add = [&](const Asset<Mesh>& mesh, const Mat4& place) {
        if (!mesh) return;
        for (const Vec3 point : mesh->GetData().positions) points.push_back(TransformPoint(place, point));
    };
    const Mat4 place = Compose(thing.position, FromEuler(thing.rotation), thing.scale);
    if (!thing.prefab)
        add("models/" + thing.visual, place);
    else
        for (MeshRenderer* renderer : thing.prefab->GetRoot().GetAllBelow<MeshRenderer>())
            add(renderer->mesh, place * renderer->GetTransform().GetMatrix());
    return points;
}

} // namespace

float FindOverhang(const ObstacleLevelEnvironmentObject& thing, const std::vector<Land>& lands) {
    constexpr float Near = 0.1f; // to the ground
    const std::vector<Vec3> points = GetPoints(thing);
    // One corner deeper than 0.1 below 0 is enough to count the thing as standing in the water.
    if (lands.empty() || std::ranges::any_of(points, [](Vec3 point) { return point.y < -Near; })) return 0;
    float overhang = 0;
    // Higher corners are passed over, so a crown may lean out over the water. Starting from 0
    // keeps the result from going negative.
    for (const Vec3 point : points)
        if (point.y <= Near) overhang = std::max(overhang, GetWayToLand(lands, {point.x, point.z}));
    return overhang;
}

} // namespace Game
