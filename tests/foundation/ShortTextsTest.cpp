/*
 * Checks the short forms in which amounts, percentages and durations are shown. Most cases sit
 * where rounding, cutting or a sign changes the text, or where a format option hides a part.
 */
#include "foundation/extensions/TimeConvertExtensions.h"
#include "foundation/types/LongNumber.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

TEST(LongNumber, ShowsAmountsShort) {
    // Below a thousand the amount is rounded, so 999.5 becomes 1000 and shows as "1K". Above that
    // the decimals are cut: 1299 gives "1.2K". 5e9 is held at the largest int, 2147483647, and
    // negative amounts are not shortened.
    const std::pair<float, const char*> cases[] = {
        {0.4f, "0"},       {12.5f, "13"}, {999, "999"},   {999.5f, "1K"},   {1299, "1.2K"},  {1500, "1.5K"},
        {1999999, "1.9M"}, {1e9f, "1B"},  {5e9f, "2.1B"}, {-1500, "-1500"}, {1010000, "1M"},
    };
    for (const auto& [amount, text] : cases) EXPECT_EQ(LongNumberUtilities::ToPrettyString(amount), text);
}

TEST(LongNumber, ComparesWithAToleranceAndOrdersExactly) {
    const LongNumber amount = 1000000;
    EXPECT_TRUE(amount == 1000000.5f);
    // Both this and the line before hold: equality allows a tolerance, order does not.
    EXPECT_TRUE(amount < 1000000.5f);
    EXPECT_TRUE(amount != 1000002);
    EXPECT_TRUE(3 + amount / 2 >= 500003);
}

TEST(FloatExtensions, TellsPercents) {
    EXPECT_EQ(ToPercentString(1.25f), "25%");
    // The flag takes the value itself as the share; without it the distance from 1 counts.
    EXPECT_EQ(ToPercentString(0.5f, true), "50%");
    EXPECT_EQ(ToPercentString(1.12345f), "12.35%");
    // -0.001 percent rounds to zero and must not show a minus sign.
    EXPECT_EQ(ToPercentString(0.99999f), "0%");
}

TEST(TimeFormat, ShowsDurations) {
    using enum TimeConvert;
    const TimeFormat hud{.convertType = Minutes | Seconds, .singleDigitTimes = Minutes};
    EXPECT_EQ(ToTimeFormat(65, hud), "1:05");
    EXPECT_EQ(ToTimeFormat(5, hud), "0:05");
    // Minutes and seconds each carry the sign.
    EXPECT_EQ(ToTimeFormat(-65, hud), "-1:-05");

    const TimeFormat race{.convertType = Hours | Minutes | Seconds,
                          .useLetters = true,
                          .separator = ' ',
                          .allowZero = Minutes,
                          .depth = 2};
    EXPECT_EQ(ToTimeFormat(TimeSpan(1, 3, 20, 0), race), "03h"); // the hidden days take one of the two places
    // Zero hours are not allowed to show and take no place, so both places go to minutes and
    // seconds.
    EXPECT_EQ(ToTimeFormat(TimeSpan(0, 0, 5, 7), race), "05m 07s");

    EXPECT_EQ(
        ToTimeFormat(7200, {.useLetters = true, .allowZero = None, .depth = 1, .singleDigitTimes = All}),
        "2h");
    EXPECT_EQ(ToTimeFormat(90), "00:00:01:30:00");
    // As a total, minutes count the whole duration: 5400 / 60 = 90, not the 30 left after a full
    // hour.
    EXPECT_EQ(ToTimeFormat(5400, {.convertType = Minutes, .totalsValues = Minutes}), "90");
}

} // namespace
