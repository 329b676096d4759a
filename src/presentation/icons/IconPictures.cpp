/*
 * Works on the raw pixels of icons, four bytes each: one function crops a picture, the other
 * recolours a mask. Both return a new picture and leave the given one as it was.
 */
#include "presentation/icons/IconPictures.h"

#include <algorithm>

namespace View::Units {

namespace {

/// What is not transparent; empty when all of it is.
IconBorderInfo FindEmptyBorders(const Picture& picture) {
    // The limits start inside out, so the first visible pixel sets all four.
    int left = picture.width, right = 0, bottom = picture.height, top = 0;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            if (picture.At(x, y)[3] == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            bottom = std::min(bottom, y);
            top = std::max(top, y + 1);
        }
    // In a width of 10 with columns 2 to 6 visible, left is 2 and right 7, which leaves borders of
    // 2 and 3. With nothing visible both borders are 10, and CutBorders returns an empty picture.
    return {true, left, picture.width - right, picture.height - top, bottom};
}

} // namespace

Picture CutBorders(const Picture& picture, const IconBorderInfo& borders) {
    const IconBorderInfo cut = borders.isAutoCutEmptyBorders ? FindEmptyBorders(picture) : borders;
    // Negative borders count as none, so the copy never starts or ends outside of the picture.
    const int left = std::max(cut.leftPixelsOffset, 0), bottom = std::max(cut.bottomPixelsOffset, 0);
    const int width = picture.width - left - std::max(cut.rightPixelsOffset, 0);
    const int height = picture.height - bottom - std::max(cut.topPixelsOffset, 0);
    if (width <= 0 || height <= 0) return {};
    Picture inner(width, height);
    for (int y = 0; y < height; ++y)
        std::copy_n(picture.At(left, bottom + y), std::size_t(width) * 4, inner.At(0, y));
    return inner;
}

Picture ColorByMask(const Picture& mask, const Color& bottom, const Color& top) {
    Picture colored = mask;
    // Clear pixels count as well, as the alpha is not looked at.
    int least = 255, most = 0;
    for (std::size_t i = 0; i < mask.pixels.size(); i += 4) {
        least = std::min<int>(least, mask.pixels[i]);
        most = std::max<int>(most, mask.pixels[i]);
    }
    for (std::size_t i = 0; i < mask.pixels.size(); i += 4) {
        // Reds from 50 to 200 put 125 halfway. A mask of a single red takes the bottom colour,
        // which also avoids dividing by zero.
        const float way = most > least ? float(mask.pixels[i] - least) / float(most - least) : 0;
        const Color color = Lerp(bottom, top, way);
        // The parts must lie within 0 and 1 to fit a byte; 0.5 becomes 127.
        colored.pixels[i] = std::uint8_t(color.r * 255);
        colored.pixels[i + 1] = std::uint8_t(color.g * 255);
        colored.pixels[i + 2] = std::uint8_t(color.b * 255);
    }
    return colored;
}

} // namespace View::Units
