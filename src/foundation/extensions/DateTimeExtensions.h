#pragma once

#include "foundation/types/DateTime.h"

#include <optional>
#include <string>
#include <string_view>

namespace QorCommon {

/// The text form in which saved data holds dates.
inline std::string ToBinaryString(DateTime dateTime) { return std::to_string(dateTime.ToBinary()); }
/// Its inverse; an empty text is the first moment of year 1, and nothing comes of a damaged one.
std::optional<DateTime> ToDateTime(std::string_view text);
/// What a clock here shows, written as 2026-06-01T13:30 or 2026-06-01T13:30:59.
std::optional<DateTime> ReadLocalTime(const std::string& text);

} // namespace QorCommon
