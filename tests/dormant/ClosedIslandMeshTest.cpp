/*
 * Builds a closed island body from a rounded rectangle and a ready-made wall, then measures the
 * faces of its two material parts, its volume and its recalculated normals.
 */
#include "dormant/islands/ClosedIslandMesh.h"

#include "level-content/islands/IslandMesh.h"
#include "tests/level-content/IslandShapes.h"

#include <gtest/gtest.h>

using namespace IslandMesher;

TEST(IslandMeshes, CanBeMergedByMaterialAndSmoothed) {
    using namespace MeshGenerationUtilities;
    const Spline outline = Round(Rectangle);
    IslandMesher::MeshData sides(outline, {}, {}, {}, {});
    const auto wall = sides.BuildMesh();
    const auto flat = CreateClosedIslandMesh(outline, {}, {}, wall, {});
    EXPECT_NEAR(FacesOf(flat, 0).up, AreaOf(outline), 1e-3);
    EXPECT_NEAR(FacesOf(flat, 1).down, AreaOf(outline), 1e-3);
    // Volume equals area, so the body is one unit high on average.
    EXPECT_NEAR(VolumeOf(flat), AreaOf(outline), 1e-2);
    auto byAngle = CreateClosedIslandMesh(
        outline, {.style = SurfaceStyle::Beveled, .wallTextureCreepAngle = 95}, {}, wall, {});
    EXPECT_NEAR(FacesOf(byAngle, 0).down, 0, 1e-3);
    EXPECT_NEAR(FacesOf(byAngle, 1).down, AreaOf(outline), 1e-3); // the wall went with the top

    RecalculateNormalsAlt(byAngle, 30);
    EXPECT_EQ(FacesOf(byAngle, 0).against, 0);
    // The limit of 30 degrees keeps the bottom from being smoothed into the wall, so its normals
    // still point straight down.
    for (const std::uint32_t corner : byAngle.parts[1]) EXPECT_NEAR(byAngle.normals[corner].y, -1, 1e-4f);
}
