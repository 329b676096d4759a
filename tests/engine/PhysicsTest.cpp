/*
 * Steps a physics world by hand and checks bodies, colliders, triggers, collisions and queries.
 * The tests place objects with the helpers of the fixture, call Run and compare positions or the
 * list of events heard. Nothing moves between steps unless a test writes a pose or interpolates.
 * Events are compared as text and in order, so the order in which objects are made matters too.
 * The last test runs without the fixture and compares two whole simulations.
 */
#include "engine/physics/Physics.h"

#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

// Fifty steps make a second, so Run(500) is ten seconds.
constexpr float Step = 0.02f;

// The world comes first and is destroyed last, so the subscriptions end while their colliders
// still exist.
struct PhysicsTest : testing::Test {
    World world;
    std::vector<std::string> heard;
    std::vector<Subscription> subscriptions;

    SceneObject& Place(std::string name, Vec3 position, int layer = 0) {
        SceneObject& object = world.Create(std::move(name));
        object.transform.SetPosition(position);
        object.layer = layer;
        return object;
    }
    SceneObject& Ball(std::string name, Vec3 position, float radius = 0.5f, int layer = 0) {
        SceneObject& object = Place(std::move(name), position, layer);
        object.Add<SphereCollider>(radius);
        return object;
    }
    // The box is 1 high and its middle lies at -0.5, so its top is at height 0. A ball of radius
    // 0.5 thus rests at 0.5.
    SceneObject& Floor(int layer = 0) {
        SceneObject& floor = Place("floor", {0, -0.5f, 0}, layer);
        floor.Add<BoxCollider>(Vec3(0), Vec3(40, 1, 40));
        return floor;
    }
    SphereCollider& Trigger(SceneObject& object, float radius) {
        auto& trigger = object.Add<SphereCollider>(radius);
        trigger.isTrigger = true;
        Listen(trigger);
        return trigger;
    }
    // Writes down what the collider tells, with its own name in front. The name is copied now, so
    // a later change of it doesn't show. The subscriptions go to the fixture, to last for the
    // whole test.
    void Listen(Collider& collider) {
        const std::string own = collider.GetObject().name;
        subscriptions.push_back(collider.OnTriggerEnter.Subscribe(
            [=, this](Collider& other) { heard.push_back(own + " +" + other.GetObject().name); }));
        subscriptions.push_back(collider.OnTriggerExit.Subscribe(
            [=, this](Collider& other) { heard.push_back(own + " -" + other.GetObject().name); }));
        subscriptions.push_back(collider.OnCollisionEnter.Subscribe([=, this](const Contact& contact) {
            heard.push_back(own + " hits " + contact.other.GetObject().name);
        }));
        subscriptions.push_back(collider.OnCollisionExit.Subscribe(
            [=, this](Collider& other) { heard.push_back(own + " leaves " + other.GetObject().name); }));
    }
    // Forgets what was heard earlier, so the result covers just these steps.
    std::vector<std::string> Run(int steps = 1) {
        heard.clear();
        for (int i = 0; i < steps; ++i) world.physics.Step(Step);
        return heard;
    }
};
using Heard = std::vector<std::string>;

TEST_F(PhysicsTest, CrateComesToRestOnTheFloorAndSleeps) {
    Floor();
    SceneObject& crate = Place("crate", {0, 2, 0});
    crate.Add<BoxCollider>(Vec3(0, 0.5f, 0), Vec3(1)); // its origin is at the bottom
    Body& body = crate.Add<Body>();
    // Tilted, so it lands on an edge and has to tip over before it can rest.
    crate.transform.SetRotation(AngleAxis(20, Forward));
    Run(500);
    // Takes the middle and not the origin: whichever side it comes to lie on, the middle of a unit
    // cube is 0.5 above the floor.
    EXPECT_NEAR(crate.transform.ToWorld({0, 0.5f, 0}).y, 0.5f, 0.02f);
    EXPECT_TRUE(body.IsSleeping());
    const Vec3 rest = crate.transform.GetPosition();
    Run(50);
    // Compared exactly: a sleeping body must not creep at all.
    EXPECT_EQ(crate.transform.GetPosition(), rest);
}

TEST_F(PhysicsTest, SleepersFallWhenTheirGroundGoes) {
    SceneObject& floor = Floor();
    SceneObject& ball = Ball("ball", {0, 0.5f, 0});
    Body& body = ball.Add<Body>();
    Run(300);
    ASSERT_TRUE(body.IsSleeping());
    // Nothing touches the ball itself; losing its support has to wake it.
    floor.SetActive(false);
    Run(20);
    EXPECT_LT(ball.transform.GetPosition().y, 0.2f);
}

