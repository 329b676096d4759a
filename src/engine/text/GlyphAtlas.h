#pragma once

#include "engine/math/Math.h"

#include <cstdint>
#include <memory>

namespace Engine {

class FontFace;
class Texture;

/// The letters that were drawn so far, each in the very size in which it is shown, on a few shared pictures.
class GlyphAtlas final {
public:
    struct Key {
        FontFace* face;
        std::uint32_t glyph;
        int size;        // 64 for each pixel, like the rest
        int outline = 0; // half the width of the pen that goes round the letter; 0: the letter itself
        int shift = 0;   // to the right, so that small letters keep their distances; 64 for a whole pixel
        bool isBold = false, isItalic = false;
        auto operator<=>(const Key&) const = default;
    };
    struct Glyph {
        std::shared_ptr<Texture> texture; // none: nothing to see, such as a space
        Rect uv;
        Rect place; // around the pen's position on the baseline; whole pixels
    };

    static const Glyph& Get(const Key& key);
    /// Between two frames, so that it doesn't grow without end.
    static void ForgetWhenFull();
    /// Counts up when it was emptied, and every letter must be asked for again.
    static int GetVersion();
};

} // namespace Engine
