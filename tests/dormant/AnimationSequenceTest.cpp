#include "dormant/animations/BaseAnimationSequence.h"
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
    EXPECT_EQ(heard, "ei");
    sequence.animationSequence.clear();
    sequence.PlaySequence(hear('n'));
    wait(0.2f);
    EXPECT_EQ(heard, "ein") << "a loop of nothing doesn't hang the game";
}

} // namespace
} // namespace QorCommon
