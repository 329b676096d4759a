#include "foundation/extensions/DateTimeExtensions.h"

#include <charconv>

namespace QorCommon {

std::optional<DateTime> ToDateTime(std::string_view text) {
    if (text.empty()) return DateTime();
    std::int64_t value = 0;
    const auto [rest, error] = std::from_chars(text.begin(), text.end(), value);
    if (error != std::errc() || rest != text.end()) return std::nullopt;
    return DateTime::FromBinary(value);
}

} // namespace QorCommon
