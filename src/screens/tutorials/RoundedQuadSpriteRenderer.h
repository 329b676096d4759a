#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

#include <cstdint>

namespace View {

/// Shares of a picture's width and height, from its left bottom. Either way around will do.
struct QuadCorners {
    Vec2 topLeft{0.15f, 0.87f}, topRight{0.85f, 0.87f}, bottomRight{0.82f, 0.13f}, bottomLeft{0.18f, 0.13f};
    BOOST_DESCRIBE_CLASS(QuadCorners, (), (topLeft, topRight, bottomRight, bottomLeft), (), ())
};

/// Draws a quadrilateral with rounded corners, white on nothing, as the picture of the image beside it: a
/// light, or the shape of a hole that a mask leaves open.
class RoundedQuadSpriteRenderer final : public Component, public QuadCorners {
public:
    float cornerRadius = 40; // for the full size
    /// Where the picture would be wider or higher it gets smaller, and the image stretches it; 0 allows any.
    float maxSize = 256;

    /// Draws it anew: after a change of a field, or of the image's size.
    void Apply();
    void SetPoints(Vec2 tl, Vec2 tr, Vec2 br, Vec2 bl);
    void SetCornerRadius(float radius);
    /// The corners of a rectangle, as they lie in the container, which is as large as the image. The margin,
    /// in pixels of the screen, moves the left corners right and up, and the right ones left and down.
    void FitToRect(const RectTransform* target, const RectTransform* container, float marginPx,
                   float cornerRadiusPx);

    /// Null for a size of nothing.
    static std::shared_ptr<Texture> CreateSprite(Vec2 size, const QuadCorners& corners, float cornerRadius,
                                                 float maxTextureSize = 256);
    /// The opacity of each pixel, row by row from the bottom.
    static std::vector<std::uint8_t>
    GenerateRoundedQuadPixels(int width, int height, const QuadCorners& corners, float cornerRadius);

    void Enabled() override { Apply(); }
    void Started() override; // for an image that is here, or has a size, only since then
    void Disabled() override;

private:
    BOOST_DESCRIBE_CLASS(RoundedQuadSpriteRenderer, (QuadCorners), (cornerRadius, maxSize), (), ())
};

} // namespace View
