/*
 * Pins down how times behave as moments, as clock readings and as calendar dates. Local times are
 * checked in zones whose clocks change, because there a day may last 23 or 25 hours. The zone
 * comes from the TZ variable of the whole process, so the fixture sets it back to UTC after each
 * test.
 */
#include "foundation/types/DateTime.h"

#include <gtest/gtest.h>

#include <cstdlib>

using namespace QorCommon;
using Kind = DateTime::Kind;

namespace {

class DateTimeTest : public testing::Test {
protected:
    static void UseZone(const char* zone) { setenv("TZ", zone, 1); }
    ~DateTimeTest() override { UseZone("UTC"); }
};

// Reads the parts in the zone set at the time of the call, so one local value can show different
// hours.
std::string Shown(DateTime time) {
    const auto p = time.GetParts();
    char text[80];
    std::snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d:%02d", p.year, p.month, p.day, p.hour,
                  p.minute, p.second);
    return text;
}

TEST_F(DateTimeTest, ALocalTimeIsAMoment) {
    UseZone("Europe/Berlin");
    const DateTime noon(2024, 7, 1, 12, 0, 0, Kind::Local);
    EXPECT_EQ(noon, DateTime(2024, 7, 1, 10, 0, 0, Kind::Utc));
    EXPECT_EQ(Shown(noon.ToUtc()), "2024-07-01 10:00:00");
    UseZone("Asia/Tokyo");
    // Noon in Berlin's summer is 10:00 UTC, which Tokyo, nine hours ahead, shows as 19:00.
    EXPECT_EQ(Shown(noon), "2024-07-01 19:00:00");
    EXPECT_EQ(Shown(DateTime::FromBinary(noon.ToBinary())), "2024-07-01 19:00:00");
}

TEST_F(DateTimeTest, TimePassesEvenlyWhenClocksChange) {
    UseZone("Europe/Berlin");
    const DateTime before(2024, 10, 27, 1, 30, 0, Kind::Local), after(2024, 10, 27, 3, 30, 0, Kind::Local);
    // The hour from two to three occurs twice that night, so two hours on the clock are three
    // hours of time.
    EXPECT_EQ(after - before, TimeSpan(0, 3, 0, 0));
    EXPECT_EQ(before + TimeSpan(0, 3, 0, 0), after);
    EXPECT_EQ(Shown((before + TimeSpan(0, 1, 0, 0)).Date()), "2024-10-27 00:00:00");
}

TEST_F(DateTimeTest, StepsByTheCalendar) {
    // Summer time ended there at midnight before April 7, and began at midnight before September 8.
    UseZone("America/Santiago");
    const DateTime noon(2024, 9, 8, 12, 0, 0, Kind::Local);
    EXPECT_EQ(Shown(noon.Date()), "2024-09-08 01:00:00") << "the first moment of that day";
    EXPECT_EQ(Shown(noon.AddDays(-1)), "2024-09-07 12:00:00");
    // AddDays keeps the clock reading, not the elapsed time: the skipped hour leaves 23 between
    // the two noons.
    EXPECT_EQ(noon - noon.AddDays(-1), TimeSpan(0, 23, 0, 0));
    EXPECT_EQ(Shown(noon.Date().AddDays(1)), "2024-09-09 01:00:00");

    const DateTime longest = DateTime(2024, 4, 6, 9, 0, 0, Kind::Local).Date();
    // April 6 has 25 hours, so 24 hours after its start the clock shows 23:00 for the second time.
    EXPECT_EQ(Shown(longest + TimeSpan(1, 0, 0, 0)), "2024-04-06 23:00:00") << "still the same day";
    EXPECT_EQ(Shown(longest.AddDays(1)), "2024-04-07 00:00:00");
    EXPECT_EQ(Shown(DateTime(2024, 2, 29).AddDays(366)), "2025-03-01 00:00:00");
    // Past the last year the result stops at the final second instead of wrapping.
    EXPECT_EQ(Shown(DateTime(9999, 12, 31).AddDays(2)), "9999-12-31 23:59:59");
}

TEST_F(DateTimeTest, APlainTimeComparesWithWhatTheClockShows) {
    UseZone("Asia/Tokyo");
    // A time without a kind is compared by its clock reading, here with a local one.
    EXPECT_EQ(DateTime(2024, 7, 1, 12), DateTime(2024, 7, 1, 12, 0, 0, Kind::Local));
    EXPECT_LT(DateTime(), DateTime::Now());
    // Both stand for the same moment, so Tokyo's nine hours must not appear in the difference.
    EXPECT_LT(DateTime::Now() - DateTime::UtcNow(), TimeSpan(0, 0, 1, 0));
}

TEST_F(DateTimeTest, CoversItsYearsAndNoMore) {
    UseZone("Asia/Tokyo");
    const char* first = "0001-01-01 00:00:00";
    // In UTC this moment would lie before year 1, yet it must show as the first one.
    EXPECT_EQ(Shown(DateTime(1, 1, 1, 0, 0, 0, Kind::Local)), first);
    EXPECT_EQ(Shown(DateTime() - TimeSpan(1, 0, 0, 0)), first);
    EXPECT_EQ(Shown(DateTime(9999, 12, 31) + TimeSpan(400, 0, 0, 0)), "9999-12-31 23:59:59");
    EXPECT_EQ(Shown(DateTime(1969, 12, 31, 23, 59, 58)), "1969-12-31 23:59:58");
    EXPECT_EQ(DateTime(2024, 12, 31).DayOfYear(), 366);
    // Impossible dates all become the first moment. Month 257 would pass for January if cut to
    // eight bits.
    for (const DateTime wrong : {DateTime(2023, 2, 29), DateTime(2023, 257, 1), DateTime(2023, 1, 1, 24)})
        EXPECT_EQ(Shown(wrong), first);
}

TEST(TimeSpan, FallsIntoParts) {
    const TimeSpan span = -TimeSpan(1, 2, 3, 4);
    EXPECT_EQ(span.Days(), -1);
    EXPECT_EQ(span.Hours(), -2);
    EXPECT_EQ(span.Minutes(), -3);
    EXPECT_EQ(span.Seconds(), -4);
    EXPECT_DOUBLE_EQ(TimeSpan(0, 36, 0, 0).TotalDays(), 1.5);
    // A tick is 100 nanoseconds: 1.5 milliseconds round to 2, which is 20,000 ticks. Negative
    // halves round away from zero too.
    EXPECT_EQ(TimeSpan::FromSeconds(0.0015), TimeSpan(20'000)) << "to the nearest millisecond";
    EXPECT_EQ(TimeSpan::FromSeconds(-0.0015), TimeSpan(-20'000));
    EXPECT_GT(TimeSpan::FromSeconds(1e300).TotalDays(), 1e6);
}

} // namespace
