#pragma once

#include "engine/text/ShapedText.h"

#include <limits>
#include <vector>

namespace Engine {

/// A shaped text in lines. All lengths are in font sizes of the label.
class TextLayout final {
public:
    /// Capitals stand in the middle of their line.
    static constexpr float LineHeight = 1.2f, CapitalHeight = 0.72f;
    static constexpr float Unwrapped = std::numeric_limits<float>::infinity();

    TextLayout() = default;
    TextLayout(const ShapedText& text, float width);

    struct Line {
        int from, to; // clusters, without the spaces at its end
        float width = 0;
        float baseline = 0; // below the top of the text
    };
    std::vector<Line> lines;
    float width = 0, height = 0;
    /// The width was too small for a word.
    bool hasBrokenWord = false;
    /// A line ends inside a phrase that is too long for it, in a script without spaces.
    bool hasBrokenPhrase = false;

    struct PlacedGlyph {
        int glyph;
        float x; // from the line's left end
    };
    /// From left to right.
    static std::vector<PlacedGlyph> Place(const ShapedText& text, const Line& line);

private:
    void AddLine(const ShapedText& text, int from, int to);
};

} // namespace Engine
