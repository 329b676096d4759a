#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

#include <cstdint>

namespace View {

/// Draws a quadrilateral with rounded corners as a picture, white on nothing: the shape of a hole that a mask
/// leaves open.
class RoundedQuadSpriteRenderer final {
public:
    /// Shares of the picture's width and height, from its left bottom. Either way around will do.
    struct Corners {
        Vec2 topLeft{0.15f, 0.87f}, topRight{0.85f, 0.87f}, bottomRight{0.82f, 0.13f},
            bottomLeft{0.18f, 0.13f};
    };

    /// The radius is for the full size. Where a side would be longer than the largest one allowed, the
    /// picture gets smaller; 0 allows any. Null for a size of nothing.
    static std::shared_ptr<Texture> CreateSprite(Vec2 size, const Corners& corners, float cornerRadius,
                                                 float maxTextureSize = 256);
    /// The opacity of each pixel, row by row from the bottom.
    static std::vector<std::uint8_t> GenerateRoundedQuadPixels(int width, int height, const Corners& corners,
                                                               float cornerRadius);
};

} // namespace View
