/*
 * Reads amounts from text and shows them in a short form. The amount is rounded to a whole number
 * before the unit is chosen, so 999.5 becomes "1K" and not "1000". Negative amounts reach no unit
 * and are written out whole.
 */
#include "foundation/types/LongNumber.h"

#include "engine/core/Numbers.h"

namespace QorCommon {

std::optional<LongNumber> LongNumber::TryParse(std::string_view text) {
    const auto number = ReadNumber(text);
    return number ? std::optional(LongNumber(float(*number))) : std::nullopt;
}

std::string LongNumber::ToString() const { return LongNumberUtilities::ToPrettyString(*this); }

std::string LongNumberUtilities::ToPrettyString(LongNumber number) {
    constexpr struct {
        int size;
        char suffix;
    } units[] = {{1'000'000'000, 'B'}, {1'000'000, 'M'}, {1000, 'K'}};

    const int whole = RoundToInt(std::floor(number.amount + 0.5)); // halves go up
    for (const auto& [size, suffix] : units) {
        if (whole < size) continue;
        // Whole division cuts: 1299 / 100 is 12, shown as "1.2K", and 1'000'000 / 100'000 is 10,
        // shown as "1M".
        const int tenths = whole / (size / 10);
        const std::string decimal = tenths % 10 ? "." + std::to_string(tenths % 10) : "";
        return std::to_string(tenths / 10) + decimal + suffix;
    }
    return std::to_string(whole);
}

} // namespace QorCommon
