/*
 * Lays out rows of boxes from a small palette and checks where objects and their merged colliders
 * end up, then probes a built garden for blocked and open spots. The row tests go through LayOut,
 * which returns the generator's results for the two Expect helpers to compare. The garden test
 * builds a world for each level variant and asks its physics what stands at chosen points.
 */
#include "devtools/authoring/GridItemsGenerator.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"
#include "level-content/islands/EnvironmentBuilder.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

// Boxes are a centre and half sizes, so the cube is 1 wide and the post 0.2 wide. The arch's
// second box is its opening, which reaches from -0.25 to 0.75 in x.
const std::vector<BoundObject> Palette = {
    {"cube", {{0, 0.5f, 0}, Vec3(0.5f)}},
    {"post", {{0.2f, 1, 0.1f}, {0.1f, 1, 0.1f}}},
    {"arch", {{0, 1, 0}, {1, 1, 0.2f}}, true, {{0.25f, 0.5f, 0}, {0.5f, 0.5f, 0.2f}}}};

std::vector<LineResult> LayOut(const std::vector<LineSettings>& lines) {
    return GridItemsGenerator::GetGenerateInfo(lines, Palette);
}
LineResult LayOut(std::vector<ObjectSettings> objects) {
    return LayOut(std::vector<LineSettings>{{.objects = std::move(objects)}})[0];
}

void ExpectNear(Vec3 a, Vec3 b) {
    EXPECT_NEAR(glm::length(a - b), 0, 1e-5f) << a.x << " " << a.y << " " << a.z;
}
void ExpectBox(const ColliderInfo& box, Vec3 center, Vec3 size) {
    ExpectNear(box.center, center);
    ExpectNear(box.size, size);
}

const ObjectSettings Cube{.boundObject = "cube"}, Post{.boundObject = "post"}, Arch{.boundObject = "arch"};

TEST(Lines, NeighboursShareACollider) {
    const LineResult line = LayOut({Cube, Cube, Post});
    // Objects are packed edge to edge from x = 0, so the post fills 2 to 2.2 and its origin is 2.1
    // - 0.2 = 1.9.
    ExpectNear(line.objects[1].position, {1.5f, 0, 0});
    ExpectNear(line.objects[2].position, {1.9f, 0, -0.1f}); // its box is beside its origin
    ASSERT_EQ(line.colliders.size(), 1u);
    ExpectBox(line.colliders[0], {1.1f, 1, 0}, {2.2f, 2, 1});
}

TEST(Lines, WhatHasNoColliderParts) {
    ObjectSettings ghost = Cube;
    ghost.shouldDisableCollider = true;
    EXPECT_EQ(LayOut({ghost}).colliders.size(), 0u);
    // The ghost still takes the room from 1 to 2, but the collider is cut there.
    const LineResult line = LayOut({Cube, ghost, Post});
    ASSERT_EQ(line.colliders.size(), 2u);
    ExpectBox(line.colliders[0], {0.5f, 0.5f, 0}, Vec3(1));
    ExpectBox(line.colliders[1], {2.1f, 1, 0}, {0.2f, 2, 0.2f});
}

TEST(Lines, AnArchCanBePassed) {
    const LineResult line = LayOut({Cube, Arch, Cube});
    ASSERT_EQ(line.colliders.size(), 2u);
    // The arch stands on 1 to 3 with its opening at 1.75 to 2.75, so the colliders cover 0 to 1.75
    // and 2.75 to 4.
    ExpectBox(line.colliders[0], {0.875f, 1, 0}, {1.75f, 2, 1});
    ExpectBox(line.colliders[1], {3.375f, 1, 0}, {1.25f, 2, 1});
}

TEST(Lines, TurnedObjectsTakeTheRoomThatTheyNeed) {
    for (const float angle : {45.0f, -45.0f}) {
        ObjectSettings turned = Cube;
        turned.rotation.y = angle;
        const LineResult line = LayOut({turned, turned});
        const float wide = std::sqrt(2.0f);
        ExpectNear(line.objects[1].position, {1.5f * wide, 0, 0});
        ASSERT_EQ(line.colliders.size(), 1u);
        ExpectBox(line.colliders[0], {wide, 0.5f, 0}, {2 * wide, 1, wide});
    }
}

TEST(Lines, StartWhereTheOneBeforeEnded) {
    const LineSettings cubes{.rotation = {0, 90, 0}, .objects = {Cube, Cube}},
        above{.connectedSide = Side::Top};
    const auto lines = LayOut({cubes, cubes, {}, above});
    // A turn by 90 degrees about y sends x to -z, so two cubes end at z = -2. Turns add up along
    // the chain: the second line runs at 180 degrees, towards -x.
    ExpectNear(lines[1].position, {0, 0, -2});
    ExpectNear(lines[1].rotation, {0, 180, 0});
    ExpectNear(lines[2].position, {-2, 0, -2});
    EXPECT_TRUE(lines[2].colliders.empty());
    ExpectNear(lines[3].position, {-2, 0.5f, -2}); // over the end of an empty line
    // The type is spelled out because a bare {} would fit both overloads of LayOut.
    EXPECT_TRUE(LayOut(std::vector<LineSettings>()).empty());
}

// The garden that levels can use, with a gate in the middle of its front.
TEST(Lines, FencesStandInTheWayWhereTheyAreSeenInEveryVariant) {
    Game::LevelEnvironment environment;
    Game::ObstacleLevelEnvironmentObject& garden = environment.obstacles.emplace_back();
    garden.position = {2, 0, -3};
    garden.rotation = {0, 30, 0};
    garden.prefab = "obstacles/garden";
    const Game::MatrixRotateAroundInfo turn{{1, 0, 2}, 70};
    for (const Game::LevelVariant& variant : {Game::LevelVariant{},
                                              {turn, {}},
                                              {{}, {{{3, 0, 0}, {1, 0, 0}}}},
                                              {turn, {{{3, 0, 0}, {0, 0, 1}}}}}) {
        World world;
        BuildEnvironment(world.Create("Level"), environment, {}, variant);
        world.physics.Step(0.02f);
        // Places are given in the garden's own axes; its turn and position come first and the
        // variant last, as that moves the whole level.
        const auto isFree = [&](Vec3 place) {
            const Vec3 authored = garden.position + FromEuler(garden.rotation) * place;
            return world.physics.Overlap(variant.Apply(authored), 0.05f).empty();
        };
        for (const Vec3 fence : {Vec3(0.3f, 0.5f, 0),
                                 {4.4f, 0.5f, 0},
                                 {12.3f, 0.5f, 0},
                                 {12.6f, 0.5f, 4},
                                 {1, 0.5f, 8.4f},
                                 {0, 0.5f, 7}})
            EXPECT_FALSE(isFree(fence)) << fence.x << " " << fence.z;
        // The gate is centred on 6.3, half of the 12.6 where the far side stands: x = 4.4 is still
        // fence, while 4.8 and 7.8 are open.
        for (const Vec3 way : {Vec3(4.8f, 0.5f, 0), {7.8f, 0.5f, 0}, {6.3f, 0.5f, 4.2f}, {1, 0.5f, 1}})
            EXPECT_TRUE(isFree(way)) << way.x << " " << way.z;
    }
}

} // namespace
