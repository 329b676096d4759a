/*
 * Checks the way of a text from its tags to the screen: RichText parses it, ShapedText turns it
 * into glyphs and clusters, TextLayout breaks and orders the lines, and Label draws the result.
 * The first tests look at shaping and layout alone, through the helpers Shape, ReadFromLeft and
 * BreakAt. The Labels tests put a label of 300 by 100 on a canvas and examine its chosen font size
 * or the vertices that UiLayer collects.
 */
#include "engine/scene/World.h"
#include "engine/text/Font.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiLayer.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

ShapedText Shape(const char* text) { return {RichText::Parse(text, 40), {}}; }

/// The characters' places in the text, from left to right on the screen.
std::vector<int> ReadFromLeft(const ShapedText& text) {
    // Each glyph knows the index of its character, so the list shows how the text was reordered
    // for the screen.
    std::vector<int> order;
    for (const auto& line : TextLayout(text, TextLayout::Unwrapped).lines)
        for (const auto& placed : TextLayout::Place(text, line))
            order.push_back(text.glyphs[std::size_t(placed.glyph)].character);
    return order;
}

std::vector<std::u32string> BreakAt(const char* marked, float width) {
    const ShapedText text = Shape(marked);
    std::vector<std::u32string> lines;
    for (const auto& line : TextLayout(text, width).lines) {
        // Lines count in clusters, each of which may cover several characters. A line may end one
        // past the last cluster, which then stands for the end of the text.
        const auto at = [&](int c) {
            return c < int(text.clusters.size()) ? std::size_t(text.clusters[std::size_t(c)].character)
                                                 : text.rich.text.size();
        };
        lines.push_back(text.rich.text.substr(at(line.from), at(line.to) - at(line.from)));
    }
    return lines;
}

TEST(Text, EveryLanguageOfTheGameHasItsLetters) {
    for (const char* text : {"Größe Żółć", "Уровень Щё", "Їжак ґ", "レベル島芝刈り", "레벨", "关卡關卡",
                             "المستوى", "स्तर क्षत्रिय", "×•→★∞"}) {
        const ShapedText shaped = Shape(text);
        EXPECT_FALSE(shaped.glyphs.empty());
        // Glyph 0 is what a font gives for a letter it does not have.
        for (const auto& glyph : shaped.glyphs) EXPECT_NE(glyph.id, 0u) << text << " at " << glyph.character;
    }
}

TEST(Text, DirectionsMix) {
    // Hebrew letters, a number between them, Latin at the end.
    EXPECT_EQ(ReadFromLeft(Shape("אב 12 גד")), (std::vector{7, 6, 5, 3, 4, 2, 1, 0}));
    // The Hebrew letter makes the whole line run from right to left, so it lands at the left end.
    // The number keeps its own order together with its sign.
    EXPECT_EQ(ReadFromLeft(Shape("+20 א")), (std::vector{4, 3, 0, 1, 2}));
    // The line begins with Latin and runs from left to right; just the two Hebrew letters, 2 and
    // 3, change places.
    EXPECT_EQ(ReadFromLeft(Shape("a אב b")), (std::vector{0, 1, 3, 2, 4, 5}));
    EXPECT_EQ(ReadFromLeft(Shape("א\nab")), (std::vector{0, 2, 3}));
}

TEST(Text, HanLettersTakeTheShapesOfTheLanguage) {
    std::map<std::string, std::uint32_t> glyphs;
    for (const char* language : {"ja", "zh", "zh-Hans", "zh-Hant", "ko"}) {
        Font::SetLanguage(language);
        const ShapedText text = Shape("骨");
        glyphs[language] = text.glyphs.at(0).id;
    }
    // The language is set for all texts at once and outlasts this test, so the tests after it need
    // a known one.
    Font::SetLanguage("en");
    EXPECT_NE(glyphs["ja"], glyphs["zh"]);
    EXPECT_EQ(glyphs["zh"], glyphs["zh-Hans"]);
    EXPECT_NE(glyphs["zh"], glyphs["zh-Hant"]);
}

