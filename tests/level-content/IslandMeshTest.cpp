/*
 * Generates island meshes from rounded outlines and checks them by measures such as volume, upward
 * area and normals rather than by vertex lists. The first tests cover the stages before the mesh:
 * sampling the outline, rounding its corners and shaping the rim. The rest go mostly through
 * Build, which runs the whole generation and returns the combined mesh, with the surface in part 0
 * and the walls in part 1. Outlines come in both directions, since the result must not depend on
 * the winding.
 */
#include "level-content/islands/IslandMesh.h"

#include "engine/core/Log.h"
#include "level-content/islands/MeshEditing.h"
#include "tests/level-content/IslandShapes.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

using namespace IslandMesher;

namespace {

/// Its corners' mean lies outside of it.
const Points LShape{{-3, 0, -3}, {3, 0, -3}, {3, 0, -1}, {-1, 0, -1}, {-1, 0, 3}, {-3, 0, 3}};

Points Reversed(Points points) {
    std::reverse(points.begin(), points.end());
    return points;
}
// Negating x while keeping the order also reverses the direction in which the outline runs.
Points MirroredPoints(Points points) {
    for (Vec3& point : points) point.x = -point.x;
    return points;
}

Engine::MeshData Build(const Points& outline, const SurfaceSettings& surface = {},
                       const WallSettings& wall = {}, const std::vector<Points>& holes = {},
                       const SamplerSettings& sampler = {}) {
    std::vector<Spline> splines;
    for (const Points& hole : holes) splines.push_back(Round(hole));
    auto island = IslandMesh::GenerateStatic(Round(outline), surface, sampler, wall, splines);
    return std::move(island->combined);
}

SurfaceSettings Rim(SurfaceStyle style) {
    SurfaceSettings settings;
    settings.style = style;
    // Both counts are set, so the same helper serves whichever style is asked for.
    settings.bevelIterations = settings.pancakeIterations = 4;
    settings.wallTextureCreepAngle = 45;
    // Closes the mesh at the bottom; without a floor the volume would depend on where the mesh
    // stands.
    settings.fillFloor = true;
    return settings;
}

} // namespace

TEST(OutlineSampling, GivesTheStatedCounts) {
    const Spline outline = CreateRoundedSpline(Rectangle);
    for (const auto& [resolution, count] :
         {std::pair{2, 2}, {12, 11}, {16, 16}, {20, 20}, {24, 24}, {32, 32}, {50, 50}, {64, 64}, {0, 2}}) {
        // The count asked for is not always the count returned: 12 gives 11, and 0 still gives 2.
        SamplerSettings settings{.sampler = Sampler::Fixed, .fixedSampleResolution = resolution};
        EXPECT_EQ(int(Utilities::SampleSplineNormalizedPositions(outline, settings).size()), count)
            << resolution;
    }
    const auto turns = Utilities::SampleSplineNormalizedPositions(outline, {});
    EXPECT_EQ(turns.front(), 0);
    for (std::size_t i = 1; i < turns.size(); ++i) EXPECT_LE(turns[i] - turns[i - 1], 0.053f);
    // The outline is closed, so a sample at 1 would repeat the one at 0.
    EXPECT_LT(turns.back(), 1);
}

TEST(OutlineSampling, TellsWhichWayAnOutlineRuns) {
    // Also with sharp corners, and with the first point in the middle of the lowest edge.
    Points started = Rectangle;
    started.insert(started.begin(), {0, 0, -3});
    for (const Points& points : {Rectangle, started, LShape})
        for (const float radius : {0.0f, 2.0f}) {
            EXPECT_FALSE(Utilities::IsSplineCW(CreateRoundedSpline(points, 0.6f, radius)));
            EXPECT_TRUE(Utilities::IsSplineCW(CreateRoundedSpline(Reversed(points), 0.6f, radius)));
            EXPECT_TRUE(Utilities::IsSplineCW(CreateRoundedSpline(MirroredPoints(points), 0.6f, radius)));
        }
}

