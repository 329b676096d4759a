/*
 * Writes a duration as text by walking the units from days to milliseconds. Each unit's value is
 * worked out from the full duration, then skipped, counted or written as the format says.
 */
#include "foundation/extensions/TimeConvertExtensions.h"

#include <cstdint>

namespace QorCommon {

namespace {

// The order matters: ToTimeFormat writes the units in it and counts depth along it.
constexpr struct {
    TimeConvert unit;
    std::int64_t ticks;
    int perLargerUnit; // 0 for the largest
} units[] = {{TimeConvert::Days, 86400 * TimeSpan::TicksPerSecond, 0},
             {TimeConvert::Hours, 3600 * TimeSpan::TicksPerSecond, 24},
             {TimeConvert::Minutes, 60 * TimeSpan::TicksPerSecond, 60},
             {TimeConvert::Seconds, TimeSpan::TicksPerSecond, 60},
             {TimeConvert::Milliseconds, TimeSpan::TicksPerMillisecond, 1000}};

bool Has(TimeConvert set, TimeConvert unit) { return int(set) & int(unit); }

// The sign stays outside the padding: -5 with two digits is "-05".
std::string WithDigits(std::int64_t value, std::size_t digits) {
    std::string text = std::to_string(value < 0 ? -value : value);
    if (text.size() < digits) text.insert(0, digits - text.size(), '0');
    return value < 0 ? "-" + text : text;
}

} // namespace

std::string ToTimeFormat(TimeSpan duration, const TimeFormat& format) {
    std::string text;
    int considered = 0;
    bool hasBegun = false;
    for (const auto& [unit, ticks, perLargerUnit] : units) {
        if (considered == format.depth) break;
        std::int64_t value = duration.ticks / ticks;
        // Leaves the part that larger units don't cover: 3700 s has 61 whole minutes, shown as 1,
        // or as 61 when minutes are in totalsValues.
        if (perLargerUnit && !Has(format.totalsValues, unit)) value %= perLargerUnit;
        // Leading zeros skipped here don't use up depth.
        if (value == 0 && !hasBegun && !Has(format.allowZero, unit)) continue;
        if (Has(format.convertType, unit)) {
            text += WithDigits(value, Has(format.singleDigitTimes, unit) ? 1 : 2);
            if (format.useLetters) text += timeNames[unit];
            text += format.separator;
        }
        ++considered;
        hasBegun |= value > 0;
    }
    // Drops the separator after the last unit. If nothing was written, npos + 1 is 0 and the text
    // stays empty.
    text.erase(text.find_last_not_of(format.separator) + 1);
    return text;
}

std::string ToTimeFormat(double seconds, const TimeFormat& format) {
    return ToTimeFormat(TimeSpan::FromSeconds(seconds), format);
}

} // namespace QorCommon
