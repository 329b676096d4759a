/*
 * Answers in constant time whether a pixel lies in a grown or shrunk area. The constructor builds
 * a table of running sums, and Contains compares the count in a square window around the pixel
 * with what the spread asks for.
 */
#include "level-content/placement/PaintMask.h"

#include <algorithm>
#include <cstdlib>

namespace View::Level {

PaintMask::PaintMask(int width, int height, const std::vector<bool>& matches, int spread)
    : width(width), height(height), spread(spread), sums(std::size_t(width + 1) * (height + 1)) {
    // The table has one more row and column than the picture; the first of each stay 0, so sums at
    // the border need no special case.
    const std::size_t row = width + 1;
    for (int y = 0; y < height; ++y) {
        std::int32_t inRow = 0;
        for (int x = 0; x < width; ++x) {
            inRow += matches[std::size_t(y) * width + x];
            sums[(y + 1) * row + x + 1] = sums[y * row + x + 1] + inRow;
        }
    }
}

std::int64_t PaintMask::Count(std::int64_t fromX, std::int64_t fromY, std::int64_t toX,
                              std::int64_t toY) const {
    const auto sum = [&](std::int64_t x, std::int64_t y) {
        // Clamped corners make pixels beyond the picture count as no match.
        return sums[std::clamp<std::int64_t>(y, 0, height) * (width + 1) +
                    std::clamp<std::int64_t>(x, 0, width)];
    };
    // The part before both corners is taken away twice, so it is added back once.
    return sum(toX, toY) - sum(fromX, toY) - sum(toX, fromY) + sum(fromX, fromY);
}

bool PaintMask::Contains(int x, int y) const {
    const std::int64_t reach = std::abs(spread), side = 2 * reach + 1;
    const std::int64_t found = Count(x - reach, y - reach, x + reach + 1, y + reach + 1);
    // Spread -1 needs all 9 pixels of a 3 by 3 window, so a shrunk area also draws back from the
    // picture's border; spread 2 needs one match among 25.
    return spread < 0 ? found == side * side : found > 0;
}

} // namespace View::Level