TEST_F(PhysicsTest, ScaleReachesCompoundShapesAlsoLater) {
    Floor();
    SceneObject& rock = Place("rock", {0, 3, 0});
    rock.transform.SetRotation(AngleAxis(30, Forward));
    // The body comes before both shapes, and one of them sits on a child, so it has to take in
    // shapes that are added later.
    rock.Add<Body>();
    SceneObject& below = rock.AddChild("below");
    below.transform.SetLocalPosition({0, -1, 0});
    below.Add<SphereCollider>(0.5f);
    rock.Add<SphereCollider>(0.5f);
    Run(400);
    // It lies on its side, each ball on the floor.
    EXPECT_NEAR(rock.transform.GetPosition().y, 0.5f, 0.05f);
    rock.transform.SetLocalScale(Vec3(2));
    Run(400);
    // Both radii are now 1, and so is the height of both middles. A body that kept its old shapes
    // would stay at 0.5.
    EXPECT_NEAR(rock.transform.GetPosition().y, 1, 0.05f);
    EXPECT_NEAR(below.transform.GetPosition().y, 1, 0.05f);
}

TEST_F(PhysicsTest, MirroredBoxLiesWhereItsObjectIsSeen) {
    for (const Vec3 mirror : {Vec3(-1, 1, 1), Vec3(1, 1, -1), Vec3(-1, 1, -1)}) {
        SceneObject& parent = Place("parent", {3, 0, 0});
        parent.transform.SetLocalScale(mirror);
        SceneObject& fence = parent.AddChild("fence");
        fence.transform.SetLocalRotation(FromEuler({20, 30, 0}));
        const auto& box = fence.Add<BoxCollider>(Vec3(0), Vec3(10, 1, 0.2f));
        // A corner of the box as its object sees it. If the collider lies there too, the closest
        // point to the corner is the corner itself; a box that lost the mirroring would be turned
        // another way.
        const Vec3 end = fence.transform.ToWorld({5, 0.5f, 0.1f});
        EXPECT_LT(glm::distance(box.GetClosestPoint(end), end), 1e-4f);
    }
}

TEST_F(PhysicsTest, LayersIgnoreEachOtherOnceTold) {
    Floor(11);
    world.physics.SetLayersCollide(9, 11, false);
    SceneObject& lands = Ball("lands", {0, 1, 0}, 0.5f, 12);
    SceneObject& falls = Ball("falls", {3, 1, 0}, 0.5f, 9);
    for (SceneObject* ball : {&lands, &falls}) ball->Add<Body>();
    Run(100);
    EXPECT_NEAR(lands.transform.GetPosition().y, 0.5f, 0.02f);
    EXPECT_LT(falls.transform.GetPosition().y, -5);
    // The ball already lies on the floor. The new layer has to count for this contact as well, not
    // only for later ones.
    lands.layer = 9;
    Run(100);
    EXPECT_LT(lands.transform.GetPosition().y, -5);
}

TEST_F(PhysicsTest, PartsOfOneBodyKeepTheirOwnLayers) {
    Floor(11);
    world.physics.SetLayersCollide(9, 11, false);
    SceneObject& object = Ball("object", {0, 3, 0}, 0.5f, 12);
    object.Add<Body>();
    SceneObject& skirt = object.AddChild("skirt"); // sinks in
    skirt.layer = 9;
    // Reaches 1.5 down, so if the layer of the skirt were not its own, the object would rest
    // higher than 0.5 or fall through.
    skirt.Add<SphereCollider>(1.5f);
    Run(200);
    EXPECT_NEAR(object.transform.GetPosition().y, 0.5f, 0.02f);
}

TEST_F(PhysicsTest, TriggerSeesEveryKindOfColliderOnce) {
    // Without gravity, nothing drifts out of reach during the 200 steps.
    world.physics.gravity = Vec3(0);
    SceneObject& saw = Ball("saw", {0, 0, 0});
    saw.Add<Body>().isKinematic = true;
    SceneObject& sphere = saw.AddChild("area");
    Trigger(sphere, 2);
    Ball("tree", {2, 0, 0});
    Ball("bomb", {0, 0, 2}).Add<Body>().isKinematic = true;
    Ball("part", {-2, 0, 0}, 0.5f, 12).Add<Body>();
    // Its surface is 2.1 away, just beyond the radius of 2. That of the tree is 1.5 away.
    Ball("far", {0, 0, -2.6f});
    SceneObject& wall = Place("wall", {0, 0, 0}, 13);
    // The part lies inside the wall and would be pushed out of it if the two layers collided.
    world.physics.SetLayersCollide(12, 13, false);
    wall.Add<BoxCollider>(Vec3(0), Vec3(30)); // all around it
    // Each is told once in 200 steps, and the ball of the saw itself, which belongs to the same
    // body, is not told.
    EXPECT_EQ(Run(200), (Heard{"area +tree", "area +bomb", "area +part", "area +wall"}));
    EXPECT_EQ(Run(), Heard{});
    // The wall reaches to x 15, so the area is still inside it and hears no exit.
    saw.transform.SetPosition({10, 0, 0});
    EXPECT_EQ(Run(), (Heard{"area -tree", "area -bomb", "area -part"}));
}

