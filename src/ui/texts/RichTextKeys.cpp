/*
 * Wraps texts in color tags, in the end through the overload that takes the color as text, and
 * gives words for small ordinal numbers.
 */
#include "ui/texts/RichTextKeys.h"

#include <array>
#include <cstdio>

namespace View::RichTextKeys {

static std::string ToHex(const Color& color) {
    char text[8];
    // A share of 1.5 is clamped to 1 and gives FF. Two digits per channel make six, which fit with
    // the ending zero.
    const auto byte = [](float share) { return unsigned(RoundToInt(Clamp01(share) * 255)) & 255; };
    std::snprintf(text, sizeof text, "%02X%02X%02X", byte(color.r), byte(color.g), byte(color.b));
    return text;
}

std::string GetColorPattern(const Color& color) { return GetColoredText("{0}", color); }

std::string GetColoredText(const std::string& text, const Color& color) {
    return GetColoredText(text, ToHex(color));
}

std::string GetColoredText(const std::string& text, std::string colorText) {
    // The tag brings its own '#', so one in the argument would double it.
    std::erase(colorText, '#');
    return "<color=#" + colorText + ">" + text + "</color>";
}

std::string GetOrdinalNumber(int number) {
    static constexpr std::array names = {"first", "second",  "third",  "fourth", "fifth",
                                         "sixth", "seventh", "eighth", "ninth",  "tenth"};
    return number >= 1 && number <= int(names.size()) ? names[std::size_t(number) - 1] : "";
}

} // namespace View::RichTextKeys
