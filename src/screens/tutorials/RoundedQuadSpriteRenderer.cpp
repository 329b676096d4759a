#include "screens/tutorials/RoundedQuadSpriteRenderer.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace View {

namespace {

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
        center = corner + middle * radius / std::sin(half);
        reach = radius / std::tan(half);
    }
    /// How far inside of the circle a point lies; endless where the sides decide.
    float GetDepth(Vec2 point) const {
        const Vec2 way = point - corner;
        const bool isInCorner = glm::dot(way, toPrevious) < reach && glm::dot(way, toNext) < reach;
        return isInCorner ? radius - glm::distance(point, center) : 1e9f;
    }
};

} // namespace

std::vector<std::uint8_t> RoundedQuadSpriteRenderer::GenerateRoundedQuadPixels(int width, int height,
                                                                               const Corners& corners,
                                                                               float cornerRadius) {
    std::array points{corners.topLeft, corners.topRight, corners.bottomRight, corners.bottomLeft};
    for (Vec2& point : points) point *= Vec2(width, height);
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
            if (side == Vec2(0)) return 0.0f;
            depth = std::min({depth, Cross(side, point - points[i]) * (area < 0 ? -1.0f : 1.0f),
                              fillets[i].GetDepth(point)});
        }
        return depth;
    };
    std::vector<std::uint8_t> pixels(std::size_t(width) * std::size_t(height));
    for (int i = 0; i < int(pixels.size()); ++i) {
        const float share = Clamp01(getDepth(Vec2(i % width, i / width))); // fades over one pixel
        pixels[std::size_t(i)] = std::uint8_t(share * share * (3 - 2 * share) * 255 + 0.5f);
    }
    return pixels;
}

std::shared_ptr<Texture> RoundedQuadSpriteRenderer::CreateSprite(Vec2 size, const Corners& corners,
                                                                 float cornerRadius, float maxTextureSize) {
    const Vec2 whole = glm::roundEven(size);
    if (whole.x <= 0 || whole.y <= 0) return nullptr;
    const float scale =
        maxTextureSize > 0 ? std::min({maxTextureSize / whole.x, maxTextureSize / whole.y, 1.0f}) : 1;
    Picture picture(std::max(1, RoundToInt(whole.x * scale)), std::max(1, RoundToInt(whole.y * scale)));
    const auto pixels =
        GenerateRoundedQuadPixels(picture.width, picture.height, corners, cornerRadius * scale);
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        std::fill_n(&picture.pixels[i * 4], 3, std::uint8_t(255));
        picture.pixels[i * 4 + 3] = pixels[i];
    }
    return std::make_shared<Texture>(std::move(picture));
}

} // namespace View
