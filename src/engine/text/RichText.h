#pragma once

#include "engine/math/Math.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// A text without its tags, and how each of its characters is to look.
struct RichText {
    struct Style {
        Color color;           // its alpha fades the label's own
        bool hasColor = false; // else the label's own
        float size = 1;        // times the label's font size
        int sprite = -1;
        bool isBold = false, isItalic = false;

        bool IsShapedLike(const Style& other) const {
            return size == other.size && sprite == other.sprite && isBold == other.isBold &&
                   isItalic == other.isItalic;
        }
        Color Paint(const Color& own) const {
            return hasColor ? color.WithAlpha(color.a * own.a) : own.WithAlpha(color.a * own.a);
        }
    };
    std::u32string text; // a sprite stands as U+FFFC
    std::vector<Style> styles;

    /// What is no tag that a label knows is text. <size=…> takes units, of which `fontSize` are the label's
    /// own size, or a percentage.
    static RichText Parse(std::string_view marked, float fontSize);
    /// All of it is text.
    static RichText Plain(std::string_view text);
};

} // namespace Engine