TEST(Text, LinesBreakWhereTheScriptAllows) {
    using Lines = std::vector<std::u32string>;
    EXPECT_EQ(BreakAt("one two  three", 3.5f), (Lines{U"one two", U"three"}));
    EXPECT_EQ(BreakAt("one\n\ntwo\n", 9), (Lines{U"one", U"", U"two", U""}));
    // "one two" would fit, but then the lone mark would begin the next line, so "two" goes down
    // with it.
    EXPECT_EQ(BreakAt("one two !", 3.5f), (Lines{U"one", U"two !"}));
    EXPECT_EQ(BreakAt("WWWWWW", 2), (Lines{U"WW", U"WW", U"WW"}));
    // Cutting inside a word is the last resort, and the layout reports it; a break at the space in
    // "WW WW" does not count.
    EXPECT_TRUE(TextLayout(Shape("WWWWWW"), 2).hasBrokenWord);
    EXPECT_FALSE(TextLayout(Shape("WW WW"), 2).hasBrokenWord);
    EXPECT_EQ(BreakAt("", 2), (Lines{U""}));
}

TEST(Text, JapaneseAndChineseLinesEndWithTheirPhrases) {
    using Lines = std::vector<std::u32string>;
    // The same sentence shows how the width decides: its first seven letters, up to ぶ, fit into 8,
    // but at 6 the break moves back to the phrase that ends with を.
    const std::tuple<const char*, float, Lines> cases[] = {
        {"100人で、賞金はひとつ", 7, {U"100人で、", U"賞金はひとつ"}},
        {"コインをぜんぶ集めよう！", 8, {U"コインをぜんぶ", U"集めよう！"}},
        {"コインをぜんぶ集めよう！", 6, {U"コインを", U"ぜんぶ", U"集めよう！"}},
        {"10レベル連続クリアで賞金を山分け", 12, {U"10レベル連続クリアで", U"賞金を山分け"}},
        {"島のお知らせ", 5, {U"島の", U"お知らせ"}},
        {"島を取り扱い", 5, {U"島を", U"取り扱い"}},
        {"没有目标，没有炸弹！", 7, {U"没有目标，", U"没有炸弹！"}},
        // What is too long is broken all the same, but no line begins with a full stop.
        {"锯子爆炸了。", 5, {U"锯子爆炸", U"了。"}},
        {"ドカーン", 2, {U"ド", U"カー", U"ン"}}};
    // The extra 0.1 keeps rounding from pushing out a line that fills its width exactly, such as
    // the two letters カー in a width of 2.
    for (const auto& [text, width, lines] : cases) EXPECT_EQ(BreakAt(text, width + 0.1f), lines) << text;
    EXPECT_TRUE(TextLayout(Shape("锯子爆炸了。"), 5.1f).hasBrokenPhrase);
    // The break falls between words, so the phrase is broken but no word is.
    EXPECT_FALSE(TextLayout(Shape("锯子爆炸了。"), 5.1f).hasBrokenWord);
}

TEST(Text, TagsStyleAndTheRestIsText) {
    const RichText rich =
        RichText::Parse("<b>a</b><color=#FF000080>b<alpha=#00>c</color>d<size=80>e</size><i>f</i>"
                        "<sprite=2> 1<2 <x> <color=red>",
                        40);
    // Known tags vanish and the sprite leaves one placeholder character. Whatever cannot be read
    // as a tag, such as <x> or a color by name, stays as text.
    EXPECT_EQ(rich.text, U"abcdef\xFFFC 1<2 <x> <color=red>");
    const auto& styles = rich.styles;
    EXPECT_TRUE(styles[0].isBold && !styles[1].isBold && styles[5].isItalic);
    // The tag replaces the color but multiplies the opacity: 80 in hexadecimal is 128 of 255,
    // applied to the 0.5 given.
    EXPECT_EQ(styles[1].Paint({0, 1, 0, 0.5f}), (Color{1, 0, 0, 0.5f * 128 / 255}));
    EXPECT_EQ(styles[2].Paint({}).a, 0);
    // Closing the color ends the alpha set inside it as well, so d is painted as given.
    EXPECT_EQ(styles[3].Paint({0, 1, 0, 0.5f}), (Color{0, 1, 0, 0.5f}));
    // Sizes are kept relative to the 40 passed to Parse: 80 / 40 = 2.
    EXPECT_EQ(styles[4].size, 2);
    EXPECT_EQ(styles[6].sprite, 2);
}

struct Labels : testing::Test {
    World world;
    Label* label = nullptr;

