/*
 * Plants blades in a grass field, cuts and bends them with a Saw and looks at the counts, the
 * events and the instances handed to the graphics. A test fills positions and calls Plant, which
 * takes its blades from there; to plant again it calls Dispose first. DrawnAt then finds a blade
 * by its place in the drawn batch. Cutting shows in the events and in the height of the blade,
 * bending only after a step of the world.
 */
#include "engine/core/Random.h"
#include "engine/render/Graphics.h"
#include "engine/scene/World.h"
#include "units/grass/QorGrassGPUInstancing.h"

#include <gmock/gmock.h>

using namespace TalvexGrass;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

struct Saw final : IGrassCutter, IGrassBender {
    Vec3 place;
    float radius;
    Saw(Vec3 place, float radius) : place(place), radius(radius) {}
    float CutRadius() const override { return radius; }
    float BendRadius() const override { return radius; }
    Vec3 Position() const override { return place; }
};

struct GrassField : testing::Test {
    World world;
    QorGrassGPUInstancing& field = world.Create("Field").Add<QorGrassGPUInstancing>();
    std::vector<Vec3> positions;
    std::vector<std::pair<int, int>> changes;
    // Declared after the list it writes to, so it is destroyed first and can't write to a dead
    // one.
    Subscription listening = field.OnGrassesCountChanged.Subscribe(
        [this](IReadableGrass&, int from, int to) { changes.emplace_back(from, to); });

    // Needs positions to be filled beforehand; turns is either empty or holds one rotation for
    // each position.
    void Plant(bool shouldDrawIfCut = true, const std::vector<Quat>& turns = {}) {
        const std::size_t count = positions.size();
        field.grassMesh = std::make_shared<Mesh>(MeshData{.positions = {{0, 0, 0}, {0, 1, 0}, {0.1f, 0, 0}}});
        field.grassMaterials = {std::make_shared<Material>()};
        field.InitializeByPregenerated(positions, std::vector<Vec3>(count, Vec3(1)),
                                       turns.empty() ? std::vector<Quat>(count, NoRotation) : turns,
                                       {Vec3(0), Vec3(100)}, shouldDrawIfCut);
    }
    const InstanceBatch& Batch() const { return *world.graphics.batches.front(); }
    /// How the blade at a place is drawn.
    const Instance& DrawnAt(Vec3 place) const {
        // Compares floats exactly, which works because the places are drawn just as they were
        // planted.
        for (std::size_t i = 0; i < Batch().GetCount(); ++i)
            if (Batch().Get(i).GetPosition() == place) return Batch().Get(i);
        throw std::runtime_error("no blade there");
    }
};

TEST_F(GrassField, CutsWhatLiesWithinTheCircleAndLeavesTheRim) {
    // Seen from above, the first two are 0 and 1.9 away from the saw and fall. The next two are
    // exactly 2 away, on the rim, and stay.
    positions = {{0, 0, 0}, {1.9f, 3, 0}, {2, 0, 0}, {0, 0, -2}, {5, 0, 5}};
    Plant();
    std::vector<std::tuple<int, Vec3, Vec3>> cuts;
    const auto listen = field.OnCut.Subscribe([&](const Mat4& pose, int index, Vec3 saw, float seed) {
        cuts.emplace_back(index, Vec3(pose[3]), saw);
        // The seed told with the cut is the one the blade is drawn with, so whatever listens can
        // match its look.
        EXPECT_EQ(seed, DrawnAt(Vec3(pose[3])).bend.w);
    });
    const Vec3 place(0, 7, 0); // height doesn't matter
    EXPECT_TRUE(field.Cut(Saw(place, 2)));
    EXPECT_THAT(cuts,
                UnorderedElementsAre(std::tuple(0, positions[0], place), std::tuple(1, positions[1], place)));
    EXPECT_THAT(changes, ElementsAre(std::pair(5, 3)));
    EXPECT_FLOAT_EQ(field.LeftPercent(), 0.6f);
    EXPECT_FALSE(field.IsGrassAlive(1));
    EXPECT_TRUE(field.IsGrassAlive(2));
    EXPECT_LT(DrawnAt(positions[1]).bend.y, 0.1f);
    EXPECT_EQ(DrawnAt(positions[2]).bend.y, 1);

    // Neither a mown place nor an empty one counts as a cut, and no change of the count is told.
    EXPECT_FALSE(field.Cut(Saw(place, 2)));
    EXPECT_FALSE(field.Cut(Saw({50, 0, 50}, 2)));
    EXPECT_EQ(changes.size(), 1u);
}

