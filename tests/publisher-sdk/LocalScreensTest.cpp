/*
 * Plays advertisements and the banner in an offscreen program whose touches come from a file. A
 * test first collects its taps as text, then MakeProgram writes them out and builds a program that
 * quits by itself, and LocalScreens is put on top of that program. Time therefore comes from the
 * program's own clock, and what a test expects is given in seconds of that clock. The screens
 * refer to the program, so they are declared after it and destroyed before it.
 */
#include "publisher-sdk/native/LocalScreens.h"

#include "engine/data/Files.h"
#include "engine/render/Graphics.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"

#include <gtest/gtest.h>
#include <unistd.h>

using namespace NuviKitInternal;
namespace fs = std::filesystem;

namespace {

using AdKind = NativeScreens::AdKind;

struct LocalScreensTest : testing::Test {
    // The process id keeps test processes that run side by side out of each other's files.
    const fs::path folder = Engine::TemporaryFolder() / ("screens-" + std::to_string(getpid()));
    std::string touches;

    LocalScreensTest() { fs::create_directories(folder); }
    ~LocalScreensTest() override { fs::remove_all(folder); }

    void TapCrossAt(double seconds) {
        // A tap is two lines at one spot, 0.03 seconds apart. TapCrossAt(4) adds "4.000000 down
        // 0.907 0.052" and "4.030000 up 0.907 0.052".
        constexpr char cross[] = " 0.907 0.052\n";
        touches += std::to_string(seconds) + " down" + cross + std::to_string(seconds + 0.03) + " up" + cross;
    }
    /// The program ends by itself after so many seconds.
    std::unique_ptr<Engine::Program> MakeProgram(double seconds) {
        // The taps are written here, so those added later don't reach the file.
        Engine::WriteFile(folder / "touches", touches);
        Engine::Options options;
        options.isOffscreen = true;
        options.width = 1080;
        options.height = 1920;
        options.profile = folder / "profile";
        options.touchFile = (folder / "touches").string();
        options.quitAfter = seconds;
        return std::make_unique<Engine::Program>(options);
    }
};

TEST_F(LocalScreensTest, AnAdvertisementClosesWhenItIsTime) {
    // Each case gives the second of the tap, the second at which the close is expected, and
    // whether there is a reward. A tap at 1 is too early for an interstitial, which then closes by
    // itself at 8; one at 4 closes it at once. A rewarded one may be left at 4 without a reward,
    // or at 11 with it.
    const struct {
        AdKind kind;
        double tap, closed;
        bool isRewarded;
    } cases[] = {{AdKind::Interstitial, 1, 8, false},
                 {AdKind::Interstitial, 4, 4, false},
                 {AdKind::Rewarded, 4, 4, false},
                 {AdKind::Rewarded, 11, 11, true},
                 {AdKind::Rewarded, 20, 13, true}};
    for (const auto& [kind, tap, closed, isRewarded] : cases) {
        SCOPED_TRACE(tap);
        touches.clear();
        TapCrossAt(tap);
        // Fifteen seconds outlast the latest close, at 13. The tap at 20 never comes, so the last
        // case shows a rewarded advertisement that nobody touches.
        const auto program = MakeProgram(15);
        LocalScreens screens(*program);
        std::vector<std::pair<double, bool>> answers;
        program->Run([&, kind = kind](Engine::Program&) {
            const auto answer = [&](bool rewarded) {
                answers.emplace_back(program->clock.UnscaledTime(), rewarded);
            };
            screens.ShowAd(kind, "", answer);
            // Asked while the first is still open: this one is refused with false and must not
            // disturb the answer to the first.
            screens.ShowAd(kind, "", [](bool rewarded) { EXPECT_FALSE(rewarded) << "one at a time"; });
        });
        // Stops the test here when there was no answer, as answers[0] would then read past the
        // end.
        ASSERT_EQ(answers.size(), 1u);
        EXPECT_NEAR(answers[0].first, closed, 0.1);
        EXPECT_EQ(answers[0].second, isRewarded);
    }
}

TEST_F(LocalScreensTest, NobodyIsRewardedWhenTheProgramEnds) {
    // Twelve seconds end the program before the untouched advertisement would close by itself at
    // 13. Its callback must then stay silent, even with false.
    const auto program = MakeProgram(12);
    LocalScreens screens(*program);
    program->Run([&](Engine::Program&) {
        screens.ShowAd(AdKind::Rewarded, "", [](bool) { ADD_FAILURE() << "it hasn't closed"; });
    });
}

TEST_F(LocalScreensTest, AHundredAdvertisementsLeaveNothingBehind) {
    // The taps come every half second from 0 to 399.5, so each advertisement gets one soon after
    // its cross begins to work. A hundred in 400 seconds leaves about 4 seconds for each.
    for (int i = 0; i < 800; ++i) TapCrossAt(0.5 * i);
    const auto program = MakeProgram(400);
    LocalScreens screens(*program);
    int closed = 0, pauses = 0;
    // Counts up on a pause and down on a resume, so 0 inside next means that the program has been
    // resumed before the callback is called.
    const auto paused = program->OnPaused.Subscribe([&](bool isPaused) { pauses += isPaused ? 1 : -1; });
    // The function captures itself by reference to ask for the next advertisement from within the
    // close of the last, so it has to outlive the run.
    std::function<void(bool)> next = [&](bool) {
        EXPECT_EQ(pauses, 0);
        if (++closed == 100) return program->Quit();
        screens.ShowAd(AdKind::Interstitial, "", next);
    };
    program->Run([&](Engine::Program&) { screens.ShowAd(AdKind::Interstitial, "", next); });
    EXPECT_EQ(closed, 100);
    EXPECT_EQ(program->world.GetRoots().size(), 0u);
    EXPECT_EQ(program->world.tweens.Count(), 0);
}

TEST_F(LocalScreensTest, TheBannerTakesTheLowerEdgeAndItsTouches) {
    const auto program = MakeProgram(1);
    Engine::World& world = program->world;
    LocalScreens screens(*program);
    Engine::SceneObject& window = world.Create("Window");
    window.Add<Engine::Canvas>();
    window.Add<Engine::Image>();
    window.Add<Engine::Clickable>();
    // Tells whether a touch at that height gets to the window: what is hit first must lead to it,
    // so a banner lying above it makes this false.
    const auto answers = [&](float y) {
        const auto hits = world.uiInput.Hit({300, y});
        return !hits.empty() && Engine::UiInput::FindAnswering(*hits.front()) == &window;
    };
    EXPECT_TRUE(answers(75));
    screens.ShowBanner();
    // A second call must add nothing: the edge below stays at 150, and one HideBanner is enough to
    // bring it back to 0.
    screens.ShowBanner();
    EXPECT_EQ(world.graphics.safeArea.min.y, 150);
    EXPECT_FALSE(answers(75));
    EXPECT_TRUE(answers(200));
    // Half the screen size gives half the banner, 150 to 75, once a step has let the layout
    // follow.
    world.graphics.SetScreen({540, 960});
    world.Step(0.02f);
    EXPECT_EQ(world.graphics.safeArea.min.y, 75);
    screens.HideBanner();
    EXPECT_EQ(world.graphics.safeArea.min.y, 0);
    // A height of 30 lay under the banner of 75, so it tells whether the touches are given back as
    // well.
    EXPECT_TRUE(answers(30));
}

} // namespace
