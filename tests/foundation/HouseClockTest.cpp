/*
 * Checks the movable clock, which tells its listeners how far each setting shifts it, and the text
 * form of dates. The shift is shared, so the first test moves the clock back.
 */
#include "foundation/extensions/DateTimeExtensions.h"
#include "foundation/types/QorDateTime.h"

#include <gtest/gtest.h>

#include <cmath>
#include <vector>

using namespace QorCommon;

namespace {

TEST(HouseClock, TellsHowFarItIsMovedAndKeepsItsReadings) {
    std::vector<double> hours;
    auto subscription = QorDateTime::OnDateTimeChanged().Subscribe(
        [&](TimeSpan change) { hours.push_back(std::round(change.TotalHours() * 100) / 100); });
    const DateTime before = QorDateTime::Now(), target = before + TimeSpan(0, 1, 0, 0);
    QorDateTime::SetTime(target);
    // Setting the same time again is still told, as a change of zero.
    QorDateTime::SetTime(target);
    QorDateTime::AddTime(TimeSpan(0, 0, 30, 0));
    QorDateTime::SetTime(before);
    EXPECT_EQ(hours, (std::vector{1.0, 0.0, 0.5, -1.5}));
    EXPECT_LT((QorDateTime::Now() - before).TotalMinutes(), 1);
}

TEST(HouseClock, WritesDatesAsTheirPackedForm) {
    const DateTime date = QorDateTime::Now();
    EXPECT_EQ(ToDateTime(ToBinaryString(date)), date);
    EXPECT_EQ(ToBinaryString(date)[0], '-'); // the kind of a local date sets the highest bit
    EXPECT_EQ(ToDateTime(""), DateTime());
    // Text that isn't a number yields no date at all.
    EXPECT_FALSE(ToDateTime("12 o'clock"));
}

} // namespace
