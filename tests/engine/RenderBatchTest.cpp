/*
 * Checks which instances a batch reports as changed, and how mesh renderers are gathered into
 * batches. TakeChanges both reads and clears the marks, so a test calls it once to settle the
 * start and again to see what a step has caused. The group tests change renderers in the world,
 * call Update and read the batches back, where order and content show who was put where.
 */
#include "engine/render/Graphics.h"
#include "engine/render/MeshGroups.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

Asset<Mesh> MakeTriangle() {
    return std::make_shared<Mesh>(
        MeshData{.positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}}, .parts = {{0, 1, 2}}});
}

using Runs = std::vector<std::pair<std::size_t, std::size_t>>;

/// What a renderer would upload now; afterwards all of it counts as uploaded.
Runs TakeChanges(InstanceBatch& batch) {
    Runs runs;
    // A run goes from its first instance up to, but not including, its second number.
    batch.GetInstances().TakeChanges([&](std::size_t from, std::size_t to) { runs.emplace_back(from, to); });
    return runs;
}

TEST(RenderBatch, OnlyBlocksWithChangesAreUploaded) {
    constexpr std::size_t Block = InstanceList::Block;
    Graphics graphics;
    InstanceBatch batch(graphics, MakeTriangle(), {});
    batch.Resize(Block * 9 + 10);
    EXPECT_EQ(TakeChanges(batch), (Runs{{0, Block * 9 + 10}}));
    // Changes count by whole blocks, and neighbours join: blocks 2 and 3 become one run from Block
    // * 2 to Block * 4, while block 7 stands alone.
    batch.Change(Block * 2);
    batch.Change(Block * 4 - 1);
    batch.Change(Block * 7 + 1).bend.w = 5;
    EXPECT_EQ(TakeChanges(batch), (Runs{{Block * 2, Block * 4}, {Block * 7, Block * 8}}));
    EXPECT_EQ(TakeChanges(batch), Runs{});

    const auto version = batch.GetInstances().GetVersion();
    // Writing a bend this way raises the version but marks no block, unlike the bend written
    // through Change above.
    batch.ChangeBend(Block * 9 + 9).w = 7;
    EXPECT_NE(batch.GetInstances().GetVersion(), version);
    EXPECT_EQ(TakeChanges(batch), Runs{}) << "bends go their own way";
    // The last instance, at Block * 9 + 9, moves to 17 with its bend of 7. Only the block that
    // holds 17 has to be uploaded, as the end merely gets shorter.
    batch.Remove(17); // the last one takes its place
    EXPECT_EQ(batch.Get(17).bend.w, 7);
    EXPECT_EQ(TakeChanges(batch), (Runs{{0, Block}}));
    // Removing the last one moves nothing, so there is nothing to upload.
    batch.Remove(batch.GetCount() - 1);
    EXPECT_EQ(TakeChanges(batch), Runs{});

    const std::size_t before = batch.GetCount();
    batch.Resize(before + 1);
    // The new instance marks the last block, and the run is cut off at the count instead of
    // reaching the block's end.
    EXPECT_EQ(TakeChanges(batch), (Runs{{Block * 9, before + 1}}));
}

// Things added here share one mesh, so their materials alone decide the group. Groups change when
// Update is called, not when a renderer does.
struct RenderGroups : testing::Test {
    World world;
    Asset<Mesh> mesh = MakeTriangle();
    MeshGroups groups;

    MeshRenderer& Add(std::vector<Asset<Material>> materials = {}) {
        return world.Create("Thing").Add<MeshRenderer>(mesh, std::move(materials));
    }
    void Update() { groups.Update(world.graphics.meshes); }
    // Gives the x of each instance in the order of the batch, so a comparison covers membership
    // and order at once.
    std::vector<float> Places(std::size_t group) {
        std::vector<float> places;
        const InstanceBatch& batch = *groups.GetBatches()[group];
        for (std::size_t i = 0; i < batch.GetCount(); ++i) places.push_back(batch.Get(i).GetPosition().x);
        return places;
    }
};

TEST_F(RenderGroups, ThingsThatLookAlikeAreDrawnTogether) {
    const Asset<Material> wood(std::make_shared<Material>());
    for (int i = 0; i < 3; ++i) Add().GetTransform().SetPosition({i, 0, 0});
    Add({wood}).GetTransform().SetPosition({9, 0, 0});
    Update();
    ASSERT_EQ(groups.GetBatches().size(), 2);
    EXPECT_THAT(Places(0), ElementsAre(0, 1, 2));
    EXPECT_THAT(Places(1), ElementsAre(9));
    // The last triangle stands at 2 and is 1 wide, so the bounds end at 3.
    EXPECT_FLOAT_EQ(groups.GetBatches()[0]->bounds.Max().x, 3);

    // One thing changes group and one drops out. The mover comes before the 9 because a batch
    // follows the order of the world's list, not the order of joining.
    world.graphics.meshes[0]->materials = {wood};
    world.graphics.meshes[1]->GetObject().SetActive(false);
    Update();
    EXPECT_THAT(Places(0), ElementsAre(2));
    EXPECT_THAT(Places(1), ElementsAre(0, 9));
}

TEST_F(RenderGroups, WhatStandsStillIsNotWrittenAgain) {
    for (int i = 0; i < 5; ++i) Add();
    Update();
    InstanceBatch& batch = *groups.GetBatches()[0];
    TakeChanges(batch);
    Update();
    EXPECT_EQ(TakeChanges(batch), Runs{});
    world.graphics.meshes[3]->GetTransform().SetPosition({4, 0, 0});
    world.graphics.meshes[2]->look.tint = {1, 0, 0, 1};
    Update();
    // Things 2 and 3 lie in the same block, so one run covers it, cut off at the count of 5.
    EXPECT_EQ(TakeChanges(batch), (Runs{{0, 5}}));
    // Red is in the lowest byte and alpha in the highest.
    EXPECT_EQ(batch.Get(2).tint, 0xFF0000FFu);
}

TEST_F(RenderGroups, ANewThingNeverPassesForAnOldOne) {
    Add().GetTransform().SetPosition({1, 0, 0});
    Update();
    for (int i = 2; i < 30; ++i) { // may well stand at the same address
        world.graphics.meshes[0]->GetObject().Destroy();
        // The frame ends before the next thing is added, so the old one can be gone and its memory
        // free for reuse. A group that knew things by address alone would keep the old place.
        world.EndFrame();
        Add().GetTransform().SetPosition({i, 0, 0});
        Update();
        EXPECT_THAT(Places(0), ElementsAre(float(i)));
    }
}

} // namespace