TEST_F(PhysicsTest, TriggerHearsOfANewSizeWithTheNextStep) {
    SceneObject& saw = Place("saw", {0, 0, 0});
    auto& area = Trigger(saw, 1);
    Ball("tree", {3, 0, 0});
    EXPECT_EQ(Run(), Heard{});
    // The tree begins 2.5 away: outside a radius of 1, inside 2.6, and outside again once half the
    // scale makes it 1.3.
    area.SetSize(Vec3(0), 2.6f);
    EXPECT_EQ(Run(), Heard{"saw +tree"});
    saw.transform.SetLocalScale(Vec3(0.5f));
    EXPECT_EQ(Run(), Heard{"saw -tree"});
}

TEST_F(PhysicsTest, TriggerLeavesOutWhatLiesBelowItsFloor) {
    auto& dome = Trigger(Place("saw", {0, 0, 0}), 1);
    dome.SetSize({0, -4, 0}, 5, 0); // on the ground its radius is 3, below it would be wider
    // Its middle is 5 from that of the dome, so the whole sphere would touch it, but it lies
    // entirely below the floor.
    Ball("buried ball", {4, -1, 0});
    Place("buried box", {4, -1, 0}).Add<BoxCollider>(Vec3(0), Vec3(0.5f));
    // Begins at 3.25, outside the radius of 3 on the ground. Only its buried part would be within
    // the wider sphere.
    Place("deep post", {3.5f, 0, 0}).Add<BoxCollider>(Vec3(0), Vec3(0.5f, 4, 0.5f));
    SceneObject& beam = Place("leaning beam", {3.6f, 0, 0}); // comes out of the ground beyond reach
    beam.transform.SetEulerAngles({0, 0, 45});
    beam.Add<BoxCollider>(Vec3(0), Vec3(4, 0.1f, 0.1f));
    // Begins at 2.95 and so is the only one that reaches in above the ground.
    Place("post", {3.2f, 0, 0}).Add<BoxCollider>(Vec3(0), Vec3(0.5f, 4, 0.5f));
    EXPECT_EQ(Run(), Heard{"saw +post"});
}

TEST_F(PhysicsTest, NoExitWhenAColliderIsGone) {
    Trigger(Place("saw", {0, 0, 0}), 1);
    SceneObject& off = Ball("off", {1, 0, 0});
    SceneObject& inactive = Ball("inactive", {1, 0, 0});
    SceneObject& destroyed = Ball("destroyed", {1, 0, 0});
    EXPECT_EQ(Run().size(), 3u);
    off.Get<Collider>()->SetEnabled(false);
    inactive.SetActive(false);
    destroyed.Destroy();
    // Completes the removal of the destroyed object before the next step.
    world.EndFrame();
    EXPECT_EQ(Run(), Heard{});
    inactive.SetActive(true);
    // Coming back counts as a new entry, even though no exit was told.
    EXPECT_EQ(Run(), Heard{"saw +inactive"});
}

TEST_F(PhysicsTest, WhatAHandlerRemovesIsNoLongerTold) {
    auto& saw = Trigger(Place("saw", {0, 0, 0}), 1);
    Ball("first", {1, 0, 0});
    SceneObject& second = Ball("second", {1, 0, 0});
    // Both balls enter in the same step. The second is destroyed while the first is being told, so
    // its own entry must be dropped, even before EndFrame.
    subscriptions.push_back(saw.OnTriggerEnter.Subscribe([&](Collider&) { second.Destroy(); }));
    EXPECT_EQ(Run(), Heard{"saw +first"});
    world.EndFrame();
    EXPECT_EQ(Run(), Heard{});
}

