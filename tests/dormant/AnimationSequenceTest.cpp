/*
 * Steps a small world through time and checks a sequence of animation groups and a vignette that
 * lights up in rounds, then an idle state for a model. The first two are driven by RunWorld in
 * fixed steps, so their timing can be read off after each wait. The idle state needs no world; a
 * fake model records what it is told.
 */
#include "dormant/animations/BaseAnimationSequence.h"
#include "dormant/animations/IdleState.h"
#include "dormant/animations/VignetteAnimation.h"
#include "tests/RunWorld.h"
#include "ui/animations/ScaleAnimation.h"

#include <gtest/gtest.h>

namespace QorCommon {
namespace {

TEST(AnimationSequence, GroupsOfASequenceFollowEachOther) {
    using Type = BaseAnimationSequence::InvokeMethodType;
    World world;
    std::string heard;
    const auto addScale = [&](float seconds) -> ScaleAnimation& {
        auto& scale = world.Create("Scale").Add<ScaleAnimation>();
        scale.showUiAnimationInfo = TweenAnimationInfo(seconds, 0.0f);
        return scale;
    };
    const auto hear = [&](char letter) { return [&heard, letter] { heard += letter; }; };
    const auto wait = [&](float seconds) { RunWorld(world, seconds, 0.05f); };
    auto &first = addScale(0.1f), &second = addScale(0.3f), &third = addScale(0.1f);
    auto& sequence = world.Create("Sequence").Add<BaseAnimationSequence>();
    // A group lasts as long as its longest animation: third starts at 0.3 + 0 + 1 = 1.3 s, between
    // the looks at 1.25 and 1.35, and ends at 1.4.
    sequence.animationSequence = {{0, {{first, Type::Show}, {second, Type::Show}}},
                                  {0, {{first, Type::None}}},
                                  {1, {{third, Type::Show}}}};
    sequence.PlaySequence(hear('e'));
    wait(1.25f);
    EXPECT_FALSE(third.IsShow());
    wait(0.1f);
    EXPECT_TRUE(third.IsShow());
    EXPECT_EQ(heard, "");
    wait(0.2f);
    EXPECT_EQ(heard, "e");
    sequence.isLoop = true;
    sequence.PlaySequence(hear('i'), true);
    // With true as the second argument the callback is heard within the call.
    EXPECT_EQ(heard, "ei");
    sequence.animationSequence.clear();
    sequence.PlaySequence(hear('n'));
    wait(0.2f);
    EXPECT_EQ(heard, "ein") << "a loop of nothing doesn't hang the game";
}

TEST(Vignette, ShinesUpInRoundsWithRestsBetween) {
    World world;
    auto& image = world.Create("Vignette").Add<Image>();
    auto& vignette = image.GetObject().Add<View::VignetteAnimation>();
    vignette.vignetteImage = image;
    vignette.fadeCurve = Curve::Linear(1, 0);
    vignette.fadeDuration = 0.25f;
    vignette.delayBetweenFades = 0.25f;
    vignette.Show(2);
    std::string seen;
    // Sixteenths of a second are exact in binary, so four steps make exactly 0.25 s. The second
    // lit stretch of eight steps is twice fadeDuration, and the four dark steps before it are the
    // delay.
    for (int step = 0; step < 28; ++step) {
        RunWorld(world, 0.0625f, 0.0625f);
        seen += image.color.a > 0 ? '*' : '.';
    }
    EXPECT_EQ(seen, "*******....********.........");
    vignette.Show(-1);
    // 121 steps are ten rounds of 0.75 s and one step more, so the look falls into a lit stretch.
    RunWorld(world, 7.5625f, 0.0625f);
    EXPECT_GT(image.color.a, 0);
    vignette.Stop();
    RunWorld(world, 0.0625f, 0.0625f);
    EXPECT_EQ(image.color.a, 0);
}

TEST(IdleState, BeginsOnceAndThenOnlyChangesItsSpeed) {
    struct : View::Units::IModelAnimations {
        std::string clip;
        std::vector<float> starts;
        float speed = 0;
        std::string CurrentClip(int) const override { return clip; }
        void Play(int, const std::string& newClip, float time) override {
            clip = newClip;
            starts.push_back(time);
        }
        void SetSpeed(int, float newSpeed) override { speed = newSpeed; }
    } model;
    View::Units::IdleState idle(model, 0);
    idle.idleAnimationClip = "sway";
    idle.Enter();
    EXPECT_EQ(model.speed, 1);
    idle.speed = 2;
    idle.Enter();
    EXPECT_EQ(model.speed, 2);
    EXPECT_EQ(model.starts.size(), 1u);
    // Another clip has taken over, so Enter must play again; with a single start, front and back
    // would be the same element.
    model.clip = "jump";
    idle.Enter();
    EXPECT_NE(model.starts.front(), model.starts.back()) << "each time at a moment of its own";
}

} // namespace
} // namespace QorCommon
