#pragma once

#include "foundation/extensions/FloatExtensions.h"

#include <optional>
#include <string>
#include <string_view>

namespace QorCommon {

/// An amount of something like a currency. Numbers convert to it by themselves, so that all mix in one
/// expression.
struct LongNumber {
    float amount = 0;

    LongNumber() = default;
    LongNumber(float amount) : amount(amount) {}

    static std::optional<LongNumber> TryParse(std::string_view text);
    /// 1299 gives "1.2K".
    std::string ToString() const;

    friend LongNumber operator+(LongNumber a, LongNumber b) { return a.amount + b.amount; }
    friend LongNumber operator-(LongNumber a, LongNumber b) { return a.amount - b.amount; }
    friend LongNumber operator*(LongNumber a, LongNumber b) { return a.amount * b.amount; }
    friend LongNumber operator/(LongNumber a, LongNumber b) { return a.amount / b.amount; }
    /// Within a millionth; the order is exact.
    friend bool operator==(LongNumber a, LongNumber b) { return Approximately(a.amount, b.amount); }
    friend bool operator<(LongNumber a, LongNumber b) { return a.amount < b.amount; }
    friend bool operator>(LongNumber a, LongNumber b) { return a.amount > b.amount; }
    friend bool operator<=(LongNumber a, LongNumber b) { return a.amount <= b.amount; }
    friend bool operator>=(LongNumber a, LongNumber b) { return a.amount >= b.amount; }

    BOOST_DESCRIBE_CLASS(LongNumber, (), (amount), (), ())
};

namespace LongNumberUtilities {

/// The nearest whole number, from 1000 on cut to one decimal with a suffix: "999", "1K", "1.9M".
std::string ToPrettyString(LongNumber number);

} // namespace LongNumberUtilities

} // namespace QorCommon
