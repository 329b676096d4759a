/*
 * Runs particle systems and a trail in a small world and compares counts and places with what the
 * settings add up to. The fixture switches off emission and speed, so a test sees just what it
 * turns on itself. Time passes only through Run, and successive calls add up, so the expected
 * numbers depend on the order of the steps.
 */
#include "engine/render/EffectBatches.h"
#include "engine/render/Graphics.h"
#include "engine/render/Particles.h"
#include "engine/scene/World.h"
#include "tests/RunWorld.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {

struct RenderParticles : testing::Test {
    World world;
    SceneObject& object = world.Create("Effect");
    ParticleSystem& system = object.Add<ParticleSystem>();

    RenderParticles() {
        system.emissionPerSecond = 0;
        system.speed = {0, 0};
        system.lifetime = {1, 1};
    }
    void Run(float seconds) { RunWorld(world, seconds); }
    int Count() const { return int(system.GetParticles().size()); }
};

TEST_F(RenderParticles, ABurstComesOnceAndIsOverWithItsLastParticle) {
    system.burst = 20;
    system.duration = 0.3f;
    system.startDelay = 0.5f;
    // The steps add up to a timeline: at 0.4 the delay still holds, at 0.6 the burst is out, at
    // 1.1 emission has ended (0.5 + 0.3) but the particles live until 1.5, and at 1.7 they are
    // gone.
    Run(0.4f);
    EXPECT_EQ(Count(), 0);
    Run(0.2f);
    EXPECT_EQ(Count(), 20);
    Run(0.5f);
    EXPECT_FALSE(system.IsPlaying());
    EXPECT_TRUE(system.IsAlive());
    Run(0.6f);
    EXPECT_FALSE(system.IsAlive());
    // Playing again starts from the beginning, delay and burst included.
    system.Play();
    Run(0.6f);
    EXPECT_EQ(Count(), 20);
}

TEST_F(RenderParticles, ABurstIsSeenInTheFrameInWhichItIsMade) {
    struct Bomb final : Component {
        Ref<ParticleSystem> blast;
        void Update(float) override {
            blast = GetWorld().Create("Blast").Add<ParticleSystem>();
            blast->burst = 5;
            // Disabling itself keeps the bomb from making another blast in the next frame.
            SetEnabled(false);
        }
    };
    auto& bomb = object.Add<Bomb>();
    Run(0.02f);
    ASSERT_TRUE(bomb.blast);
    EXPECT_EQ(bomb.blast->GetParticles().size(), 5u);
    Run(0.02f);
    EXPECT_EQ(bomb.blast->GetParticles().size(), 5u);
}

TEST_F(RenderParticles, WhatIsDrawnOfThemStaysWhenAnotherEnds) {
    auto& other = world.Create("Other").Add<ParticleSystem>();
    // A material of its own puts this system in a batch apart from the first one's.
    other.material = std::make_shared<Material>();
    EffectBatches batches;
    batches.Add(system, Right, Up);
    const InstanceBatch& drawn = batches.Add(other, Right, Up);
    // Two rounds are needed: the first Clear follows a frame with both systems, the second a frame
    // in which the first system was not drawn.
    for (int frame = 0; frame < 2; ++frame) {
        batches.Clear();
        EXPECT_EQ(&batches.Add(other, Right, Up), &drawn);
    }
    EXPECT_EQ(batches.GetBatches().size(), 1u) << "what is no longer drawn goes";
}

TEST_F(RenderParticles, EmissionFollowsTimeWayMultipliersAndQuality) {
    system.isLooping = true;
    // Nothing dies during the test, so the count is the sum of all that was emitted. Two seconds
    // at 50 give the first 100.
    system.lifetime = {100, 100};
    system.maxParticles = 1000;
    system.emissionPerSecond = 50;
    Run(2);
    EXPECT_NEAR(Count(), 100, 2);
    // A rate of zero stops emission over time but not over distance: 4 units at 10 each add 40.
    system.rateMultiplier = 0;
    system.emissionPerDistance = 10;
    object.transform.SetPosition({0, 0, 4});
    Run(0.1f);
    EXPECT_NEAR(Count(), 140, 2);
    // Twice the rate at low quality, which halves it, is 50 a second again, so two seconds add
    // 100. The limit of 245 then lets just 5 more in.
    system.rateMultiplier = 2;
    world.graphics.quality = Quality::Low;
    Run(2);
    EXPECT_NEAR(Count(), 240, 2);
    system.maxParticles = 245;
    Run(2);
    EXPECT_EQ(Count(), 245);
}

TEST_F(RenderParticles, OperationsReachSystemsBelow) {
    auto& below = object.AddChild("Below").Add<ParticleSystem>();
    below.isLooping = system.isLooping = true;
    Run(0.1f);
    system.StopEmitting();
    EXPECT_FALSE(below.IsPlaying());
    system.Play();
    EXPECT_TRUE(below.IsPlaying());
    system.Pause();
    EXPECT_TRUE(below.IsPaused());
    system.Emit(3);
    EXPECT_GE(Count(), 3);
    Run(0.2f);
    EXPECT_GE(Count(), 3); // they hang in the air
    // Stop also removes the particles, whereas StopEmitting only ends the making of new ones.
    system.Stop();
    EXPECT_FALSE(below.IsAlive());
    EXPECT_TRUE(below.GetParticles().empty());
}

TEST_F(RenderParticles, TheyStayBehindInTheWorldAndBounceOffTheFloor) {
    SceneObject& floor = world.Create("Floor");
    system.burst = 1;
    system.gravity = 1;
    // The particle has to outlive the whole loop, which reads it by index.
    system.lifetime = {10, 10};
    system.bounce = 0.5f;
    system.shape = ParticleSystem::Shape::Sphere;
    // A sphere without size puts the particle exactly at the object, so its x must remain 5 when
    // the object moves to 100.
    system.shapeRadius = 0;
    system.collisionPlane = floor;
    object.transform.SetPosition({5, 2, 0});
    Run(0.1f);
    object.transform.SetPosition({100, 0, 0});
    float lowest = 9, highestAfter = 0;
    for (int i = 0; i < 100; ++i) {
        Run(0.02f);
        const Vec3 place = system.GetParticles()[0].position;
        EXPECT_NEAR(place.x, 5, 0.01f);
        lowest = std::min(lowest, place.y);
        // By then about 0.9 seconds have passed and the floor has been touched, so the start
        // height of 2 is not taken for the bounce.
        if (i > 40) highestAfter = std::max(highestAfter, place.y);
    }
    EXPECT_NEAR(lowest, 0, 0.1f);
    EXPECT_NEAR(highestAfter, 0.5f, 0.15f); // a quarter of the height with half of the speed
}

TEST_F(RenderParticles, ATrailFollowsAndFades) {
    auto& trail = object.Add<Trail>();
    trail.lifetime = 0.5f;
    for (int i = 0; i < 50; ++i) {
        object.transform.SetPosition({float(i) * 0.1f, 0, 0});
        Run(0.02f);
    }
    EXPECT_NEAR(trail.GetPoints().back().position.x, 4.9f, 0.001f);
    // The object moves 0.1 in 0.02 seconds, so half a second of trail is about 2.5 long. The
    // oldest point is in front, the newest at the back.
    EXPECT_NEAR(trail.GetPoints().front().position.x, 2.5f, 0.3f);
    Run(0.6f);
    EXPECT_LE(trail.GetPoints().size(), 2);
}

} // namespace
