/*
 * Builds two islands, one with a pond, in six variants of turning and mirroring, and checks the
 * land, walls and sea that come out. Shores lists points on the outlines in the islands' own
 * space, which a test carries through the island's place and the variant into the world. There
 * Built tells from the meshes whether land is at a point, and from physics whether a wall is. The
 * tests of bounds and random points work on the authored data without building anything.
 */
#include "level-content/islands/EnvironmentBuilder.h"

#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"
#include "tests/level-content/LevelTest.h"

#include <cmath>

using namespace Engine;
using namespace Game;

namespace {

// Layer numbers: IsLand compares objects with the first, HasWall shifts the second into a mask.
constexpr int Islands = 11, Borders = 13;

/// A turned island with an L-shaped pond, and a smaller one whose outline runs the other way.
LevelEnvironment MakeIslands() {
    LevelEnvironment environment;
    IslandGenerator& large = environment.generators.emplace_back();
    large.config = "walled";
    large.position = {2, 0, 1};
    large.rotation = {0, 30, 0};
    large.isRect = true;
    large.size = {20, 14};
    large.tangentScale = 1;
    large.cutouts = {{{{-6, 0, -4}, {4, 0, -4}, {4, 0, 0}, {-2, 0, 0}, {-2, 0, 4}, {-6, 0, 4}}}};
    IslandGenerator small = large;
    small.position = {-22, 0, 3};
    small.isRect = false;
    small.pointOffsets = {{0, 0, 5}, {4, 0, 3}, {5, 0, -2}, {0, 0, -5}, {-4, 0, -3}, {-5, 0, 2}};
    small.cutouts.clear();
    // Adding may move the elements, so the reference large is not to be used after this.
    environment.generators.push_back(small);
    return environment;
}

// A point on an outline and a unit vector across it, before the island is turned or moved. For the
// smaller island the middle of (0, 5) and (4, 3) is (2, 4), and (1, 2) / sqrt(5) stands square to
// that edge.
struct Shore {
    int island;
    Vec3 place, outwards; // to the water
};
const Shore Shores[] = {
    {0, {10, 0, 1}, {1, 0, 0}},
    {0, {-10, 0, 1}, {-1, 0, 0}},
    {0, {3, 0, 7}, {0, 0, 1}},
    {0, {3, 0, -7}, {0, 0, -1}},
    {0, {-6, 0, 0}, {1, 0, 0}}, // the pond's
    {0, {-2, 0, 2}, {-1, 0, 0}},
    {0, {1, 0, 0}, {0, 0, -1}},
    {1, {2, 0, 4}, Vec3(1, 0, 2) / std::sqrt(5.0f)},
    {1, {4.5f, 0, 0.5f}, Vec3(5, 0, 1) / std::sqrt(26.0f)},
};

const std::pair<const char*, LevelVariant> Variants[] = {
    {"plain", {}},
    {"turned", {MatrixRotateAroundInfo{{1, 0, 2}, 110}, {}}},
    {"mirrored along x", {{}, MirrorLevelInfo{{1, 0, 2}, {1, 0, 0}}}},
    {"mirrored along z", {{}, MirrorLevelInfo{{1, 0, 2}, {0, 0, 1}}}},
    {"mirrored along both", {{}, MirrorLevelInfo{{0, 0, 0}, {1, 0, 1}}}},
    {"turned and mirrored", {MatrixRotateAroundInfo{{1, 0, 2}, 70}, MirrorLevelInfo{{3, 0, 0}, {1, 0, 0}}}},
};

struct Built {
    World world;
    SceneObject& environment;

    explicit Built(const LevelVariant& variant)
        : environment(BuildEnvironment(world.Create("Level"), MakeIslands(), {}, variant)) {
        world.physics.Step(0.02f);
    }
    bool HasWall(Vec3 point) const { return !world.physics.Overlap(point, 0.02f, 1u << Borders).empty(); }

    /// Whether something of an island can be seen from above at the point.
    bool IsLand(Vec3 point) const {
        for (const auto* renderer : environment.GetAllBelow<MeshRenderer>()) {
            if (renderer->GetObject().layer != Islands) continue;
            const Mat4 place = renderer->GetTransform().GetMatrix();
            const auto& mesh = renderer->mesh->GetData();
            for (const auto& part : mesh.parts)
                for (std::size_t i = 0; i < part.size(); i += 3) {
                    Vec3 corners[3];
                    for (std::size_t k = 0; k < 3; ++k)
                        corners[k] = TransformPoint(place, mesh.positions[part[i + k]]) - point;
                    // The corners must go round the point in one direction, which makes y of the
                    // three products positive. Triangles that face down give negative values and
                    // don't count, so a mirrored mesh has to keep its faces upwards to pass.
                    // Height plays no part, as y of a product depends on x and z alone.
                    bool isInside = true;
                    for (int k = 0; k < 3; ++k)
                        isInside &= glm::cross(corners[k], corners[(k + 1) % 3]).y > 0;
                    if (isInside) return true;
                }
        }
        return false;
    }
};

using EnvironmentBuilder = LevelTest;

} // namespace