TEST(RoundedSplines, CutTheirCorners) {
    const Spline outline = CreateRoundedSpline(Rectangle);
    // Each of the four corners is replaced by two knots, one where the cut begins and one where it
    // ends.
    ASSERT_EQ(outline.Knots().size(), 8u);
    EXPECT_NEAR(glm::distance(outline.Knots()[0].position, Rectangle[0]), 1.2f, 1e-5f);
    EXPECT_NEAR(glm::length(outline.Knots()[0].tangentOut), 0.552f * 0.33f * 1.2f, 1e-5f);
    // Short edges leave room for the next corner; doubled points stay sharp.
    const Spline small = CreateRoundedSpline({{0, 0, 0}, {2, 0, 0}, {2, 0, 2}, {2, 0, 2}, {0, 0, 2}}, 1, 5);
    // The wanted radius of 5 is cut to 0.9 on an edge of 2, so the cuts from both ends take 1.8
    // and cannot meet.
    EXPECT_NEAR(glm::distance(small.Knots()[0].position, {0, 0, 0}), 0.9f, 1e-5f);
    // Three rounded corners give six knots, and the doubled point adds two sharp ones.
    EXPECT_EQ(small.Knots().size(), 8u);
    EXPECT_TRUE(CreateRoundedSpline({{0, 0, 0}, {2, 0, 0}}).Knots().empty());
}

TEST(RimProfiles, FollowTheirStyle) {
    struct {
        SurfaceStyle style;
        std::uint32_t iterations;
        int creepAngle, subdivisions;
        std::size_t rows;
        int materialChange;
    } const cases[] = {
        {SurfaceStyle::Flat, 1, 0, 0, 2, 0},     {SurfaceStyle::Flat, 1, 0, 2, 4, 0},
        {SurfaceStyle::Beveled, 1, 0, 0, 4, 2},  {SurfaceStyle::Beveled, 4, 45, 0, 7, 3},
        {SurfaceStyle::Chamfer, 2, 50, 0, 6, 2}, {SurfaceStyle::Chamfer, 0, 0, 1, 3, 0},
        {SurfaceStyle::Pancake, 2, 45, 0, 5, 3}, {SurfaceStyle::Beveled, 0, 0, 0, 4, 2},
    };
    for (const auto& [style, iterations, creepAngle, subdivisions, rows, materialChange] : cases) {
        SurfaceSettings surface{
            .style = style, .bevelIterations = iterations, .wallTextureCreepAngle = creepAngle};
        // The iterations column of the table stands for either style's count, so it goes into both
        // settings.
        surface.pancakeIterations = iterations;
        const RimProfile profile(surface, {.subdivisions = subdivisions});
        // Flat rims have two rows plus one for each subdivision. A Chamfer with no iterations
        // follows the same rule, 2 + 1 = 3, while a Beveled one with none still gets the four rows
        // of a single iteration.
        EXPECT_EQ(profile.column.size(), rows) << int(style);
        EXPECT_EQ(profile.materialChangeIndex, materialChange) << int(style);
        // Whatever the style, the column ends at full depth and without an inset.
        EXPECT_FLOAT_EQ(profile.column.back().verticalOffset, 1);
        EXPECT_FLOAT_EQ(profile.column.back().normalOffset, 0);
    }
    const RimProfile round({.style = SurfaceStyle::Beveled}, {});
    EXPECT_NEAR(round.column[1].verticalOffset, 0.25f, 1e-6f);
    EXPECT_NEAR(round.column[1].normalOffset, 0.25f, 1e-6f);
}

