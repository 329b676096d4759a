#include "engine/run/Program.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(Program, AnotherWorldInFrontLetsTheGameRest) {
    Options options;
    options.isOffscreen = true;
    options.sample = "none"; // without a profile
    options.quitAfter = 2;
    Program program(options);
    std::string heard;
    const Subscription pauses =
        program.OnPaused.Subscribe([&](bool isPaused) { heard += isPaused ? "paused " : "resumed "; });
    int seen = 0; // frames of the world in front
    const Subscription frames = program.OnFrameEnded.Subscribe([&](float) {
        if (program.world.clock.Frame() == 30 && seen == 0) {
            EXPECT_TRUE(program.ShowInFront([&](World& front) {
                EXPECT_EQ(front.graphics.screenSize, program.world.graphics.screenSize);
                front.tweens.Call(1, [&] { program.EndFront([&] { heard += "answer "; }); });
                front.OnFrameOver.Subscribe([&] { ++seen; }).Detach();
            }));
            EXPECT_FALSE(program.ShowInFront([](World&) {})) << "one at a time";
        }
    });
    EXPECT_EQ(program.Run([](Program&) {}), 0);
    EXPECT_EQ(heard, "paused resumed answer paused ") << "the last is the end";
    EXPECT_NEAR(seen, 60, 2);
    EXPECT_NEAR(program.clock.UnscaledTime(), 2, 0.05);
    EXPECT_NEAR(program.world.clock.UnscaledTime(), 1, 0.05) << "time stood still in the game";
}

} // namespace
} // namespace Engine