TEST_F(GrassField, StubbleLiesInBandsAlongTheWayOfTheSaw) {
    for (const Vec3 way : {Vec3(1, 0, 0), Vec3(0.6f, 0, -0.8f)}) {
        // At a right angle to the way and 0.8 long, so still inside the saw's radius of 1. For the
        // slanted way it is (0.64, 0, 0.48).
        const Vec3 aside(-way.z * 0.8f, 0, way.x * 0.8f);
        positions = {way * 2.0f, way * 5.3f, way * 3.0f + aside, way * 6.1f - aside};
        field.Dispose();
        Plant();
        // Moves in steps of 0.1, far shorter than the radius, so each blade is caught near the
        // front of the circle. Those in the middle of the track lie one way and those near either
        // edge the other.
        for (int i = 0; i < 80; ++i) field.Cut(Saw(way * 0.1f * float(i), 1));
        EXPECT_NEAR(DrawnAt(positions[0]).bend.x, 1, 0.01f);
        EXPECT_NEAR(DrawnAt(positions[1]).bend.x, 1, 0.01f);
        EXPECT_NEAR(DrawnAt(positions[2]).bend.x, -1, 0.01f);
        EXPECT_NEAR(DrawnAt(positions[3]).bend.x, -1, 0.01f);
    }
}

TEST_F(GrassField, FindsEveryBladeInAnyField) {
    // A fixed seed, so a failure can be repeated.
    Random random(4);
    for (const bool shouldDrawIfCut : {true, false}) {
        positions.clear();
        for (int i = 0; i < 2500; ++i) {
            // Two declarations rather than two arguments of one call, since C++ doesn't fix the
            // order in which arguments are evaluated and the field could differ between compilers.
            const float x = random.Float(-20, 30), z = random.Float(5, 25);
            positions.emplace_back(x, 0, z);
        }
        field.Dispose();
        Plant(shouldDrawIfCut);
        std::vector<bool> alive(positions.size(), true);
        for (int cut = 0; cut < 40; ++cut) {
            // The circles reach up to 5 beyond the field on every side, so some hang over its
            // border.
            const float x = random.Float(-25, 35), z = random.Float(0, 30), radius = random.Float(0.1f, 6);
            field.Cut(Saw({x, 0, z}, radius));
            for (std::size_t i = 0; i < positions.size(); ++i) {
                const Vec2 off(positions[i].x - x, positions[i].z - z);
                // A plain search through all blades, with the rim left out as the field does it,
                // serves as the measure.
                if (glm::dot(off, off) < radius * radius) alive[i] = false;
            }
        }
        std::vector<bool> found;
        for (int i = 0; i < field.StartCount(); ++i) found.push_back(field.IsGrassAlive(i));
        EXPECT_EQ(found, alive);
        EXPECT_EQ(field.CurrentCount(), std::ranges::count(alive, true));
        // Makes sure that the comparison wasn't won by a field that is mown completely.
        EXPECT_GT(field.CurrentCount(), 0);
    }
}

TEST_F(GrassField, RemovedBladesAreNotDrawn) {
    positions = {{0, 0, 0}, {4, 0, 0}};
    Plant(false);
    field.Cut(Saw(Vec3(0), 1));
    // Cut blades stay in the batch with their height scaled to 0, so the places of the others
    // don't shift.
    EXPECT_EQ(DrawnAt(positions[0]).row1.y, 0);
    EXPECT_EQ(DrawnAt(positions[1]).row1.y, 1);
}

TEST_F(GrassField, FallsAsAWholeAndSaysSoEvenWhenNothingIsLeft) {
    for (int i = 0; i < 40; ++i) positions.emplace_back(i, 0, 0);
    Plant();
    // Fells blades 0 to 29 and leaves 10. The listener comes only afterwards, so it counts just
    // those of CutAll.
    field.Cut(Saw(Vec3(0), 29.5f));
    int cuts = 0;
    const auto listen = field.OnCut.Subscribe([&](const Mat4&, int, Vec3, float) { ++cuts; });
    field.CutAll();
    field.CutAll();
    EXPECT_EQ(cuts, 10);
    // The second CutAll cuts nothing but still tells of a change from 0 to 0.
    EXPECT_THAT(changes, ElementsAre(std::pair(40, 10), std::pair(10, 0), std::pair(0, 0)));
}

