/*
 * Shows three amounts in a row on one announcer, then lets time run and checks its size, text,
 * rise and fade, and that its callback comes once, at the end.
 */
#include "presentation/announcers/AmountAnnouncer.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

namespace View::Level {
namespace {

TEST(Announcer, RisesAndIsGoneWhenBothMovesAreOver) {
    World world;
    SceneObject original("Announcer");
    original.Add<RectTransform>();
    auto& authored = original.Add<AmountAnnouncer>();
    SceneObject& text = original.AddChild("Text");
    authored.movingTransform = text;
    authored.amountTexts = {text.Add<Label>()};
    authored.textSizes = {{1, 9, 30}, {5, 99, 40}};
    authored.offsetForMove = 50;
    authored.pattern = "+{0}";
    authored.moveAnimationInfo = {0.5f, Ease::Linear};
    authored.fadeAnimationInfo.duration = 1;
    authored.fadeAnimationInfo.curve = Curve::Linear(1, 0);
    auto& announcer = *world.Instantiate(original).Get<AmountAnnouncer>();
    const Label& label = *announcer.amountTexts.front();

    std::string heard;
    const auto hear = [&](AmountAnnouncer& shown) { heard += std::to_string(shown.Amount()) + " "; };
    // 7 fits both rows of sizes and takes the first; 12 fits the second only; 100 is beyond both
    // and is expected at 60.
    for (const auto& [amount, size] : {std::pair(7, 30.0f), {12, 40.0f}, {100, 60.0f}}) {
        announcer.Show(amount, hear);
        EXPECT_EQ(label.fontSize, size) << amount;
    }
    EXPECT_EQ(label.text, "+100");
    // Half a second completes the linear move but only half of the fade, so the callback must
    // still wait.
    RunWorld(world, 0.5f);
    EXPECT_NEAR(label.GetTransform().GetLocalPosition().y, 50, 0.1f);
    EXPECT_NEAR(label.color.a, 0.5f, 0.03f);
    EXPECT_EQ(heard, "");
    RunWorld(world, 0.6f);
    EXPECT_EQ(heard, "100 ") << "a new show takes the place of the one before";
}

} // namespace
} // namespace View::Level
