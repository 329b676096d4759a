/*
 * Turns UTF-8 bytes into code points and back; decoding goes one byte on after a sequence it
 * refuses, and encoding appends one character at a time.
 */
#include "engine/core/Utf8.h"

#include <algorithm>
#include <bit>

namespace Engine {

std::u32string FromUtf8(std::string_view text) {
    static constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    std::u32string characters;
    for (std::size_t i = 0; i < text.size();) {
        const auto lead = static_cast<unsigned char>(text[i]);
        const int ones = std::countl_one(lead); // none before a single byte, else one for each byte
        const std::size_t length = std::size_t(std::max(ones, 1));
        // The shift masks off the length marks: E2 has three leading ones, so 0xFF >> 4 keeps its
        // low four bits.
        char32_t character = lead & 0xFF >> (ones ? ones + 1 : 0);
        std::size_t read = 1;
        for (; read < length && i + read < text.size() && (text[i + read] & 0xC0) == 0x80; ++read)
            character = character << 6 | (text[i + read] & 0x3F);
        // Testing the length before least[length] keeps the index in the table. The table refuses
        // overlong forms: C0 80 decodes to 0, which is below least[2] = 0x80.
        const bool isWhole = ones != 1 && length <= 4 && read == length && character >= least[length] &&
                             character < 0x110000 && (character < 0xD800 || character > 0xDFFF);
        characters += isWhole ? character : U'\uFFFD';
        i += isWhole ? length : 1;
    }
    return characters;
}

void AppendUtf8(std::string& text, char32_t character) {
    if (character < 0x80) {
        text += char(character);
        return;
    }
    const int more = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    // U+20AC has more = 2: 0xFF00 >> 3 leaves E0 in the low byte, and the bytes become E2 82 AC.
    text += char((0xFF00 >> (more + 1) & 0xFF) | character >> 6 * more);
    for (int i = more - 1; i >= 0; --i) text += char(0x80 | (character >> 6 * i & 0x3F));
}

std::string ToUtf8(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters) AppendUtf8(text, character);
    return text;
}

} // namespace Engine
