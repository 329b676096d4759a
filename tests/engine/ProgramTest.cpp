/*
 * Runs programs offscreen from start to quit and checks what their events report, then plays a
 * scripted touch file into an input. The program tests subscribe before Run, because Run returns
 * when the program has ended, and they steer it from inside OnFrameEnded. The signal test needs a
 * child process of its own, since the signal is meant to kill it. The playback test writes its
 * script to a temporary file, loads it and steps through it frame by frame.
 */
#include "engine/run/Program.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>
#include <fstream>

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
        // The game's clock stays at frame 30 while the other world is in front, so the count is
        // what keeps later frames from opening it again.
        if (program.world.clock.Frame() == 30 && seen == 0) {
            EXPECT_TRUE(program.ShowInFront([&](World& front) {
                EXPECT_EQ(front.graphics.screenSize, program.world.graphics.screenSize);
                // The call waits for one second of the front world's own time. The answer runs
                // after the game has resumed, which is why it follows "resumed" in the text.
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
    // Of the two seconds the program ran, one belonged to the world in front, which leaves one for
    // the game.
    EXPECT_NEAR(program.world.clock.UnscaledTime(), 1, 0.05) << "time stood still in the game";
}

TEST(Program, OffscreenASignalEndsItWhenAllIsSaved) {
    const auto run = [](int signal) {
        Program program({.isOffscreen = true, .quitAfter = 2, .sample = "none"});
        program.OnFrameEnded.Subscribe([=](float) { std::raise(signal); }).Detach();
        program.OnQuit.Subscribe([] { std::fputs("all is saved", stderr); }).Detach();
        // This is reached only if the signal did not kill the process. It then leaves with an
        // ordinary exit code, which KilledBySignal does not accept.
        _exit(program.Run([](Program&) {}));
    };
    for (const int signal : {SIGINT, SIGTERM})
        EXPECT_EXIT(run(signal), testing::KilledBySignal(signal), "all is saved");
}

TEST(TouchPlayback, PlaysKeysAndTextBetweenTouches) {
    const std::string file = testing::TempDir() + "keys.txt";
    // The stream is a temporary, closed at the end of the statement, so Load finds the whole text
    // on disk.
    std::ofstream(file) << "# comment\n0.1 key down Shift\n0.1 key down Left\n0.2 text two  words \n"
                           "0.2 down 0.25 0.25\n0.3 key up Shift\n0.3 down 0.5 0.5 1\n";
    TouchPlayback playback;
    std::string fault;
    ASSERT_TRUE(playback.Load(file, fault)) << fault;
    Input input;
    std::string heard;
    for (const double seconds : {0.15, 0.25, 0.35}) {
        playback.Play(seconds, {100, 200}, input);
        // What Play feeds in is read after BeginFrame. At 0.25 the text arrives with both blanks
        // and its last one kept, marked "^" because Shift is still down.
        input.BeginFrame();
        for (const Key& key : input.GetKeys()) heard += (key.hasShift ? "^" : "") + key.name + ',';
        heard += input.WentDown()         ? "touch;"
                 : input.WentDown(1)      ? "second;"
                 : input.WentDown("Left") ? "left;"
                                          : ";";
    }
    EXPECT_EQ(heard, "^Shift,^Left,left;^two  words ,touch;Shift,second;");
    EXPECT_TRUE(input.IsHeld("Left"));
    // In turn: no down or up, no text, one coordinate missing, a finger that is no number, a time
    // that is no number, an unknown word, and coordinates far out of range.
    for (const char* wrong :
         {"1 key F12", "1 text", "1 down 0.5", "1 down 0 0 x", "x text a", "1 tap 0 0", "1 down 500 300"}) {
        std::ofstream(file) << wrong << '\n';
        EXPECT_FALSE(TouchPlayback().Load(file, fault)) << wrong;
        EXPECT_NE(fault.find("keys.txt:1: expected"), std::string::npos) << fault;
    }
}

} // namespace
} // namespace Engine
