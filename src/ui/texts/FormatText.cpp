/*
 * Fills numbered placeholders in one pass from left to right; inserted values aren't scanned
 * again, so braces inside a value stay as they are.
 */
#include "ui/texts/FormatText.h"

#include <charconv>

namespace QorCommon {

std::string FormatText(std::string_view pattern, const std::vector<std::string>& values) {
    std::string text;
    while (!pattern.empty()) {
        const std::size_t open = std::min(pattern.find('{'), pattern.size());
        text += pattern.substr(0, open);
        pattern.remove_prefix(open);
        if (pattern.empty()) break;
        std::size_t index = 0;
        const char* const end = pattern.data() + pattern.size();
        const auto [next, error] = std::from_chars(pattern.data() + 1, end, index);
        // With two values "{1}" passes, while "{2}", "{x}" and an unclosed "{1" fail: then just
        // the brace is copied and the search goes on right behind it.
        const bool isPlaceholder =
            error == std::errc() && next != end && *next == '}' && index < values.size();
        if (isPlaceholder)
            text += values[index];
        else
            text += '{';
        pattern.remove_prefix(isPlaceholder ? std::size_t(next + 1 - pattern.data()) : 1);
    }
    return text;
}

} // namespace QorCommon