TEST(IslandMeshes, FaceOutwardsWhicheverWayTheOutlineRuns) {
    const WallSettings wall{.height = 2, .wallTaper = 0.4f, .subdivisions = 1};
    for (const SurfaceStyle style :
         {SurfaceStyle::Flat, SurfaceStyle::Beveled, SurfaceStyle::Pancake, SurfaceStyle::Chamfer})
        for (const Points& outline : {Rectangle, Reversed(Rectangle), MirroredPoints(Rectangle)}) {
            SCOPED_TRACE(int(style));
            auto mesh = Build(outline, Rim(style), wall);
            const double volume = VolumeOf(mesh);
            // VolumeOf is signed, so this also fails when the faces point inwards. With a wall
            // height of 2, the volume must exceed that of a straight block over the outline.
            EXPECT_GT(volume, 2 * AreaOf(Round(Rectangle)));
            for (Vec3& position : mesh.positions) position += Vec3(10, 20, -30);
            EXPECT_NEAR(VolumeOf(mesh), volume, 0.1); // only a closed surface holds the same everywhere

            for (const Points& hole : {LShape, Reversed(LShape)})
                for (const std::size_t part : {0, 1})
                    EXPECT_EQ(FacesOf(Build(outline, Rim(style), wall, {hole}), part).against, 0) << part;
        }
}

TEST(IslandMeshes, TheTopIsTheOutlineLessItsHoles) {
    const Points pond{{1, 0, 1}, {4, 0, 1}, {4, 0, 3}, {1, 0, 3}};
    const double whole = AreaOf(Round(Rectangle));
    for (const std::vector<Points>& holes : {std::vector<Points>{},
                                             {LShape},
                                             {Reversed(LShape)},
                                             {MirroredPoints(LShape), MirroredPoints(pond)},
                                             {LShape, pond}}) {
        // The holes of a case do not overlap, so their areas can simply be subtracted one by one.
        double expected = whole;
        for (const Points& points : holes) expected -= AreaOf(Round(points));
        EXPECT_NEAR(FacesOf(Build(Rectangle, {}, {}, holes), 0).up, expected, 1e-3);
        // Compared with the area of the forward outline, hence the wider tolerance.
        EXPECT_NEAR(FacesOf(Build(Reversed(Rectangle), {}, {}, holes), 0).up, expected, 0.02);
    }
    // Every resolution, also those that sample the first point twice.
    for (const int resolution : {3, 4, 5, 8, 10, 12, 16, 64}) {
        const SamplerSettings settings{.sampler = Sampler::Fixed, .fixedSampleResolution = resolution};
        // A coarse resolution changes the polygon itself, so the expected area is sampled with the
        // same settings.
        EXPECT_NEAR(FacesOf(Build(Rectangle, {}, {}, {}, settings), 0).up, AreaOf(Round(Rectangle), settings),
                    1e-3)
            << resolution;
    }
}

TEST(IslandMeshes, RimsOfHolesAreLitFromAbove) {
    const auto mesh =
        Build(Rectangle, {.style = SurfaceStyle::Beveled, .bevelIterations = 4}, {.height = 2}, {LShape});
    // Only corners used by part 0 are checked, as wall normals are free to point elsewhere.
    for (const std::uint32_t corner : mesh.parts[0]) EXPECT_GE(mesh.normals[corner].y, -1e-5f);
}

TEST(IslandMeshes, DarkenWithDepthAlsoInHoles) {
    WallSettings wall;
    wall.vertColorGradient.stops = {{0, Color{1, 1, 1, 1}}, {1, Color{0, 0, 0, 1}}};
    const auto mesh = Build(Rectangle, {}, wall, {LShape});
    ASSERT_EQ(mesh.colors.size(), mesh.positions.size());
    // Without subdivisions the vertices lie either at the top or at the bottom, at y = -1, so -0.5
    // separates them and no colour in between occurs. Settings that add rows would need another
    // expectation.
    for (std::size_t i = 0; i < mesh.positions.size(); ++i)
        EXPECT_NEAR(mesh.colors[i].r, mesh.positions[i].y > -0.5f ? 1 : 0, 1e-5f);
}