TEST_F(GrassField, BladesLeanAwayFromTheSawHoweverTheyAreTurned) {
    positions = {{1, 0, 0}, {0, 0, 1}, {0, 0, 0}, {3, 0, 0}};
    Plant(true, {AngleAxis(70, Up), AngleAxis(200, Up), NoRotation, NoRotation});
    // Bending is asked for anew before every step, because blades left alone rise again.
    for (int i = 0; i < 60; ++i) {
        field.Bend(Saw(Vec3(0), 3));
        world.Step(0.02f);
    }
    const auto lean = [&](std::size_t blade) {
        const Instance& drawn = DrawnAt(positions[blade]);
        // The bend is stored in the blade's own turned space. Its products with the first and
        // third row of the matrix give the lean along the world's x and z; the last 0 keeps the
        // position out.
        const Vec4 tip(drawn.bend.x, 0, drawn.bend.z, 0);
        return Vec2(glm::dot(drawn.row0, tip), glm::dot(drawn.row2, tip));
    };
    EXPECT_GT(lean(0).x, 0.5f);
    EXPECT_NEAR(lean(0).y, 0, 0.001f);
    EXPECT_GT(lean(1).y, 0.5f);
    EXPECT_NEAR(lean(1).x, 0, 0.001f);
    EXPECT_EQ(lean(2), Vec2(0)); // right below the saw
    EXPECT_EQ(lean(3), Vec2(0)); // on the rim
}

TEST_F(GrassField, BladesRiseAgainAndThenCostNothing) {
    positions = {{1, 0, 0}, {9, 0, 0}};
    Plant();
    InstanceList& drawn = world.graphics.batches.front()->GetInstances();
    field.Bend(Saw(Vec3(0), 3));
    world.Step(0.02f);
    EXPECT_GT(DrawnAt(positions[0]).bend.x, 0.1f);
    for (int i = 0; i < 600; ++i) world.Step(0.02f);
    // Exactly 0, not just close to it: only a blade fully at rest lets the field stop writing to
    // the instance list, which the unchanged version shows.
    EXPECT_EQ(DrawnAt(positions[0]).bend.x, 0);
    const auto version = drawn.GetVersion();
    world.Step(0.02f);
    EXPECT_EQ(drawn.GetVersion(), version);
}

TEST_F(GrassField, IsSeenOnlyWhileItIsAvailable) {
    positions = {{1, 0, 0}};
    Plant();
    EXPECT_TRUE(Batch().isVisible);
    field.SetUpdateAvailable(false);
    EXPECT_FALSE(Batch().isVisible);
    field.SetUpdateAvailable(true);
    // Being available and being active are both needed, so either one alone hides the field.
    field.GetObject().SetActive(false);
    EXPECT_FALSE(Batch().isVisible);
    field.GetObject().SetActive(true);
    EXPECT_TRUE(Batch().isVisible);
    field.Dispose();
    EXPECT_THAT(world.graphics.batches, IsEmpty());
}

TEST_F(GrassField, IsCutWithoutAMeshAndMayHaveNoBlades) {
    // Plant isn't called, so there is no mesh: the component switches itself off, but its blades
    // can still be cut.
    field.InitializeByPregenerated({Vec3(0)}, {Vec3(1)}, {NoRotation}, {}, true);
    EXPECT_FALSE(field.IsEnabledSelf());
    EXPECT_TRUE(field.Cut(Saw(Vec3(0), 1)));
    // Indices outside the field count as not alive instead of failing.
    EXPECT_FALSE(field.IsGrassAlive(-1));
    EXPECT_FALSE(field.IsGrassAlive(1));

    field.Dispose();
    Plant();
    EXPECT_EQ(field.StartCount(), 0);
    EXPECT_FALSE(field.Cut(Saw(Vec3(0), 1)));
    // An empty field gives 0 here, not the result of 0 / 0.
    EXPECT_EQ(field.LeftPercent(), 0);
}

} // namespace
