#pragma once

#include "foundation/types/DateTime.h"

#include <boost/describe/enum.hpp>
#include <climits>
#include <map>
#include <string>

namespace QorCommon {

/// Units of a duration, to be combined; in templates by the sum of their numbers.
enum class TimeConvert {
    None = 0,
    Milliseconds = 1,
    Seconds = 2,
    Minutes = 4,
    Hours = 8,
    Days = 16,
    All = -1
};
BOOST_DESCRIBE_ENUM(TimeConvert, None, Milliseconds, Seconds, Minutes, Hours, Days, All)

constexpr TimeConvert operator|(TimeConvert a, TimeConvert b) { return TimeConvert(int(a) | int(b)); }

/// What stands behind a unit's number; the texts of the current language replace these.
inline std::map<TimeConvert, std::string> timeNames{{TimeConvert::Milliseconds, "ms"},
                                                    {TimeConvert::Seconds, "s"},
                                                    {TimeConvert::Minutes, "m"},
                                                    {TimeConvert::Hours, "h"},
                                                    {TimeConvert::Days, "d"}};

struct TimeFormat {
    /// The units that are written. The others still count for `depth`.
    TimeConvert convertType = TimeConvert::All;
    bool useLetters = false;
    char separator = ':';
    /// Units that show their 0 even before the first one that isn't 0.
    TimeConvert allowZero = TimeConvert::All;
    /// How many units to consider at most.
    int depth = INT_MAX;
    /// Units that show the whole duration instead of their part of it.
    TimeConvert totalsValues = TimeConvert::None;
    /// Units without a leading zero.
    TimeConvert singleDigitTimes = TimeConvert::None;
};

/// The text of a duration, from days down: 65 s with minutes and seconds, minutes single-digit, is "1:05".
std::string ToTimeFormat(TimeSpan duration, const TimeFormat& format = {});
std::string ToTimeFormat(double seconds, const TimeFormat& format = {});

} // namespace QorCommon
