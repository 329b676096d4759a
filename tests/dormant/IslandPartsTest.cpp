/*
 * Checks the moving and generated parts of an island: a mesh rebuilt from its spline, gates that
 * slide open, and ids shared by the children of a zone. The mesh and the gates do their work in
 * the world's steps, so a change is followed by a step before its result is read. The ids need no
 * step.
 */
#include "dormant/islands/Gates.h"
#include "dormant/islands/IslandMeshBehaviour.h"
#include "dormant/presets/UnionIdGenerator.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

using namespace QorCommon;

TEST(IslandMeshBehaviourTest, BuildsItsIslandAnewWhenTheSplineChanges) {
    World world;
    auto& island = world.Create("Island").Add<IslandMesher::IslandMeshBehaviour>();
    world.Step(0.02f);
    EXPECT_FALSE(island.GetObject().Get<MeshRenderer>()); // there is no spline yet

    island.SetSpline(
        {.knots = {{{-3, 0, -3}}, {{3, 0, -3}}, {{3, 0.5f, 3}}, {{-3, 0, 3}}}, .isClosed = true});
    // Heights are flattened when the spline is set: the third knot came in at y = 0.5 and is
    // stored at 0.
    EXPECT_EQ(island.GetSpline().knots[2].position, Vec3(3, 0, 3));
    world.Step(0.02f);
    const auto& renderer = *island.GetObject().Get<MeshRenderer>();
    EXPECT_NEAR(renderer.GetBounds().Max().x, 3, 1e-3f);

    island.SetKnot(1, {{5, 0, -3}});
    world.Step(0.02f);
    // The renderer fetched before the change shows the new bounds, so a rebuild keeps the
    // component and replaces what it draws.
    EXPECT_NEAR(renderer.GetBounds().Max().x, 5, 1e-3f);
}

TEST(GatesTest, OpenAtOnceOrInTime) {
    World world;
    SceneObject& island = world.Create("Island");
    // The island is moved and turned so that gates moved in world space instead of in the island's
    // own would end up in the wrong place.
    island.transform.SetPose({10, 0, 0}, AngleAxis(90, Up));
    auto& gates = island.Add<View::Level::Gates>();
    SceneObject &left = island.AddChild("Left"), &right = island.AddChild("Right");
    gates.gates = {{left, {-2, 0, 0}}, {right, {2, 0, 0}}};
    gates.animationInfo = TweenAnimationInfo(1, Ease::Linear);
    gates.OpenGates();
    for (int i = 0; i < 10; ++i) world.Step(0.05f);
    // Ten steps of 0.05 s are half of the 1 s animation, so the right gate is halfway to 2.
    EXPECT_NEAR(right.transform.GetLocalPosition().x, 1, 0.1f);
    gates.OpenGates(true);
    EXPECT_EQ(left.transform.GetLocalPosition(), Vec3(-2, 0, 0));
    // Opening at once must also end the animation still running, or this step would pull the gates
    // back to somewhere on the way.
    world.Step(0.05f);
    EXPECT_EQ(left.transform.GetLocalPosition(), Vec3(-2, 0, 0));
}

TEST(UnionIdGeneratorTest, ChildrenOfAZoneShareItsId) {
    using namespace View::Level::Presets;
    World world;
    SceneObject &meadow = world.Create("Meadow"), &pond = world.Create("Pond"),
                &field = world.Create("Field");
    meadow.Add<ZoneUnionConfigBehaviour>();
    pond.Add<ZoneUnionConfigBehaviour>();
    EXPECT_EQ(UnionIdGenerator::GetZoneUnionId(field.AddChild("A")), "");
    const std::string id = UnionIdGenerator::GetZoneUnionId(meadow.AddChild("A"));
    const int number = std::stoi(id.substr(id.find('_') + 1)); // they are counted as long as the program runs
    EXPECT_EQ(id, "Meadow_" + std::to_string(number));
    // All zones draw from one running number, so only the distance between two ids can be
    // expected, not the numbers themselves. Asking again for a zone gives the id it already has.
    EXPECT_EQ(UnionIdGenerator::GetZoneUnionId(pond.AddChild("A")), "Pond_" + std::to_string(number + 1));
    EXPECT_EQ(UnionIdGenerator::GetZoneUnionId(meadow.AddChild("B")), id);
}
