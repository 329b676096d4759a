/*
 * Checks the show, hide and loop animations of the interface, alone and played as a list through a
 * player. Most tests give each callback a letter and compare the string of letters heard so far,
 * which shows both the order of callbacks and those that must stay silent. Time passes only
 * through Wait, in steps of 0.05 seconds.
 */
#include "engine/core/Random.h"
#include "engine/ui/Canvas.h"
#include "tests/RunWorld.h"
#include "ui/animations/AnimationPlayer.h"
#include "ui/animations/FadeAnimation.h"
#include "ui/animations/LoopAnimations.h"
#include "ui/animations/RectSizeAnimation.h"
#include "ui/animations/ScaleAnimation.h"

#include <gmock/gmock.h>

namespace QorCommon {
namespace {

struct Animations : testing::Test {
    World world;
    std::string heard;
    // The player is built on this component, so it comes first; destroying its object silences the
    // player.
    Component& owner = world.Create("Owner").Add<Canvas>();
    AnimationPlayer player{owner};

    ScaleAnimation& AddScale(float showTime, float hideTime = 0.2f) {
        auto& scale = world.Create("Scale").Add<ScaleAnimation>();
        scale.showUiAnimationInfo = TweenAnimationInfo(showTime, 0.0f);
        scale.hideUiAnimationInfo = TweenAnimationInfo(hideTime, 0.0f);
        return scale;
    }
    static float ScaleOf(const Component& component) { return component.GetTransform().GetLocalScale().x; }
    std::function<void()> Hear(char letter) {
        return [this, letter] { heard += letter; };
    }
    void Wait(float seconds) { RunWorld(world, seconds, 0.05f); }
};

TEST_F(Animations, ListCallsBackOnceWhenTheLongestIsOver) {
    // Two animations tie for the longest, and the callback must still come once, after 0.7 seconds
    // and not after 0.5.
    const BaseAnimationList list{AddScale(0.5f), AddScale(0.7f), AddScale(0.7f)};
    player.Show(list, false, Hear('s'));
    Wait(0.65f);
    EXPECT_EQ(heard, "");
    Wait(0.1f);
    EXPECT_EQ(heard, "s");
    EXPECT_FLOAT_EQ(player.Hide(list, false, Hear('h')), 0.2f);
    Wait(0.3f);
    EXPECT_EQ(heard, "sh");
    // An instant request takes no time and calls back before it returns. An empty list does the
    // same.
    EXPECT_EQ(player.Hide(list, true, Hear('i')), 0);
    EXPECT_EQ(heard, "shi");
    player.Show({}, false, Hear('e'));
    EXPECT_EQ(heard, "shie");
    // Playing shows and then hides, which takes 0.7 + 0.2 = 0.9 seconds, so nothing is heard at
    // 0.85.
    player.Play(list, Hear('p'));
    Wait(0.85f);
    EXPECT_EQ(heard, "shie");
    Wait(0.15f);
    EXPECT_EQ(heard, "shiep");
}

TEST_F(Animations, ListTellsOnlyOfTheLastRequestAndToALivingOwner) {
    const BaseAnimationList list{AddScale(0.2f)};
    player.Hide(list, false, Hear('h'));
    // Replaces the hiding that has just begun, whose 'h' is never heard.
    player.Show(list, false, Hear('s'));
    Wait(0.1f);
    // A direct call to the animation must not cost the player its callback, which is still due by
    // 0.25 seconds.
    list.front()->Show(); // by somebody else
    Wait(0.15f);
    EXPECT_EQ(heard, "s");
    player.Hide(list, false, Hear('h'));
    // The list lives on, but without its owner the player has nobody to tell.
    owner.GetObject().Destroy();
    Wait(0.3f);
    EXPECT_EQ(heard, "s");
}

TEST_F(Animations, RandomDelaysDecideWhoIsLastByTheDelaysThatArePlayed) {
    for (int seed = 0; seed < 20; ++seed) {
        // A fixed seed makes a failing round repeatable.
        Random::Shared().Seed(std::uint64_t(seed));
        BaseAnimationList list;
        for (int i = 0; i < 3; ++i) {
            auto& scale = AddScale(0.1f);
            scale.showUiAnimationInfo.isRandomDelay = true;
            scale.showUiAnimationInfo.minMaxDelay = {0, 1};
            list.emplace_back(scale);
        }
        bool isOver = false;
        player.Show(list, false, [&] {
            isOver = true;
            for (const auto& animation : list) EXPECT_GT(ScaleOf(*animation), 0.5f) << "seed " << seed;
        });
        // Shrinks them all after the request, so one still waiting for its delay stays at 0 and
        // fails the check if the callback comes too early.
        for (const auto& animation : list) animation->GetTransform().SetLocalScale(Vec3(0));
        // Longer than the greatest delay of 1 second and the 0.1 seconds of animation together.
        Wait(1.3f);
        EXPECT_TRUE(isOver);
    }
}

TEST_F(Animations, NewestRequestCounts) {
    auto& scale = AddScale(0.2f);
    scale.Show(false, Hear('a'));
    // The next request arrives before 'a' is due, so 'a' is dropped.
    Wait(0.1f);
    // What begins in a callback can be stopped like anything else.
    scale.Show(false, [&] {
        heard += 'b';
        // Begins about 0.3 seconds into the test and needs 0.2, so it is still running when the
        // instant show below cancels it and 'c' is never heard.
        scale.Hide(false, Hear('c'));
    });
    Wait(0.3f);
    EXPECT_EQ(heard, "b");
    scale.Show(true, Hear('d'));
    Wait(0.5f);
    EXPECT_EQ(heard, "bd");
    EXPECT_EQ(ScaleOf(scale), 1);
    scale.Show(false, Hear('e'), 0, false);
    EXPECT_EQ(heard, "bde") << "it is shown already";
    // Without hiding, the callback still comes at once, but the element stays shown.
    scale.useHide = false;
    scale.Hide(false, Hear('f'));
    EXPECT_EQ(heard, "bdef");
    EXPECT_TRUE(scale.IsShow());
}

TEST_F(Animations, FirstFrameHidesOnlyWhatNobodyHasShown) {
    auto& waiting = AddScale(0.2f);
    auto& shown = AddScale(0.2f);
    waiting.setInBegin = shown.setInBegin = true;
    // Shown before the first frame, so the initial hiding must leave it alone.
    shown.Show(true);
    Wait(0.05f);
    EXPECT_EQ(ScaleOf(waiting), 0);
    EXPECT_EQ(ScaleOf(shown), 1);
}

TEST_F(Animations, FadesStartFromWhatIsToBeSeen) {
    SceneObject& object = world.Create("Group", &world.Create("Canvas"));
    auto& group = object.Add<CanvasGroup>();
    auto& fade = object.Add<FadeAnimation>();
    fade.graphicsInfo = {{group, 0, 1}};
    fade.showUiAnimationInfo = fade.hideUiAnimationInfo = TweenAnimationInfo(1, Ease::Linear);
    fade.Hide(true);
    EXPECT_FALSE(group.receivesTouches);
    fade.Show();
    // Touches are accepted as soon as the fade in begins, and refused again once the fade out is
    // over.
    EXPECT_TRUE(group.receivesTouches);
    Wait(0.5f);
    EXPECT_NEAR(group.alpha, 0.5f, 0.01f);
    // Starts from the alpha of 0.5 reached so far and takes its full second, so half a second
    // later it is at 0.25.
    fade.Hide();
    Wait(0.5f);
    EXPECT_NEAR(group.alpha, 0.25f, 0.01f);
    Wait(0.6f);
    EXPECT_FALSE(group.receivesTouches);
}

TEST_F(Animations, RunningHeightIsSentToItsNewSize) {
    SceneObject& object = world.Create("Rect", &world.Create("Canvas"));
    auto& rect = object.Add<RectTransform>();
    auto& size = object.Add<RectSizeAnimation>();
    size.isNeedChangeHeight = true;
    size.RewriteHeightSize(100, 200);
    size.showUiAnimationInfo = TweenAnimationInfo(1, Ease::Linear);
    size.Show();
    Wait(0.5f);
    // The empty start leaves the running one as it is. The height now heads for 400 and arrives
    // within the original second.
    size.RewriteHeightSize({}, 400, true);
    Wait(0.6f);
    EXPECT_EQ(rect.GetSizeDelta(), Vec2(100, 400));
}

TEST_F(Animations, LoopsRunWhileTheirElementIsShown) {
    auto& scale = AddScale(0.1f, 0.1f);
    SceneObject& object = world.Create("Pulse");
    auto& pulse = object.Add<LoopScaleButtonAnimation>();
    // The loop does not begin by itself, but waits for the show animation on the same object.
    pulse.beginOnStart = false;
    pulse.animationInfo = TweenAnimationInfo(0.2f, Ease::Linear);
    auto& shown = object.Add<ScaleAnimation>();
    shown.showUiAnimationInfo = shown.hideUiAnimationInfo = scale.showUiAnimationInfo;
    int cycles = 0;
    const auto counting = pulse.OnStarted.Subscribe([&] { ++cycles; });
    shown.Show();
    // Half of the 0.1 seconds of showing, during which the loop must still rest.
    Wait(0.05f);
    EXPECT_TRUE(pulse.IsAnimationStopped());
    Wait(0.7f);
    EXPECT_FALSE(pulse.IsAnimationStopped());
    EXPECT_GE(cycles, 3);
    shown.Hide(true);
    EXPECT_TRUE(pulse.IsAnimationStopped());
}

TEST_F(Animations, CachedLoopStartsAgainAfterAStop) {
    auto& pulse = world.Create("Pulse").Add<LoopScaleButtonAnimation>();
    pulse.shouldUseCachedTween = true;
    pulse.animationInfo = TweenAnimationInfo(0.2f, Ease::Linear);
    Wait(0.5f);
    pulse.StopAnimation();
    pulse.ResetAnimation();
    pulse.StartAnimation();
    Wait(0.1f);
    // Half of a 0.2 second cycle after the restart, counted from its beginning and not from where
    // it was stopped.
    EXPECT_NEAR(ScaleOf(pulse), 0.5f, 0.01f);
}

TEST_F(Animations, CompletedStopEndsInARest) {
    auto& pulse = world.Create("Pulse").Add<LoopScaleButtonAnimation>();
    const auto starts = pulse.OnStarted.Subscribe(Hear('s')), ends = pulse.OnEnded.Subscribe(Hear('e'));
    Wait(0.1f);
    pulse.StopAnimation(true);
    EXPECT_EQ(heard, "sse");
    EXPECT_TRUE(pulse.IsAnimationStopped());
    // The end is heard once, and no further cycle begins.
    Wait(1);
    EXPECT_EQ(heard, "sse");
}

TEST_F(Animations, LockedFlareGoesOnAfterwards) {
    auto& flare = world.Create("Flare").Add<FlareUiAnimation>();
    Wait(0.1f);
    flare.Lock();
    EXPECT_TRUE(flare.IsAnimationStopped());
    flare.Unlock();
    EXPECT_FALSE(flare.IsAnimationStopped());
    // Stopped on purpose and not by the lock, so unlocking must not set it going again.
    flare.StopAnimation();
    flare.Lock();
    flare.Unlock();
    EXPECT_TRUE(flare.IsAnimationStopped());
}

} // namespace
} // namespace QorCommon
