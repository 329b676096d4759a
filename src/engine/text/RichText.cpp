/*
 * Turns marked-up text into plain characters with one style for each. Parse walks through the
 * input, hands what stands between < and > to a Reader, and gives the text up to the next < the
 * style that the Reader holds at that point. The Reader keeps stacks for colours and sizes and
 * counters for bold and italic. What it refuses stays in the text as it was written. Text and
 * styles grow together and end with the same length.
 */
#include "engine/text/RichText.h"

#include "engine/core/Utf8.h"

#include <charconv>

namespace Engine {

namespace {

/// What the tags have set so far. Colours and sizes go back to what they were before; b and i count.
class Reader final {
public:
    explicit Reader(float fontSize) : fontSize(fontSize) {}

    /// False when it isn't a tag.
    bool Read(std::string_view tag, RichText& into) {
        // Without an equals sign the name is the whole tag and the value is empty. color="#66CC33"
        // gives the name color and the value #66CC33 without its quotes.
        const auto equals = std::min(tag.find('='), tag.size());
        const std::string_view name = tag.substr(0, equals);
        std::string_view value = tag.substr(std::min(equals + 1, tag.size()));
        if (value.size() > 1 && value.front() == '"' && value.back() == '"')
            value = value.substr(1, value.size() - 2);
        if (name == "color") return PushColor(value);
        if (name == "alpha") return SetAlpha(value);
        if (name == "size") return PushSize(value);
        if (name == "sprite") return AddSprite(value, into);
        // Closing tags and b and i must match as a whole. A stray /color or /size is swallowed,
        // but a stray /b or /i stays as text.
        if (tag == "/color") return Pop(colors);
        if (tag == "/size") return Pop(sizes);
        // The count is the answer, too: anything but 0 is true. With <b><b>x</b>y</b> the y is
        // still bold.
        if (tag == "b") return ++bold;
        if (tag == "i") return ++italic;
        if (tag == "/b") return bold > 0 ? bold-- : false;
        if (tag == "/i") return italic > 0 ? italic-- : false;
        return false;
    }

    RichText::Style GetStyle() const {
        RichText::Style style;
        style.color = colors.back().color;
        style.hasColor = colors.back().isSet;
        style.size = sizes.back();
        style.isBold = bold > 0;
        style.isItalic = italic > 0;
        return style;
    }

private:
    struct Paint {
        Color color;
        bool isSet;
    };

    template <class T> static bool Pop(std::vector<T>& stack) {
        // The bottom entry is the label's own look and stays, so GetStyle finds something on each
        // stack.
        if (stack.size() > 1) stack.pop_back();
        return true;
    }

    /// "#66CC33", "#66CC33FF"; the number of digits, or 0.
    static int ReadHex(std::string_view text, unsigned& value) {
        if (text.size() < 3 || text.front() != '#') return 0;
        const auto read = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
        // All of the text must be digits, and a value too large for `unsigned` counts as a
        // failure.
        return read.ec == std::errc() && read.ptr == text.data() + text.size() ? int(text.size()) - 1 : 0;
    }

    bool PushColor(std::string_view text) {
        unsigned value = 0;
        const int digits = ReadHex(text, value);
        if (digits != 6 && digits != 8) return false;
        // Six digits get full alpha: 66CC33 becomes 66CC33FF, that is 0.4, 0.8, 0.2 and 1.
        if (digits == 6) value = value << 8 | 0xFF;
        const auto part = [&](int shift) { return float(value >> shift & 0xFF) / 255; };
        colors.push_back({{part(24), part(16), part(8), part(0)}, true});
        return true;
    }

    bool SetAlpha(std::string_view text) {
        unsigned value = 0;
        if (ReadHex(text, value) != 2) return false;
        // Changes the top colour in place, so it ends with the colour tag around it, or with the
        // text if there is none. isSet is left alone: the label's own colour can be faded, too.
        colors.back().color.a = float(value) / 255;
        return true;
    }

    bool PushSize(std::string_view text) {
        float value = 0;
        const auto read = std::from_chars(text.data(), text.data() + text.size(), value);
        const std::string_view unit(read.ptr, std::size_t(text.data() + text.size() - read.ptr));
        if (read.ec != std::errc() || !(value > 0) || (!unit.empty() && unit != "%")) return false;
        // Relative to the label and not to an enclosing size: with a font size of 20, both "30"
        // and "150%" give 1.5, and 50% inside 200% gives 0.5.
        sizes.push_back(unit.empty() ? value / fontSize : value / 100);
        return true;
    }

    bool AddSprite(std::string_view text, RichText& into) {
        int index = 0;
        const auto read = std::from_chars(text.data(), text.data() + text.size(), index);
        // Negative numbers are refused, as -1 in a style means no sprite.
        if (text.empty() || read.ptr != text.data() + text.size() || index < 0) return false;
        into.text += U'\xFFFC';
        into.styles.push_back(GetStyle());
        into.styles.back().sprite = index;
        return true;
    }

    const float fontSize;
    std::vector<Paint> colors{{{}, false}};
    std::vector<float> sizes{1};
    int bold = 0, italic = 0;
};

} // namespace

RichText RichText::Parse(std::string_view marked, float fontSize) {
    RichText rich;
    Reader reader(fontSize);
    while (!marked.empty()) {
        if (marked.front() == '<') {
            const auto end = marked.find('>');
            if (end != std::string_view::npos && reader.Read(marked.substr(1, end - 1), rich)) {
                marked.remove_prefix(end + 1);
                continue;
            }
        }
        // Searching from 1 takes a < that began no tag as text and keeps the loop moving. "a < b
        // <b>c" gives "a ", then "< b ", then a bold c.
        const auto next = std::min(marked.find('<', 1), marked.size());
        for (const char32_t letter : FromUtf8(marked.substr(0, next)))
            if (letter != U'\r') rich.text += letter;
        // Only the characters just added get the current style; the earlier ones keep theirs.
        rich.styles.resize(rich.text.size(), reader.GetStyle());
        marked.remove_prefix(next);
    }
    return rich;
}

RichText RichText::Plain(std::string_view text) {
    RichText rich{FromUtf8(text), {}};
    rich.styles.resize(rich.text.size());
    return rich;
}

} // namespace Engine
