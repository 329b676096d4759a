/*
 * Checks tweens by advancing a Clock and then the Tweens that read it, in frames of 0.05 seconds,
 * and by watching the values and callbacks that result. Delays, killing, completing, sequences and
 * loops use the bare fixture, while the link to an object needs a World with tweens of its own.
 */
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <string>

using namespace Engine;

namespace {

struct TweensTest : testing::Test {
    Clock clock;
    Tweens tweens{clock};
    void Run(float seconds) {
        // The small margin keeps rounding in the summed time from adding a frame too many.
        for (float t = 0; t < seconds - 0.001f; t += 0.05f) {
            clock.Advance(0.05f);
            tweens.Advance();
        }
    }
};

TEST_F(TweensTest, MovesAValueAfterItsDelay) {
    float value = -1;
    bool isDone = false;
    const Ref<Tween> tween = tweens.To(10.0f, 20.0f, 0.2f, [&](float v) { value = v; })
                                 .SetEase(Ease::Linear)
                                 .SetDelay(0.1f)
                                 .OnComplete([&] { isDone = true; });
    Run(0.05f);
    EXPECT_EQ(value, -1); // a delay holds back the first value, too
    Run(0.15f);
    // After 0.2 seconds, 0.1 of which were delay, the tween is halfway through its 0.2 seconds: 10
    // + 0.5 * 10 = 15.
    EXPECT_NEAR(value, 15, 0.01f);
    Run(0.15f);
    EXPECT_EQ(value, 20);
    EXPECT_TRUE(isDone);
    EXPECT_FALSE(tween);
    EXPECT_EQ(tweens.Count(), 0);
}

TEST_F(TweensTest, KillRunsNoCallbackAndCompleteRunsAll) {
    std::string ran;
    float value = 0;
    const auto start = [&](char name) -> Tween& {
        return tweens.To(0.0f, 1.0f, 1, [&](float v) { value = v; }).OnComplete([&ran, name] {
            ran += name;
        });
    };
    Tween& killed = start('k');
    Tween& completed = start('a').OnComplete([&] { ran += 'b'; }).OnComplete([&] { start('n'); });
    Run(0.1f);
    killed.Kill();
    completed.Complete();
    EXPECT_EQ(value, 1);
    // Complete jumps to the end value and runs the three callbacks in the order they were added.
    // The last starts a tween of a full second, so its n comes only later.
    EXPECT_EQ(ran, "ab");
    Run(1.2f);
    EXPECT_EQ(ran, "abn");
}

TEST_F(TweensTest, WhatGoesWithOneMayStartTheNext) {
    bool hasRun = false;
    const auto startNext = [&](int*) { tweens.Call(0.1f, [&] { hasRun = true; }); };
    const auto add = [&]() -> Tween& {
        // A shared_ptr calls its deleter even for a null pointer. The next tween is thus started
        // while the callback of the old one is being destroyed, in the middle of the removal.
        return tweens.Call(1, [held = std::shared_ptr<int>(nullptr, startNext)] {});
    };
    add().Kill();
    Run(0.05f);
    EXPECT_EQ(tweens.Count(), 1);
    Run(0.15f);
    EXPECT_TRUE(hasRun);
    add(); // ends with all of them
}

TEST_F(TweensTest, SequencesPlayInTurn) {
    std::string ran;
    float a = 0, b = 0;
    Tween& sequence = tweens.Sequence();
    sequence.Append(tweens.To(0.0f, 1.0f, 0.1f, [&](float v) { a = v; }))
        .Join(tweens.To(0.0f, 1.0f, 0.2f, [&](float v) { b = v; }))
        .Call([&] { ran += '1'; })
        .Wait(0.1f)
        .Call([&] { ran += '2'; })
        .SetLoops(2)
        .OnComplete([&] { ran += 'e'; });
    Run(0.1f);
    // Join plays beside the tween appended before it, so b is only halfway when a is done.
    EXPECT_EQ(a, 1);
    EXPECT_LT(b, 1);
    Run(0.1f);
    EXPECT_EQ(ran, "1");
    // One round takes 0.2 seconds for the longer tween and 0.1 for the wait. Two rounds end at
    // 0.6, within the 0.65 run so far.
    Run(0.45f);
    EXPECT_EQ(ran, "1212e");
    EXPECT_EQ(tweens.Count(), 0);
}

TEST_F(TweensTest, EndlessOnesEndWithTheirObject) {
    World world;
    SceneObject& object = world.Create("Thing");
    int turns = 0;
    // A loop count of -1 never runs out, so it is the link that ends this tween.
    world.tweens.Add(0.1f, [&](float) { ++turns; }).SetLoops(-1, true).Link(object);
    for (int i = 0; i < 10; ++i) world.Step(0.05f);
    EXPECT_EQ(turns, 10);
    object.Destroy();
    world.Step(0.05f);
    EXPECT_EQ(turns, 10);
    EXPECT_EQ(world.tweens.Count(), 0);
}

TEST(Ease, EachKindLeadsFromZeroToOne) {
    // Goes through the enum by number, so a kind placed outside these two ends would not be
    // checked.
    for (int i = int(Ease::Linear); i <= int(Ease::InOutBounce); ++i) {
        EXPECT_NEAR(Evaluate(Ease(i), 0), 0, 0.002f) << i;
        EXPECT_NEAR(Evaluate(Ease(i), 1), 1, 0.002f) << i;
    }
    EXPECT_GT(Evaluate(Ease::OutBack, 0.6f), 1);
    EXPECT_LT(Evaluate(Ease::InQuad, 0.5f), 0.5f);
}

} // namespace