TEST_F(PhysicsTest, CollisionsBeginAndEndOnce) {
    Listen(*Floor().Get<Collider>());
    // Starts 0.1 above its resting place, so the contact begins during the run and not before it.
    SceneObject& ball = Ball("ball", {0, 0.6f, 0});
    ball.Add<Body>();
    Listen(*ball.Get<Collider>());
    Vec3 normal{0};
    subscriptions.push_back(ball.Get<Collider>()->OnCollisionEnter.Subscribe(
        [&](const Contact& contact) { normal = contact.normal; }));
    EXPECT_EQ(Run(300), (Heard{"floor hits ball", "ball hits floor"}));
    // Seen from the ball, the normal points up, away from the floor.
    EXPECT_NEAR(normal.y, 1, 0.01f);
    // Moving it away by hand has to end the contact as well, and both sides hear of it.
    ball.transform.SetPosition({0, 5, 0});
    EXPECT_EQ(Run(2), (Heard{"floor leaves ball", "ball leaves floor"}));
}

TEST_F(PhysicsTest, MovedBodyPushesWhatIsInTheWay) {
    world.physics.gravity = Vec3(0);
    Body& pusher = Ball("pusher", {0, 0, 0}).Add<Body>();
    pusher.isKinematic = true;
    Body& pushed = Ball("pushed", {1.05f, 0, 0}).Add<Body>();
    for (int i = 1; i <= 10; ++i) {
        // 0.05 in a step of 0.02 s is a speed of 2.5, which the pushed ball should take over. The
        // gap between the two is 0.05 at first, so they meet early on.
        pusher.MovePosition({0.05f * float(i), 0, 0});
        Run();
        EXPECT_NEAR(pusher.GetTransform().GetPosition().x, 0.05f * float(i), 1e-5f);
    }
    EXPECT_NEAR(pushed.GetVelocity().x, 2.5f, 0.3f);
    // The speed of the move belongs to that step alone and is not kept.
    EXPECT_EQ(pusher.GetVelocity(), Vec3(0));
}

TEST_F(PhysicsTest, WrittenPoseMovesTheBodyBeforeTheNextStep) {
    world.physics.gravity = Vec3(0);
    SceneObject& parent = Place("parent", {0, 0, 0});
    SceneObject& ball = parent.AddChild("ball");
    ball.Add<SphereCollider>();
    Body& body = ball.Add<Body>();
    body.SetVelocity({1, 0, 0});
    Run();
    ball.transform.SetPosition({5, 0, 0});
    // The written pose can be read from the body at once, before any step.
    EXPECT_EQ(body.GetPosition(), Vec3(5, 0, 0));
    Run();
    // The speed survives the jump: one step at 1 adds 0.02.
    EXPECT_NEAR(ball.transform.GetPosition().x, 5.02f, 1e-4f);
    parent.transform.SetPosition({0, 2, 0});
    Run();
    EXPECT_NEAR(ball.transform.GetPosition().x, 5.04f, 1e-4f);
    // Moving the parent carries the body along, and its own motion in x goes on undisturbed.
    EXPECT_NEAR(ball.transform.GetPosition().y, 2, 1e-4f);
}

TEST_F(PhysicsTest, InterpolationIsForTheEyeOnly) {
    world.physics.gravity = Vec3(0);
    SceneObject& ball = Ball("ball", {0, 0, 0});
    Body& body = ball.Add<Body>();
    body.interpolates = true;
    body.SetVelocity({10, 0, 0});
    Run(2);
    world.physics.Interpolate(0.25f);
    // Each step covers 0.2, so the last one went from 0.2 to 0.4, and a quarter of the way is
    // 0.25. The body itself stays at 0.4.
    EXPECT_NEAR(ball.transform.GetPosition().x, 0.25f, 1e-4f);
    EXPECT_NEAR(body.GetPosition().x, 0.4f, 1e-4f);
    ball.transform.SetLocalScale(Vec3(1.5f)); // no reason to fall back to what is drawn
    Run();
    // Goes on from 0.4. Had the drawn place been taken for a written one, it would be 0.45.
    EXPECT_NEAR(ball.transform.GetPosition().x, 0.6f, 1e-4f);
    ball.transform.SetPosition({0, 0, 0}); // jumps there, without a sweep
    Run();
    // Shows the start of the last step, which must be the written place and not the 0.6 from
    // before.
    world.physics.Interpolate(0);
    EXPECT_NEAR(ball.transform.GetPosition().x, 0, 1e-4f);
}

