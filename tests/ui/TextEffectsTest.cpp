/*
 * Tests text that appears letter by letter and text that is bent along a circle or a curve. Typing
 * changes only how many glyphs the label shows, with -1 for all of them, and leaves the text
 * alone. Bending works through a function that the effect hands to the label, which moves the
 * corners of the letters in place; the tests call it directly with letters of their own.
 */
#include "engine/ui/Canvas.h"
#include "tests/RunWorld.h"
#include "ui/texts/CurvedText.h"
#include "ui/texts/TypewriterRichTextEffect.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

struct TextEffects : testing::Test {
    World world;
    SceneObject& object = world.Create("Canvas");
    // The comma operator puts the Canvas on the object before its child gets the Label.
    Label& label = (object.Add<Canvas>(), object.AddChild("Text").Add<Label>());
};

TEST_F(TextEffects, TypeLetterByLetterAndRestAfterSentences) {
    auto& typing = label.GetObject().Add<TypewriterRichTextEffect>();
    typing.durationBetweenLetters = 0.125f;
    typing.shouldUseCustomDurationBetweenEndOfSentence = true;
    typing.durationBetweenSentences = 1;
    int ends = 0;
    // The next call replaces this typing, so its callback must never run; if it did, the count
    // would show a hundred.
    typing.StartTyping("never finished", [&] { ends += 100; });
    typing.StartTyping("<b>a</b>b...cd!", [&] { ++ends; });
    // A power of two, like the 0.125 seconds of a letter, so adding up frames brings no rounding
    // errors.
    constexpr float Frame = 1.0f / 64;
    // What is to be seen after so many further frames; a letter takes eight.
    const std::pair<int, int> steps[]{{4, 1}, {8, 2}, {24, 5}, {60, 5}, {4, 6}, {8, 7}};
    for (const auto& [frames, letters] : steps) {
        RunWorld(world, float(frames) * Frame, Frame);
        EXPECT_EQ(label.visibleGlyphs, letters);
    }
    EXPECT_EQ(label.text, "<b>a</b>b...cd!") << "the whole text keeps its place";
    EXPECT_EQ(ends, 0);
    // Fourteen frames are far fewer than a rest, so typing ends after the last mark without
    // waiting for another sentence.
    RunWorld(world, 14 * Frame, Frame);
    EXPECT_EQ(label.visibleGlyphs, -1);
    EXPECT_EQ(ends, 1);
}

TEST_F(TextEffects, TypingCanBeHurriedPausedAndFinished) {
    auto& typing = label.GetObject().Add<TypewriterRichTextEffect>();
    typing.durationBetweenLetters = 0.1f;
    typing.StartTyping("abcdefghijklmnopqrstuvwxyz", nullptr, 3);
    EXPECT_EQ(label.visibleGlyphs, 3);
    typing.MultiplyTypingSpeed(40); // four letters in each frame of a hundredth
    RunWorld(world, 0.03f, 0.01f);
    // Three frames could bring twelve letters; asking for eight leaves one frame of slack.
    EXPECT_GE(label.visibleGlyphs, 3 + 8);
    typing.PauseTyping();
    RunWorld(world, 0.02f, 0.01f);
    const int paused = label.visibleGlyphs;
    RunWorld(world, 1, 0.01f);
    EXPECT_EQ(label.visibleGlyphs, paused);
    typing.ForceEndTyping();
    EXPECT_EQ(label.visibleGlyphs, -1);
    EXPECT_FALSE(typing.IsTyping());
}

/// Three letters of a text that is 300 wide.
std::vector<Label::Quad> MakeLetters() {
    // Each letter is 100 wide and 40 high, with its corners in the order lower left, upper left,
    // upper right, lower right.
    std::vector<Label::Quad> quads;
    for (const float x : {-150.0f, -50.0f, 50.0f})
        quads.push_back({{Vec2(x, 0), Vec2(x, 40), Vec2(x + 100, 40), Vec2(x + 100, 0)}});
    return quads;
}

TEST_F(TextEffects, BendATextAroundACircleWithItsLettersUpright) {
    auto& curved = label.GetObject().Add<CurvedText>();
    curved.radius = 200;
    auto quads = MakeLetters();
    label.placeLetters(quads);
    const auto isAt = [](Vec2 point, Vec2 place) { return glm::distance(point, place) < 0.1f; };
    EXPECT_TRUE(isAt(quads[1].corners[0], {-50, 200})) << "the middle one stands on the top";
    EXPECT_TRUE(isAt(quads[1].corners[1], {-50, 240}));
    EXPECT_LT(quads[0].corners[1].x, quads[0].corners[0].x) << "the first one leans to the left";
    // The middle letter now stands at the bottom of the circle but is still upright: its foot is
    // at -200 and its top at -200 + 40 = -160. New letters are needed because the first ones have
    // been moved.
    curved.toArcDegrees = -180; // from below
    quads = MakeLetters();
    label.placeLetters(quads);
    EXPECT_TRUE(isAt(quads[1].corners[1], {-50, -160}));
}

TEST_F(TextEffects, LetATextFollowACurve) {
    auto& curved = label.GetObject().Add<CurvedText>();
    curved.curveMode = CurveMode::Curve;
    // Without rotation the curve only lifts the letters, so their x stays as it was.
    curved.rotationStrength = 0;
    auto quads = MakeLetters();
    label.placeLetters(quads);
    EXPECT_NEAR(quads[1].corners[0].y, 25, 0.5f);
    EXPECT_NEAR(quads[0].corners[0].y, quads[2].corners[0].y, 1) << "it is as high on both sides";
    EXPECT_EQ(quads[0].corners[0].x, -150);
    // Switching the effect off takes its function away from the label.
    curved.SetEnabled(false);
    EXPECT_FALSE(label.placeLetters);
}

} // namespace
