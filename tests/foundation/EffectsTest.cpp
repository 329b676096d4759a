/*
 * Follows effects made from a template through start, delay, pause, stop and their end, by
 * destruction or return to a pool. Each test changes the generation info or the template first,
 * creates effects from them, and then runs the world in small steps. Creation finds its world
 * through a shared pointer that the fixture sets and clears. Where an effect is expected to be
 * destroyed, the test holds it by Ref, which turns empty then.
 */
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Pools.h"
#include "foundation/effects/EffectGenerationInfo.h"
#include "foundation/singletons/Singleton.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

namespace QorCommon {
namespace {

struct EffectsTest : testing::Test {
    World world;
    EffectGenerationInfo info;

    EffectsTest() {
        singletonWorld = &world;
        auto root = std::make_unique<SceneObject>("Burst");
        root->Add<EffectHandler>();
        auto& system = root->Add<ParticleSystem>();
        system.emissionPerSecond = 100;
        system.duration = 0.5f;
        info.effect = TemplateAsset(std::make_shared<Template>(std::move(root)));
    }
    ~EffectsTest() override { singletonWorld = nullptr; }

    // Gives the handler inside the template, so a change here reaches the effects created
    // afterwards.
    EffectHandler& Original() { return *info.effect->GetRoot().Get<EffectHandler>(); }
    void Wait(float seconds) { RunWorld(world, seconds, 0.05f); }
};

TEST_F(EffectsTest, IsGoneAWhileAfterItsStartAlsoWhenTimeStandsStill) {
    const Ref<EffectHandler> effect = info.CreateAndPlayEffect();
    ASSERT_TRUE(effect);
    EXPECT_TRUE(effect->IsPlaying());
    // Scaled time stands still from here, yet the effect must go about three seconds after its
    // start: it is there at 2.9 and gone at 3.1.
    world.clock.scale = 0;
    Wait(2.9f);
    EXPECT_TRUE(effect);
    Wait(0.2f);
    EXPECT_FALSE(effect);
    EXPECT_TRUE(world.GetRoots().empty());
}

TEST_F(EffectsTest, PlaysUntilTheLastParticleIsGone) {
    auto* const effect = info.CreateAndPlayEffect();
    Wait(1.4f); // emits for half a second, each particle lives for one
    EXPECT_TRUE(effect->IsPlaying());
    // The last particles start at 0.5 seconds and live for one, so all are gone by 1.5; this wait
    // reaches 1.7.
    Wait(0.3f);
    EXPECT_FALSE(effect->IsPlaying());
}

TEST_F(EffectsTest, StandsWhereItIsToldOrWhereItsParentIs) {
    info.effect->GetRoot().transform.SetLocalPosition({0, 1, 0});
    // With neither place nor parent given, the template's own position counts.
    EXPECT_EQ(info.CreateEffect()->GetTransform().GetPosition(), Vec3(0, 1, 0));
    SceneObject& saw = world.Create("Saw");
    saw.transform.SetPose({5, 0, 0}, AngleAxis(90, Forward));
    info.parent = saw;
    EffectHandler* effect = info.CreateEffect();
    // The parent's quarter turn takes the offset (0, 1, 0) to (-1, 0, 0), and adding its position
    // (5, 0, 0) gives (4, 0, 0).
    EXPECT_TRUE(AlmostEqual(effect->GetTransform().GetPosition(), {4, 0, 0}));
    EXPECT_EQ(effect->GetObject().GetParent(), &saw);
    info.isNeedSetItsParent = false;
    effect = info.CreateEffect(Vec3(1, 2, 3), NoRotation);
    EXPECT_EQ(effect->GetObject().GetParent(), nullptr);
    EXPECT_EQ(effect->GetTransform().GetPosition(), Vec3(1, 2, 3));
    // A parent passed in the call is used even though the info says not to set one. The position
    // still counts in the world, not relative to that parent.
    effect = info.CreateEffect(Vec3(1, 2, 3), {}, &saw);
    EXPECT_EQ(effect->GetObject().GetParent(), &saw);
    EXPECT_TRUE(AlmostEqual(effect->GetTransform().GetPosition(), {1, 2, 3}));
    EXPECT_EQ(EffectGenerationInfo().CreateAndPlayEffect(), nullptr);
}

TEST_F(EffectsTest, DelayedStartCanBeCalledOff) {
    info.delay = 0.5f;
    const Ref<EffectHandler> late = info.CreateAndPlayEffect(), stopped = info.CreateAndPlayEffect();
    EXPECT_FALSE(late->IsPlaying());
    // Stopping before the delay is over also cancels the pending start.
    stopped->StopEffect(true);
    Wait(0.6f);
    EXPECT_TRUE(late->IsPlaying());
    EXPECT_FALSE(stopped->IsPlaying());
}

TEST_F(EffectsTest, MayRefuseToStop) {
    info.canStop = false;
    // A looping effect has no end of its own, so only the requests below can finish it.
    info.isLoop = info.loopAll = true;
    const Ref<EffectHandler> effect = info.CreateAndPlayEffect();
    effect->StopWithDestroy();
    Wait(2.5f);
    EXPECT_TRUE(effect->IsPlaying());
    effect->DestroyWithDelay(); // only the latest request counts
    Wait(2.5f);
    // Five seconds have passed since the first request, but only 2.5 since the latest, which
    // replaced it.
    ASSERT_TRUE(effect);
    // The second true overrides canStop.
    effect->StopEffect(true, true);
    EXPECT_FALSE(effect->IsPlaying());
    Wait(0.6f);
    EXPECT_FALSE(effect);
}

TEST_F(EffectsTest, PauseHoldsParticlesAndItsEnd) {
    const Ref<EffectHandler> effect = info.CreateAndPlayEffect();
    Wait(0.2f);
    effect->PauseEffect();
    EXPECT_TRUE(effect->IsPaused());
    EXPECT_FALSE(effect->IsPlaying());
    // Longer than the effect's whole life, so it survives only if the countdown to its end is
    // paused as well.
    Wait(5);
    ASSERT_TRUE(effect);
    effect->ContinueEffect();
    EXPECT_TRUE(effect->IsPlaying());
    Wait(3);
    EXPECT_FALSE(effect);
}

TEST_F(EffectsTest, PooledOneComesBackWithoutItsPast) {
    info.isFromPool = info.shouldSetCollisionPlane = true;
    info.collisionPlane = world.Create("Floor");
    EffectHandler* const first = info.CreateAndPlayEffect();
    EXPECT_EQ(first->ParticleSystems()[0]->collisionPlane, info.collisionPlane);
    int returned = 0;
    const Subscription subscription = first->OnDespawnToPool.Subscribe([&](EffectHandler&) { ++returned; });
    Wait(3.1f);
    // Returned to the pool, not destroyed, so the plain pointer may still be used.
    EXPECT_EQ(returned, 1);
    EXPECT_FALSE(first->IsRunning());

    info.shouldSetCollisionPlane = false;
    info.isLoop = info.loopAll = true;
    EffectHandler* const second = info.CreateAndPlayEffect();
    EXPECT_EQ(second, first);
    EXPECT_FALSE(second->ParticleSystems()[0]->collisionPlane);
    second->DestroyEffect();
    // The earlier subscriber hears nothing of the second use: listeners are dropped along with the
    // plane.
    EXPECT_EQ(returned, 1);
}

TEST_F(EffectsTest, FullPoolTakesBackTheOldest) {
    info.isFromPool = true;
    Original().poolCapacity = 2;
    EffectHandler* const first = info.CreateAndPlayEffect();
    Wait(2);
    info.CreateAndPlayEffect();
    // Two are out and the pool holds two, so the oldest is taken back and started anew.
    EXPECT_EQ(info.CreateAndPlayEffect(), first);
    Wait(2); // its first end is past
    // Four seconds in, the end planned for its first run, at about three, must not cut off the
    // second.
    EXPECT_TRUE(first->IsRunning());
    EXPECT_EQ(world.pools.CountOut(*info.effect), 2);
}

TEST_F(EffectsTest, MayBeRefusedOffTheScreen) {
    info.isFromPool = Original().shouldSpawnOnlyInScreenBounds = true;
    world.Create("Camera").Add<Camera>();
    EXPECT_NE(info.CreateEffect(Vec3(0, 0, 10)), nullptr);
    // The camera looks along positive z, so this point lies behind it; the next one is in front
    // but far to the side.
    EXPECT_EQ(info.CreateEffect(Vec3(0, 0, -10)), nullptr);
    EXPECT_EQ(info.CreateEffect(Vec3(50, 0, 10)), nullptr);
}

} // namespace
} // namespace QorCommon
