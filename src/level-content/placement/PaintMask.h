#pragma once

#include <cstdint>
#include <vector>

namespace View::Level {

/// An area of pixels, grown or shrunk by a number of them on every side.
class PaintMask final {
public:
    /// `matches` are the pixels of the area, row by row; a negative spread shrinks it.
    PaintMask(int width, int height, const std::vector<bool>& matches, int spread);

    /// Pixels beyond the picture belong to a grown area too.
    bool Contains(int x, int y) const;

private:
    /// How many pixels of the area lie in the columns from `fromX` up to `toX`, and the rows likewise.
    std::int64_t Count(std::int64_t fromX, std::int64_t fromY, std::int64_t toX, std::int64_t toY) const;

    const int width, height;
    const std::int64_t spread;
    std::vector<std::int32_t> sums; // of all pixels to the left and below
};

} // namespace View::Level
