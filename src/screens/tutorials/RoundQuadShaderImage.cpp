/*
 * Builds a mesh that covers everything but a rounded four-cornered hole. UpdateData stores the
 * corners, GetEdge turns them into a closed row of points with outward directions, and Build lays
 * rings of colour along these points and stretches the last one far beyond the screen. The
 * clockwise order of the corners is what makes the directions point outwards.
 */
#include "screens/tutorials/RoundQuadShaderImage.h"

#include "engine/scene/ComponentType.h"

#include <algorithm>
#include <cmath>

COMPONENT(View::RoundQuadShaderImage)

namespace View {

void RoundQuadShaderImage::UpdateData(Vec2 leftBottomUv, Vec2 rightTopUv, Vec2 rightBottomUv, Vec2 leftTopUv,
                                      float roundSize) {
    // The parameters come in another order than the clockwise one that GetEdge needs to find each
    // corner's neighbours.
    corners = {leftBottomUv, leftTopUv, rightTopUv, rightBottomUv};
    cornerRadius = roundSize;
}

std::size_t RoundQuadShaderImage::GetLook() const {
    // Takes in each field that shapes the mesh; a new one belongs here too.
    return LookOf(lineWidth, cornerRadius, corners[0].x, corners[0].y, corners[1].x, corners[1].y,
                  corners[2].x, corners[2].y, corners[3].x, corners[3].y);
}

/// Clockwise, each corner as an arc.
std::vector<RoundQuadShaderImage::EdgePoint> RoundQuadShaderImage::GetEdge() const {
    constexpr int Steps = 24;
    const Rect rect = GetRectTransform().GetRect();
    std::array<Vec2, 4> points, ways;
    std::array<float, 4> lengths, reaches; // of the sides; from a corner to its arc, for a radius of 1
    for (std::size_t i = 0; i < 4; ++i) points[i] = rect.min + corners[i] * rect.Size();
    for (std::size_t i = 0; i < 4; ++i) {
        ways[i] = Normalized(points[(i + 1) % 4] - points[i]);
        lengths[i] = glm::distance(points[(i + 1) % 4], points[i]);
    }
    for (std::size_t i = 0; i < 4; ++i) {
        // Half the angle between the two sides. At a right angle it is 45 degrees and the reach is
        // 1, so the arc begins one radius from the corner. The limit of 0.999 keeps the tangent
        // above zero where the sides nearly fold together.
        const float half = std::acos(std::clamp(-glm::dot(ways[(i + 3) % 4], ways[i]), -1.0f, 0.999f)) / 2;
        reaches[i] = 1 / std::tan(half);
    }
    float radius = std::max(0.0f, cornerRadius);
    // Both arcs on a side must fit into its length, and all corners share the smallest result: in
    // a square of 100 each side allows 100 / (1 + 1), so a radius of 80 becomes 50.
    for (std::size_t i = 0; i < 4; ++i)
        radius = std::min(radius, lengths[i] / std::max(reaches[i] + reaches[(i + 1) % 4], 1e-3f));

    std::vector<EdgePoint> edge;
    for (std::size_t i = 0; i < 4; ++i) {
        const auto leftOf = [](Vec2 way) { return Vec2(-way.y, way.x); };
        const Vec2 from = leftOf(ways[(i + 3) % 4]), to = leftOf(ways[i]);
        // For the left top corner (0, 100) and a radius of 20, the arc starts at (0, 80) around
        // the center (20, 80), and turns from (-1, 0) by 90 degrees to (0, 1).
        const Vec2 start = points[i] - ways[(i + 3) % 4] * reaches[i] * radius;
        const Vec2 center = start - from * radius;
        const float turn = std::atan2(to.x * from.y - to.y * from.x, glm::dot(from, to)); // clockwise
        // Both ends are included, 25 points a corner. With a radius of 0 they share one place but
        // keep their directions, so the line outside still bends round.
        for (int step = 0; step <= Steps; ++step) {
            const float angle = turn * float(step) / Steps;
            const Vec2 out(from.x * std::cos(angle) + from.y * std::sin(angle),
                           from.y * std::cos(angle) - from.x * std::sin(angle));
            edge.push_back({center + out * radius, out});
        }
    }
    return edge;
}

void RoundQuadShaderImage::Build(UiMesh& mesh) const {
    const std::vector<EdgePoint> edge = GetEdge();
    Vec2 middle(0);
    for (const EdgePoint& point : edge) middle += point.place / float(edge.size());
    float room = 1e6f; // from the middle to the nearest point
    for (const EdgePoint& point : edge) room = std::min(room, glm::distance(point.place, middle));

    // From the hole outwards. Nothing smooths the edges of triangles: they fade over one pixel.
    const float pixel = 1 / GetPixelScale();
    const Color line{1, 1, 1}, clear{1, 1, 1, 0};
    // Distances from the edge, each with its colour: for a line of 8 and a pixel of 0.5 these are
    // -0.5, 0, 7.5 and 8.
    const std::pair<float, Color> rings[]{
        {-pixel, clear}, {0, line}, {lineWidth - pixel, line}, {lineWidth, color}};
    constexpr float BeyondTheScreen = 20000;
    // A factor, not a distance: with the nearest point 50 from the middle it is 400, which carries
    // that point 20000 away. The lower limit avoids dividing by almost nothing.
    const float far = BeyondTheScreen / std::max(room, 1.0f);
    const auto place = [](const EdgePoint& point, float distance) {
        return point.place + point.outwards * distance;
    };
    const auto add = [&mesh](Vec2 a, Vec2 b, Vec2 c, Vec2 d, const Color& inner, const Color& outer) {
        mesh.AddTriangle({a, Vec2(0), inner}, {b, Vec2(0), outer}, {c, Vec2(0), outer});
        mesh.AddTriangle({a, Vec2(0), inner}, {c, Vec2(0), outer}, {d, Vec2(0), inner});
    };
    mesh.SetTexture(nullptr);
    for (std::size_t i = 0; i < edge.size(); ++i) {
        const EdgePoint &one = edge[i], &next = edge[(i + 1) % edge.size()];
        for (std::size_t ring = 1; ring < std::size(rings); ++ring)
            add(place(one, rings[ring - 1].first), place(one, rings[ring].first),
                place(next, rings[ring].first), place(next, rings[ring - 1].first), rings[ring - 1].second,
                rings[ring].second);
        // Starts exactly where the last ring ends, so that no gap shows between line and darkness.
        const Vec2 from = place(one, lineWidth), to = place(next, lineWidth);
        add(from, middle + (from - middle) * far, middle + (to - middle) * far, to, color, color);
    }
}

} // namespace View
