/*
 * Pins down how names are turned into snake_case and PascalCase, how either form is recognised,
 * and how numbers are read from text. The tables hold the edge cases: digits, blanks, punctuation,
 * letters outside ASCII and empty text.
 */
#include "foundation/extensions/StringExtensions.h"

#include <gtest/gtest.h>

#include <boost/describe/enum.hpp>

using namespace QorCommon;

namespace Names {

enum class Fail { OutOfTime = 3 };
BOOST_DESCRIBE_ENUM(Fail, OutOfTime)

TEST(Names, BecomeSnakeCase) {
    // A capital or a run of digits gets an underscore in front, except at the start, so "Level12"
    // has one and "Level_2" ends up with two. Blanks at the ends are cut, while each inner one
    // becomes an underscore.
    const std::pair<const char*, const char*> cases[] = {
        {"ExtraTimePreBooster", "extra_time_pre_booster"},
        {"OutOfTime", "out_of_time"},
        {"GoToMenu", "go_to_menu"},
        {"ABC", "a_b_c"},
        {"Level2", "level_2"},
        {"Level12", "level_12"},
        {"2Level", "2_level"},
        {"Level_2", "level__2"},
        {"already_snake", "already_snake"},
        {"Play Button", "play_button"},
        {"Big TreeStump", "big_treestump"},
        {"Fly-Away.Now", "fly_away_now"},
        {" Two  blanks\t", "two__blanks"},
        {"HomeWindow(Clone)", "home_window(_clone)"},
        {"ÜberInsel", "über_insel"},
        {"", ""},
    };
    for (const auto& [name, expected] : cases) EXPECT_EQ(ToSnakeCase(name), expected);
    EXPECT_EQ(ToSnakeCase(Fail::OutOfTime), "out_of_time");
    // 9 has no enumerator, so its number is written instead.
    EXPECT_EQ(ToSnakeCase(Fail(9)), "9");
}

TEST(Names, TellTheirForm) {
    // The empty text counts as snake case and, below, as Pascal case too.
    for (const char* name : {"level_2", "a", "", "2_a", "a__2"}) EXPECT_TRUE(IsSnakeCase(name)) << name;
    for (const char* name : {"level2", "Level", "2a", "a b", "a-b", "a.b"})
        EXPECT_FALSE(IsSnakeCase(name)) << name;
    for (const char* name : {"HomeWindow", "A", ""}) EXPECT_TRUE(IsPascalCase(name)) << name;
    for (const char* name : {"homeWindow", "Home_Window", "Home Window"})
        EXPECT_FALSE(IsPascalCase(name)) << name;
}

TEST(Names, BecomePascalCase) {
    EXPECT_EQ(ToPascalCase("go_to_menu"), "GoToMenu");
    // Letters after the first of a word are lowered, and surplus blanks and underscores leave
    // nothing behind.
    EXPECT_EQ(ToPascalCase(" hello  WORLD_"), "HelloWorld");
    EXPECT_EQ(ToPascalCaseWithSpace("go_to_menu"), "Go To Menu");
    EXPECT_EQ(SetSeparatorToPascalCase("HomeWindow"), "Home Window");
    EXPECT_EQ(ToFirstUpperLetter("éteSaw"), "ÉteSaw");
    EXPECT_EQ(ToFirstUpperLetter(""), "");
}

TEST(Names, MayBeNumbers) {
    EXPECT_EQ(ToInt(" 12 "), 12);
    // The whole text must be one number that fits an int; 99999999999 does not and gives 0.
    for (const char* text : {"", "x", "1.5", "99999999999", "1 2"}) EXPECT_EQ(ToInt(text), 0) << text;
    // A comma is taken as the decimal point.
    EXPECT_EQ(ToFloat("1,5"), 1.5f);
    EXPECT_EQ(ToFloat("fast"), 0);
}

} // namespace Names
