/*
 * Reads dates from two text forms, the number used in saved data and a written local time. Both
 * readers demand that the whole text fits and give nullopt otherwise.
 */
#include "foundation/extensions/DateTimeExtensions.h"

#include <charconv>
#include <cstdio>

namespace QorCommon {

std::optional<DateTime> ToDateTime(std::string_view text) {
    if (text.empty()) return DateTime();
    std::int64_t value = 0;
    const auto [rest, error] = std::from_chars(text.begin(), text.end(), value);
    if (error != std::errc() || rest != text.end()) return std::nullopt;
    return DateTime::FromBinary(value);
}

std::optional<DateTime> ReadLocalTime(const std::string& text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, length = 0;
    // Each %n stores how many characters were read so far: 16 after the minutes, 19 after the
    // seconds. Comparing that with the text's size accepts both forms and refuses anything
    // trailing, such as a lone ':' after the minutes.
    std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d%n:%2d%n", &year, &month, &day, &hour, &minute, &length,
                &second, &length);
    if (length == 0 || std::size_t(length) != text.size() ||
        !DateTime::IsDate(year, month, day, hour, minute, second))
        return std::nullopt;
    return DateTime(year, month, day, hour, minute, second, DateTime::Kind::Local);
}

} // namespace QorCommon