TEST_F(EnvironmentBuilder, WallsStandBeyondEveryShore) {
    const LevelEnvironment authored = MakeIslands();
    for (const auto& [name, variant] : Variants) {
        const Built built(variant);
        for (const Shore& shore : Shores) {
            SCOPED_TRACE(std::string(name) + ", shore " + std::to_string(&shore - Shores));
            const IslandGenerator& island = authored.generators[std::size_t(shore.island)];
            // Goes from the shore towards the water by the given way: turned with the island,
            // moved to its place, then put through the variant.
            const auto beyond = [&](float way) {
                return variant.Apply(island.position +
                                     FromEuler(island.rotation) * (shore.place + shore.outwards * way));
            };
            EXPECT_TRUE(built.IsLand(beyond(-0.1f)));
            EXPECT_FALSE(built.IsLand(beyond(0.5f)));
            // The rim's 0.3 and the wall's own 0.5.
            EXPECT_FALSE(built.HasWall(beyond(0.7f)));
            EXPECT_TRUE(built.HasWall(beyond(0.9f)));
        }
    }
}

TEST(IslandGenerator, BoundsFollowItsPlaceAndTurn) {
    IslandGenerator island{.position = {5, 1, 0}, .rotation = {0, 90, 0}};
    island.pointOffsets = {{1, 0, 0}, {4, 0, 0}, {4, 0, 2}};
    // A turn of 90 takes (x, 0, z) to (z, 0, -x), so (4, 0, 2) becomes (2, 0, -4), and (7, 1, -4)
    // with the position added.
    const Bounds bounds = island.GetWorldBounds();
    EXPECT_LT(glm::distance(bounds.Min(), Vec3(5, 1, -4)), 1e-4f);
    EXPECT_LT(glm::distance(bounds.Max(), Vec3(7, 1, -1)), 1e-4f);
}

TEST_F(EnvironmentBuilder, TheSeaKnowsTheWayToEveryShore) {
    for (const auto& [name, variant] : Variants) {
        SCOPED_TRACE(name);
        Built built(variant);
        const SceneObject& sea = *built.environment.Find("Sea");
        const auto& water = sea.Get<MeshRenderer>()->mesh->GetData();
        int wrong = 0;
        for (std::size_t i = 0; i < water.positions.size(); ++i) {
            const float way = water.uvs[i].y; // below 0 under land
            // Close to the shore rounding could decide the answer, so those points are left out,
            // as are those more than 5 out.
            if (std::abs(way) < 0.1f || way > 5) continue;
            wrong += built.IsLand(TransformPoint(sea.transform.GetMatrix(), water.positions[i])) != (way < 0);
        }
        EXPECT_EQ(wrong, 0);
    }
}

TEST_F(EnvironmentBuilder, RandomPointsLieOnTheWalkableIsland) {
    LevelEnvironment environment = MakeIslands();
    for (int i = 0; i < 50; ++i) {
        const Vec3 center(2, 3, 1);
        const auto point = environment.SamplePositionOnSurfaceCollidedIsland(center, 5, 9, 90, 180, 100);
        ASSERT_TRUE(point);
        EXPECT_TRUE(environment.generators[0].ContainsWorldPoint(*point));
        const Vec3 way = *point - center;
        // Angles from 90 to 180 cover the quarter with x below and z above the center, and
        // distances from 5 to 9 are 7 give or take 2. The height stays that of the center.
        EXPECT_TRUE(way.x <= 0 && way.y == 0 && way.z >= 0);
        EXPECT_NEAR(glm::length(way), 7, 2.001f);
    }
    // The second island is about 24.1 away and reaches 5.4 from its middle, so a ring that starts
    // at 30 holds no land.
    EXPECT_FALSE(environment.SamplePositionOnSurfaceCollidedIsland({2, 0, 1}, 30, 40));
    environment.generators.clear();
    EXPECT_FALSE(environment.SamplePositionOnSurfaceCollidedIsland({2, 0, 1}, 0, 1));
}