    void SetUp() override {
        SceneObject& canvas = world.Create("Canvas");
        canvas.Add<Canvas>();
        label = &world.Create("Label", &canvas).Add<Label>();
        label->GetRectTransform().SetSizeDelta({300, 100});
    }
    // Each letter is drawn as two triangles of three vertices.
    std::size_t CountDrawn() { return UiLayer::Collect(world).at(0)->vertices.size() / 6; }
};

TEST_F(Labels, ShrinkUntilTheyFit) {
    label->text = "Grass";
    label->fontSize = 60;
    label->minFontSize = 4;
    EXPECT_EQ(label->GetShownFontSize(), 60);
    for (const bool wraps : {false, true}) {
        label->wraps = wraps;
        label->text = "Cut all the grass before the time is over, or else";
        const float size = label->GetShownFontSize();
        EXPECT_TRUE(size > 4 && size < 60);
        label->minFontSize = 0;
        // A size only 5 % larger must already overflow the box, in height with wrapping and in
        // width without, which shows that the label shrank no further than needed.
        label->fontSize = size * 1.05f;
        const bool isTooLarge =
            wraps ? label->GetPreferredHeight(300) > 100 : label->GetPreferredWidth() > 300;
        EXPECT_TRUE(isTooLarge) << size;
        label->fontSize = 60;
        label->minFontSize = 4;
    }
    label->minFontSize = 55;
    // The minimum wins over fitting, so this text overflows rather than going below 55.
    EXPECT_EQ(label->GetShownFontSize(), 55);
}

TEST_F(Labels, ShrinkALittleToKeepAPhraseWhole) {
    label->GetRectTransform().SetSizeDelta({300, 200});
    label->fontSize = 60;
    label->minFontSize = 4;
    label->wraps = true;
    label->text = "锯子爆炸了！";
    // Six letters share a width of 300, so the phrase stays on one line at 300 / 6 = 50.
    EXPECT_NEAR(label->GetShownFontSize(), 50, 1);
    label->text = "你的锯子在岛上爆炸了"; // its letters would be half as large
    // Ten letters would need 300 / 10 = 30 to stay on one line. That is too much to give up, so
    // the line breaks at full size.
    EXPECT_EQ(label->GetShownFontSize(), 60);
}

TEST_F(Labels, AppearLetterByLetter) {
    label->text = "लो क्षत्रि"; // 10 code points; signs and joined letters are one with what they stand on
    EXPECT_EQ(label->CountGlyphs(), 4);
    std::vector<std::size_t> drawn;
    for (label->visibleGlyphs = 0; label->visibleGlyphs <= 4; ++label->visibleGlyphs)
        drawn.push_back(CountDrawn());
    EXPECT_EQ(drawn[0], 0u);
    // The second glyph is the space, which counts as a step but draws nothing.
    EXPECT_TRUE(drawn[0] < drawn[1] && drawn[1] == drawn[2] && drawn[2] < drawn[3] && drawn[3] < drawn[4]);
    label->visibleGlyphs = -1;
    EXPECT_EQ(CountDrawn(), drawn[4]);
}

TEST_F(Labels, LettersMayBeMovedBeforeTheyAreDrawn) {
    label->text = "a b";
    label->outlineWidth = 3;
    std::vector<bool> visible;
    label->placeLetters = [&](std::vector<Label::Quad>& quads) {
        for (auto& quad : quads) {
            visible.push_back(quad.isVisible);
            for (Vec2& corner : quad.corners) corner.y += 1000;
        }
    };
    const UiLayer& layer = *UiLayer::Collect(world).at(0);
    EXPECT_EQ(visible, (std::vector{true, false, true}));
    // Two letters are visible, and the outline doubles the squares of each: four squares of six
    // vertices.
    EXPECT_EQ(layer.vertices.size(), 4u * 6);
    for (const UiVertex& vertex : layer.vertices) EXPECT_GT(vertex.position.y, 1800);
}

TEST_F(Labels, LettersLieOnWholePixelsOnceTheyRest) {
    label->text = "Level 12";
    // Both the size and the position are fractional, so corners on whole pixels must come from
    // rounding.
    label->fontSize = 41.3f;
    label->GetRectTransform().SetAnchoredPosition({0.37f, 0.61f});
    for (const UiVertex& vertex : UiLayer::Collect(world).at(0)->vertices)
        EXPECT_LT(glm::distance(vertex.position, glm::round(vertex.position)), 0.01f);
}

} // namespace
