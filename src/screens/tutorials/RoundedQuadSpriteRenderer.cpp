/*
 * Paints a rounded quadrilateral into a texture and gives it to the image on the same object. The
 * setters and FitToRect change the fields and end in Apply, which has CreateSprite choose a
 * resolution and GenerateRoundedQuadPixels compute the opacities. A pixel's opacity comes from its
 * depth inside the shape, the smallest of its distances to the sides and to the rounding circles.
 * Disabling takes the picture away, enabling draws it again.
 */
#include "screens/tutorials/RoundedQuadSpriteRenderer.h"

#include "engine/scene/ComponentType.h"

#include <algorithm>
#include <array>
#include <cmath>

COMPONENT(View::RoundedQuadSpriteRenderer)

namespace View {

namespace {

// Positive where b points to the left of a; with a of length 1 it is b's distance from the line
// along a.
float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

/// A corner with the circle that rounds it.
struct Fillet {
    Vec2 corner, toPrevious, toNext, center;
    float reach = 0, radius = 0; // from the corner to where the circle touches both sides

    Fillet(Vec2 previous, Vec2 corner, Vec2 next, float radius)
        : corner(corner), toPrevious(Normalized(previous - corner)), toNext(Normalized(next - corner)),
          center(corner), radius(radius) {
        const float half = std::acos(std::clamp(glm::dot(toPrevious, toNext), -1.0f, 1.0f)) / 2;
        const Vec2 middle = Normalized(toPrevious + toNext);
        if (std::sin(half) < 1e-6f || middle == Vec2(0)) return; // straight, or folded: it stays sharp
        // The center lies on the line that halves the angle: for a right angle and a radius of 10
        // it is 14.1 from the corner, and the circle touches the sides at a reach of 10.
        center = corner + middle * radius / std::sin(half);
        reach = radius / std::tan(half);
    }
    /// How far inside of the circle a point lies; endless where the sides decide.
    float GetDepth(Vec2 point) const {
        const Vec2 way = point - corner;
        // Only the piece between the corner and both touching points is cut by the circle. With
        // the corner at (0, 0), sides along the axes and a radius of 10, the point (1, 1) is 12.7
        // from the center, so its depth is -2.7: outside.
        const bool isInCorner = glm::dot(way, toPrevious) < reach && glm::dot(way, toNext) < reach;
        return isInCorner ? radius - glm::distance(point, center) : 1e9f;
    }
};

} // namespace

void RoundedQuadSpriteRenderer::Apply() {
    auto* image = GetObject().Get<Image>();
    if (!image) return;
    // A size of nothing gives null, and the image keeps the picture it has.
    if (auto sprite = CreateSprite(image->GetRectTransform().GetSize(), *this, cornerRadius, maxSize))
        image->sprite = std::move(sprite);
}

void RoundedQuadSpriteRenderer::Started() {
    const auto* image = GetObject().Get<Image>();
    // Skipped if Enabled has already drawn one, or the image brought its own.
    if (image && !image->sprite) Apply();
}

void RoundedQuadSpriteRenderer::Disabled() {
    if (auto* image = GetObject().Get<Image>()) image->sprite = {};
}

void RoundedQuadSpriteRenderer::SetPoints(Vec2 tl, Vec2 tr, Vec2 br, Vec2 bl) {
    static_cast<QuadCorners&>(*this) = {tl, tr, br, bl};
    Apply();
}

void RoundedQuadSpriteRenderer::SetCornerRadius(float radius) {
    cornerRadius = radius;
    Apply();
}

void RoundedQuadSpriteRenderer::FitToRect(const RectTransform* target, const RectTransform* container,
                                          float marginPx, float cornerRadiusPx) {
    if (!target || !container) return;
    const auto frame = container->GetWorldCorners();
    const Vec3 right = frame[3] - frame[0], up = frame[1] - frame[0];
    const Vec2 size(glm::length(right), glm::length(up));
    if (size.x < 0.001f || size.y < 0.001f) return;
    const auto toShare = [&](Vec3 corner, float shift) {
        const Vec3 way = corner - frame[0];
        // The dot product divided by the side's length gives pixels along that side, and a second
        // division gives the share: 100 pixels into a width of 400 with a margin of 10 is 110 /
        // 400 = 0.275.
        return (Vec2(glm::dot(way, right), glm::dot(way, up)) / size + shift) / size;
    };
    const auto corners = target->GetWorldCorners();
    // Set directly, not through SetCornerRadius, so that the picture is drawn just once, by
    // SetPoints.
    cornerRadius = cornerRadiusPx;
    SetPoints(toShare(corners[1], marginPx), toShare(corners[2], -marginPx), toShare(corners[3], -marginPx),
              toShare(corners[0], marginPx));
}

std::vector<std::uint8_t> RoundedQuadSpriteRenderer::GenerateRoundedQuadPixels(int width, int height,
                                                                               const QuadCorners& corners,
                                                                               float cornerRadius) {
    std::array points{corners.topLeft, corners.topRight, corners.bottomRight, corners.bottomLeft};
    for (Vec2& point : points) point *= Vec2(width, height);
    // Twice the area, with a sign: negative for corners that run clockwise. getDepth flips its
    // distances by it, so that the inside is positive either way around.
    const float area = Cross(points[1] - points[0], points[2] - points[0]) +
                       Cross(points[2] - points[0], points[3] - points[0]);
    std::vector<Fillet> fillets;
    for (std::size_t i = 0; i < 4; ++i)
        fillets.emplace_back(points[(i + 3) % 4], points[i], points[(i + 1) % 4],
                             std::max(cornerRadius, 0.0f));

    const auto getDepth = [&](Vec2 point) {
        float depth = 1e9f;
        for (std::size_t i = 0; i < 4; ++i) {
            const Vec2 side = Normalized(points[(i + 1) % 4] - points[i]);
            // Two corners in one place leave a side without direction; every depth is then 0 and
            // the picture fully transparent.
            if (side == Vec2(0)) return 0.0f;
            depth = std::min({depth, Cross(side, point - points[i]) * (area < 0 ? -1.0f : 1.0f),
                              fillets[i].GetDepth(point)});
        }
        return depth;
    };
    std::vector<std::uint8_t> pixels(std::size_t(width) * std::size_t(height));
    for (int i = 0; i < int(pixels.size()); ++i) {
        const float share = Clamp01(getDepth(Vec2(i % width, i / width))); // fades over one pixel
        // A smooth step from 0 to 255: a depth of 0.5 gives 128, a depth of 0.25 gives 40.
        pixels[std::size_t(i)] = std::uint8_t(share * share * (3 - 2 * share) * 255 + 0.5f);
    }
    return pixels;
}

std::shared_ptr<Texture> RoundedQuadSpriteRenderer::CreateSprite(Vec2 size, const QuadCorners& corners,
                                                                 float cornerRadius, float maxTextureSize) {
    const Vec2 whole = glm::roundEven(size);
    if (whole.x <= 0 || whole.y <= 0) return nullptr;
    // Never enlarges. A size of 1024 by 512 with a limit of 256 gives 0.25, thus a picture of 256
    // by 128, and a radius of 40 shrinks to 10 with it.
    const float scale =
        maxTextureSize > 0 ? std::min({maxTextureSize / whole.x, maxTextureSize / whole.y, 1.0f}) : 1;
    Picture picture(std::max(1, RoundToInt(whole.x * scale)), std::max(1, RoundToInt(whole.y * scale)));
    const auto pixels =
        GenerateRoundedQuadPixels(picture.width, picture.height, corners, cornerRadius * scale);
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        // Transparent pixels are white too, so that blending with them at the edge brings in no
        // dark colour.
        std::fill_n(&picture.pixels[i * 4], 3, std::uint8_t(255));
        picture.pixels[i * 4 + 3] = pixels[i];
    }
    return std::make_shared<Texture>(std::move(picture));
}

} // namespace View
