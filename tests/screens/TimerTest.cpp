/*
 * Checks the timer group of the running level's window: how it writes seconds, how it holds back
 * time whose icon is still flying, and how its colour and warning follow the time left. Each test
 * feeds it seconds through UpdateTime and reads what the widgets then show.
 */
#include "tests/screens/HudRun.h"

namespace View {
namespace {

struct TimerTest : HudRun {
    LevelInfoWithTimerGroup& timer = *window.levelInfoWithTimerGroup;

    std::string Shown(float seconds) {
        timer.UpdateTime(seconds);
        return timer.timeText->text;
    }
};

// A fraction is not rounded up, as 0.4 reads 0:00, and a time slightly below zero shows no minus
// sign.
TEST_F(TimerTest, ReadsLikeAClock) {
    timer.Initialize(80, 80);
    const std::pair<float, const char*> cases[]{{65.4f, "1:05"}, {600, "10:00"}, {9, "0:09"},
                                                {0.4f, "0:00"},  {0, "0:00"},    {-0.02f, "0:00"}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(Shown(seconds), text) << seconds;
}

TEST_F(TimerTest, CountsAddedTimeOnceItHasLanded) {
    timer.Initialize(80, 80);
    std::vector<std::string> landed;
    // Until the icon lands, its 15 seconds are left out of the text. The callback comes after they
    // are released, so it can already read the new value.
    window.PlayAddTimeAnimation({500, 500, 0}, 15, [&] { landed.push_back(Shown(65)); });
    EXPECT_EQ(window.GetObject().GetBelow<AddTimeFlyBehaviour>()->timeText->text, "+15");
    Run(0.2f);
    window.PlayAddTimeAnimation({500, 500, 0}, 20, [&] { landed.push_back(Shown(65)); });
    // Both icons are in the air, so 65 - 15 - 20 leaves 30. The first landing gives 45, the second
    // 65.
    EXPECT_EQ(Shown(65), "0:30");
    EXPECT_EQ(Shown(20), "0:00") << "never below nothing";
    Run(1.5f);
    EXPECT_THAT(landed, testing::ElementsAre("0:45", "1:05"));
    EXPECT_FALSE(window.GetObject().GetBelow<AddTimeFlyBehaviour>()) << "the icons are gone";
}

TEST_F(TimerTest, WarnsAndChangesItsColourByTheRealTime) {
    timer.defaultFilledBarColor = Color{0, 1, 0, 1};
    timer.filledBarColorByTime = {{30, {1, 0.5f, 0, 1}}, {10, {1, 0, 0, 1}}};
    const auto colorAfter = [&](float seconds) {
        timer.UpdateTime(seconds);
        // Lets the change of colour finish before it is read.
        Run(1);
        return timer.filledBar->fillRect->GetObject().Get<Image>()->color;
    };
    timer.Initialize(80, 40);
    EXPECT_EQ(colorAfter(31), (Color{0, 1, 0, 1}));
    EXPECT_EQ(colorAfter(29), (Color{1, 0.5f, 0, 1}));
    EXPECT_TRUE(timer.warningLoopAnimation->IsAnimationStopped());
    EXPECT_EQ(colorAfter(9), (Color{1, 0, 0, 1}));
    EXPECT_FALSE(timer.warningLoopAnimation->IsAnimationStopped());
    // Going back above 10 has to end the warning, and falling to 9 later has to start it anew.
    EXPECT_EQ(colorAfter(24), (Color{1, 0.5f, 0, 1})) << "time was added";
    EXPECT_TRUE(timer.warningLoopAnimation->IsAnimationStopped());
    EXPECT_EQ(colorAfter(60), (Color{0, 1, 0, 1}));
    EXPECT_EQ(colorAfter(9), (Color{1, 0, 0, 1}));
    EXPECT_FALSE(timer.warningLoopAnimation->IsAnimationStopped()) << "and has gone";
    window.StopVignetteAndTimer();
    EXPECT_TRUE(timer.warningLoopAnimation->IsAnimationStopped());

    timer.Initialize(80, 20); // after a revive
    EXPECT_EQ(colorAfter(20), (Color{1, 0.5f, 0, 1}));
    EXPECT_EQ(colorAfter(9), (Color{1, 0, 0, 1}));
    EXPECT_FALSE(timer.warningLoopAnimation->IsAnimationStopped()) << "it warns again";
}

} // namespace
} // namespace View