TEST(IslandMeshes, RepeatTheWallsTextureInWholeNumbers) {
    const float length = Round(Rectangle).Length();
    // The length divided by the scale is rounded, with halves going to the even number: 2.5 gives
    // 2 and 3.5 gives 4. A tenth of a repeat and a scale of 0 both end up as 1, so the texture
    // always meets itself at the seam.
    for (const auto& [scale, repeats] :
         {std::pair{length / 2.5f, 2}, {length / 3.5f, 4}, {length * 10, 1}, {0.0f, 1}}) {
        const auto mesh = Build(Rectangle, {}, {.uvScale = {scale, 1}});
        float most = 0;
        for (const std::uint32_t corner : mesh.parts[1]) most = std::max(most, mesh.uvs[corner].x);
        EXPECT_FLOAT_EQ(most, float(repeats));
    }
}

TEST(IslandMeshes, TiltNoFurtherThanTheirShapeAllows) {
    const Vec3 wanted = AngleAxis(20, Forward) * Up;
    const SurfaceSettings surface{.surfaceNormal = wanted};
    const auto island = IslandMesh::GenerateStatic(Round(Rectangle), surface, {}, {});
    // The 20 degrees asked for are limited to 45 * 1 / 8 = 5.625 degrees. The rectangle reaches 5
    // along x, so its raised edge stands at 5 * sin(5.625 degrees), about 0.49, while the bottom
    // stays level at -1.
    const float most = 45 * 1 / 8.0f;
    EXPECT_EQ(surface.surfaceNormal, wanted); // the next island starts afresh
    EXPECT_NEAR(AngleBetween(island->meshData.GetSurfaceSettings().surfaceNormal, Up), most, 0.01f);
    const Bounds bounds = island->combined.GetBounds();
    EXPECT_NEAR(bounds.Max().y, 5 * std::sin(most * DegreesToRadians), 0.01f);
    EXPECT_NEAR(bounds.Min().y, -1, 0.01f);
}

TEST(IslandMeshes, TwistFromTheBottomUp) {
    const auto mesh = Build(Rectangle, {.screw = 0.5f}, {}, {LShape});
    Vec3 top(0), bottom(0);
    for (const Vec3 position : mesh.positions) {
        // Collects the largest reach of the upper and lower vertices separately, as only the upper
        // ones turn.
        Vec3& most = position.y > -0.5f ? top : bottom;
        most = glm::max(most, glm::abs(position));
    }
    // The long side, which reaches 5 along x at the bottom, lies along z at the top, so a screw of
    // 0.5 makes 90 degrees.
    EXPECT_NEAR(top.z, 5, 1e-3f); // a quarter turn
    EXPECT_NEAR(bottom.x, 5, 1e-3f);
}

TEST(IslandMeshes, CanBeFlatShadedAndTurnedInsideOut) {
    SurfaceSettings surface = Rim(SurfaceStyle::Chamfer);
    const WallSettings wall{.height = 2, .flatShade = true};
    const auto mesh = Build(Rectangle, surface, wall);
    EXPECT_EQ(FacesOf(mesh, 0).against + FacesOf(mesh, 1).against, 0);
    // Indices come in threes, one triangle each, and flat shading gives the corners of a triangle
    // the same normal.
    for (std::size_t i = 0; i < mesh.parts[1].size(); i += 3)
        EXPECT_EQ(mesh.normals[mesh.parts[1][i]], mesh.normals[mesh.parts[1][i + 1]]);
    surface.invertHull = true;
    const auto inverted = Build(Rectangle, surface, wall);
    // Turning the hull inside out flips the sign of the volume but not its size.
    EXPECT_NEAR(VolumeOf(inverted), -VolumeOf(mesh), 1e-3);
    EXPECT_EQ(FacesOf(inverted, 0).against, 0);
}

TEST(IslandMeshes, NeedAnOutline) {
    // Declared before the subscription, whose lambda holds a reference to it. Messages of any
    // level are collected, so an extra one would fail the comparison too.
    std::vector<std::string> warnings;
    const auto log =
        Log::OnWritten().Subscribe([&](LogLevel, const std::string& text) { warnings.push_back(text); });
    EXPECT_FALSE(IslandMesh::GenerateStatic(Spline(), {}, {}, {}));
    EXPECT_EQ(warnings, std::vector<std::string>{"Spline needs at least two points!"});
}
