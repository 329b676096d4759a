/*
 * Checks that numbers become their shortest text and read back unchanged, and that UTF-8 converts
 * to code points and back. Tables pair each input with its expected result, and the failing cases
 * show what is refused or replaced.
 */
#include "engine/core/Numbers.h"
#include "engine/core/Utf8.h"

#include <gtest/gtest.h>

#include <limits>

using namespace Engine;

namespace {

TEST(Numbers, AreShortestAndReadBack) {
    const std::pair<double, const char*> cases[] = {{0, "0"},
                                                    {0.1, "0.1"},
                                                    {-5, "-5"},
                                                    {100000, "100000"},
                                                    {1 / 3.0, "0.3333333333333333"},
                                                    {1e15, "1E+15"},
                                                    {1e20, "1E+20"},
                                                    {1e-4, "0.0001"},
                                                    {0.00002, "2E-05"},
                                                    {123456.789, "123456.789"},
                                                    {1.5e-7, "1.5E-07"}};
    for (const auto& [number, text] : cases) {
        EXPECT_EQ(NumberText(number), text);
        EXPECT_EQ(ReadNumber(text), number);
    }
    // A float gets the shortest text that tells it from other floats. Widened to double first, it
    // would read 0.10000000149011612.
    EXPECT_EQ(NumberText(0.1f), "0.1");
    EXPECT_EQ(ReadNumber(NumberText(std::numeric_limits<double>::max())), std::numeric_limits<double>::max());
}

TEST(Numbers, AreReadWithPointOrLoneComma) {
    EXPECT_EQ(ReadNumber("0,1"), 0.1);
    // A comma is taken as the decimal point only where it is the sole separator. With a second
    // comma or a point beside it the text is refused rather than guessed at.
    for (const char* text :
         {"", " 1", "1.2.3", "1,234,5", "1,234.5", "0x10", "inf", "NaN", "1e999", "5 apples"})
        EXPECT_FALSE(ReadNumber(text)) << text;
}

TEST(Utf8, GoesBothWays) {
    const std::string text = "aé€\U0001F33F";
    EXPECT_EQ(FromUtf8(text), U"aé€\U0001F33F");
    EXPECT_EQ(ToUtf8(FromUtf8(text)), text);
}

TEST(Utf8, ReplacesWhatIsNoCharacter) {
    // Each refused byte gives a mark of its own, so four bad bytes give four marks, and a sound
    // letter after a broken start, such as the z, is kept.
    const std::pair<const char*, const char32_t*> cases[] = {
        {"a\x80z", U"a\uFFFDz"},
        {"\xC3", U"\uFFFD"},
        {"\xC3z", U"\uFFFDz"},
        {"\xC0\xAF", U"\uFFFD\uFFFD"},
        {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},
        {"\xFF", U"\uFFFD"},
        {"\xF4\x90\x80\x80", U"\uFFFD\uFFFD\uFFFD\uFFFD"}};
    for (const auto& [text, expected] : cases) EXPECT_EQ(FromUtf8(text), expected);
}

} // namespace
