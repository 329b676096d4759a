#pragma once

#include "engine/text/RichText.h"

#include <cstdint>
#include <vector>

namespace Engine {

class FontFace;

/// A text as glyphs of its fonts, not yet broken into lines. All lengths are in font sizes of the label.
class ShapedText final {
public:
    /// `spriteWidths` are those of the label's sprites, for a height of 1.
    ShapedText(RichText rich, const std::vector<float>& spriteWidths);

    struct Glyph {
        FontFace* face; // none: a sprite
        std::uint32_t id;
        int character; // the first of those that it stands for
        Vec2 offset;
        float advance;
    };
    /// Neighbours in one direction, of one face. Its glyphs run from left to right.
    struct Run {
        int from, to; // characters
        int firstGlyph, lastGlyph;
        int level; // odd: written from right to left
    };
    /// What the eye takes for one letter, in reading order: the unit of counting and of breaking.
    struct Cluster {
        int character;
        float advance;
        bool isSpace;      // hangs over a line's end
        bool mayBreak;     // a line may begin here
        bool beginsPhrase; // a line had better begin here
        bool isLineFeed;   // ends its line
    };

    const RichText rich;
    std::vector<Glyph> glyphs;
    std::vector<Run> runs;
    std::vector<Cluster> clusters;

    /// The cluster that a character belongs to.
    int FindCluster(int character) const;

private:
    struct Piece;
    void ShapeParagraph(int from, int to, const std::vector<float>& spriteWidths);
    void ShapeRun(const Piece& piece, int paragraphFrom, int paragraphTo);
    void FindClusters();
};

} // namespace Engine
