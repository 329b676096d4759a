/*
 * Turns numbers into text and back through to_chars and from_chars, which ignore the locale.
 */
#include "engine/core/Numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {

namespace {
template <class T> std::string Shortest(T number) {
    const T size = std::abs(number);
    // Sizes from 0.0001 to below 1e15 are written out, others with an exponent: 0.00001 gives
    // 1E-05. This also keeps the text well within 64 characters.
    const bool isPlain = size == 0 || (size >= T(1e-4) && size < T(1e15));
    char text[64];
    const auto end = std::to_chars(text, text + sizeof text, number,
                                   isPlain ? std::chars_format::fixed : std::chars_format::scientific)
                         .ptr;
    std::replace(text, end, 'e', 'E');
    return std::string(text, end);
}
} // namespace

std::string NumberText(double number) { return Shortest(number); }
std::string NumberText(float number) { return Shortest(number); }

std::optional<double> ReadNumber(std::string_view text) {
    std::string pointed(text);
    // "1,5" reads as 1.5, while "1,234.5" and "1,2,3" keep their commas and fail below.
    if (std::ranges::count(text, ',') == 1 && text.find('.') == text.npos) pointed[text.find(',')] = '.';
    const char* end = pointed.data() + pointed.size();
    double number = 0;
    const auto read = std::from_chars(pointed.data(), end, number);
    // from_chars accepts "inf" and "nan", hence the last test.
    if (read.ec != std::errc() || read.ptr != end || !std::isfinite(number)) return std::nullopt;
    return number;
}

} // namespace Engine