TEST_F(PhysicsTest, PushBesideTheMiddleAlsoTurns) {
    world.physics.gravity = Vec3(0);
    SceneObject& crate = Place("crate", {0, 0, 0});
    crate.Add<BoxCollider>(Vec3(0, 0.5f, 0), Vec3(1));
    Body& body = crate.Add<Body>();
    body.mass = 7;
    // Acts 0.5 to the right of the middle, which lies at height 0.5. The cross product of (0.5, 0,
    // 0) and (0, 0, 2) is (0, -1, 0), so it turns at -6 radians a second. The mass of 7 has no
    // say, as this is a change of velocity and not a force.
    body.AddVelocityAt({0, 0, 2}, {0.5f, 0.5f, 0});
    EXPECT_EQ(body.GetVelocity(), Vec3(0, 0, 2));
    // A unit cube turns with 6 · r × v.
    EXPECT_NEAR(body.GetAngularVelocity().y, -6 * RadiansToDegrees, 0.1f);
    body.SetKinematic(true);
    body.AddVelocity({1, 1, 1});
    body.SetKinematic(false);
    // The push while kinematic is lost, and so is the speed from before.
    EXPECT_EQ(body.GetVelocity(), Vec3(0));
}

TEST_F(PhysicsTest, OverlapAndClosestPoints) {
    SceneObject& box = Place("box", {0, 0, 0});
    auto& collider = box.Add<BoxCollider>(Vec3(0), Vec3(2, 2, 2));
    box.transform.SetRotation(AngleAxis(45, Up));
    Ball("ball", {0, 0, 3}, 0.5f, 4);
    // Turned by 45 degrees, the box points a corner along x, at half its diagonal.
    const float corner = std::sqrt(2.0f);
    EXPECT_NEAR(collider.GetClosestPoint({5, 0, 0}).x, corner, 1e-5f);
    // A point inside is its own closest point.
    EXPECT_EQ(collider.GetClosestPoint({0.5f, 0, 0}), Vec3(0.5f, 0, 0));
    EXPECT_EQ(world.physics.Overlap({corner + 0.51f, 0, 0}, 0.5f).size(), 0u);
    // Overlaps by 0.01, where the line above misses by 0.01.
    EXPECT_EQ(world.physics.Overlap({corner + 0.49f, 0, 0}, 0.5f).size(), 1u);
    EXPECT_EQ(world.physics.Overlap({0, 0, 0}, 5).size(), 2u);
    EXPECT_EQ(world.physics.Overlap({0, 0, 0}, 5, 1u << 4).size(), 1u);

    // Boxes whose bounds overlap, and which themselves do not.
    SceneObject& other = Place("other", {1.5f, 0, 1.5f});
    // This trigger is listened to but disabled, so whatever it told would show up in the lists
    // below.
    Trigger(other, 0.1f).SetEnabled(false);
    auto& area = other.Add<BoxCollider>(Vec3(0), Vec3(1.2f, 1, 1.2f));
    area.isTrigger = true;
    Listen(area);
    other.transform.SetRotation(AngleAxis(45, Up));
    EXPECT_EQ(Run(), Heard{});
    // Facing sides are at most 1 + 0.6 = 1.6 from middle to middle when they touch. The distance
    // was 1.5 · √2, about 2.12, and is now about 1.56.
    other.transform.SetPosition({1.1f, 0, 1.1f});
    EXPECT_EQ(Run(), Heard{"other +box"});
}

// Drops 60 balls and boxes in a world of its own and returns where they are after six seconds, in
// the order they were made. Places and turns come from the index alone, with no chance involved.
std::vector<Vec3> Tumble() {
    World world;
    auto& floor = world.Create("floor");
    floor.Add<BoxCollider>(Vec3(0, -0.5f, 0), Vec3(20, 1, 20));
    std::vector<SceneObject*> pile;
    for (int i = 0; i < 60; ++i) {
        auto& object = world.Create("part");
        object.transform.SetPose({0.1f * float(i % 3), 0.6f + 0.7f * float(i), 0.07f * float(i % 5)},
                                 AngleAxis(float(i * 37), Normalized(Vec3(1, 2, float(i % 4)))));
        if (i % 2)
            object.Add<SphereCollider>(0.4f);
        else
            object.Add<BoxCollider>(Vec3(0), Vec3(0.7f));
        object.Add<Body>();
        pile.push_back(&object);
    }
    for (int i = 0; i < 300; ++i) world.physics.Step(Step);
    std::vector<Vec3> positions;
    for (auto* object : pile) positions.push_back(object->transform.GetPosition());
    return positions;
}

// Exact equality on purpose: the smallest difference in the order of calculation would grow in
// such a pile.
TEST(Physics, SameStepsGiveTheSameResults) { EXPECT_EQ(Tumble(), Tumble()); }

} // namespace
} // namespace Engine
