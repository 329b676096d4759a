/*
 * Describes a rectangle with rounded corners around the origin through the smaller rectangle that
 * joins the centres of its corner arcs. The outline walk, the distance to the outline and the
 * random pick all build on that inner rectangle. Both grid fills go through FillGrid, which lays
 * points over the full rectangle and keeps those that Contains accepts, which in turn asks
 * CalculateD. The constructor limits the radius, and the other methods rely on that.
 */
#include "level-content/figures/RoundSquareFigure.h"

#include "level-content/figures/Fill.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

// A size of 4 by 2 with a radius of 3 gets a radius of 1, so the straight parts never become
// negative for sizes of 0 or more. The outer limit turns a negative radius into 0.
RoundSquareFigure::RoundSquareFigure(float width, float height, float radius)
    : width(width), height(height), radius(std::max(std::min({radius, width / 2, height / 2}), 0.0f)) {}

float RoundSquareFigure::Perimeter() const {
    return 2 * (StraightSize().x + StraightSize().y) + 2 * Pi * radius;
}

// Walks the outline by length: a straight edge, then the arc after it, four times over. With a
// size of 4 by 2 and a radius of 0.5 the first edge is 3 long, and factor 0 gives (-1.5, 1).
Vec3 RoundSquareFigure::Evaluate(double factor) const {
    const Vec2 half(width / 2, height / 2), centers = half - radius;
    const float arc = radius * Pi / 2;
    float way = float(Perimeter() * factor);
    Vec2 along(1, 0), outward(0, 1); // of the top edge
    for (int side = 0;; ++side) {
        // `along` points to the negative side on two or more of the turns, hence the absolute
        // value.
        const float edge = 2 * std::abs(glm::dot(along, centers));
        if (way <= edge) return {outward * half + along * (Vec2(way) - centers), 0};
        way -= edge;
        // The last arc takes whatever is left, so rounding or a factor above 1 ends at the
        // starting point and the loop is sure to stop.
        if (way <= arc || side == 3) {
            // Without rounding the arc has no length, and the division would be by zero.
            const float angle = arc > 0 ? Clamp01(way / arc) * Pi / 2 : 0;
            return {(along + outward) * centers +
                        radius * (std::sin(angle) * along + std::cos(angle) * outward),
                    0};
        }
        way -= arc;
        // The swap and the sign change make a quarter turn: from the top edge, running to +x, to
        // the right edge, running to -y.
        std::swap(along, outward); // on to the next edge, clockwise
        along = -along;
    }
}

double RoundSquareFigure::Travel(double fromFactor, float distance, bool isForward) const {
    return fromFactor + (isForward ? distance : -distance) / double(Perimeter());
}

float RoundSquareFigure::CalculateD(Vec2 point) const {
    // The absolute value folds the four quadrants into one, and the result is measured from the
    // inner rectangle. For 4 by 2 with a radius of 0.5 the origin gives (-1.5, -0.5) and so a
    // distance of -1, while the point (2, 1) gives about 0.21, outside the rounded corner.
    const Vec2 beyond = glm::abs(point) - Vec2(width, height) / 2.0f + radius;
    return std::min(std::max(beyond.x, beyond.y), 0.0f) + glm::length(glm::max(beyond, Vec2(0))) - radius;
}

Vec3 RoundSquareFigure::GetRandomPositionInside() const {
    Random& random = Random::Shared();
    const Vec2 inner = StraightSize();
    const float center = inner.x * inner.y, rows = 2 * radius * inner.x, columns = 2 * radius * inner.y;
    const auto within = [&](float size) { return random.Float(-size, size) / 2; };
    // Picks one of two opposite strips, each as deep as the radius. For a size of 4, a radius of
    // 0.5 and a depth of 0.2 the result is 1.7 or -1.8.
    const auto atAnEdge = [&](float size) {
        const bool isUpper = random.Float() < 0.5f;
        const float depth = random.Float() * radius;
        return isUpper ? size / 2 - radius + depth : depth - size / 2;
    };

    // Each region gets its share by area: the middle, the strips along the edges, the corners.
    const float place = random.Float() * (center + rows + columns + Pi * radius * radius);
    if (place < center) {
        const float x = within(inner.x), y = within(inner.y);
        return {x, y, 0};
    }
    if (place < center + rows) {
        const float x = within(inner.x), y = atAnEdge(height);
        return {x, y, 0};
    }
    if (place < center + rows + columns) {
        const float y = within(inner.y), x = atAnEdge(width);
        return {x, y, 0};
    }
    // The four corners together make one full disc. A point is drawn in that disc, evenly by area
    // through the square root, and each quadrant is then pushed out to its own corner by the signs
    // of the offset.
    const float angle = random.Float(0, 2 * Pi), distance = std::sqrt(random.Float()) * radius;
    const Vec2 offset = Fill::OnCircle(angle, distance);
    return {offset.x + std::copysign(inner.x / 2, offset.x), offset.y + std::copysign(inner.y / 2, offset.y),
            0};
}

std::vector<Vec3> RoundSquareFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    return FillGrid(minimumDistance, false);
}

std::optional<std::vector<Vec3>>
RoundSquareFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    return FillGrid(minimumDistance, true);
}

void RoundSquareFigure::Multiply(float multiplier) {
    *this = RoundSquareFigure(width * multiplier, height * multiplier, radius * multiplier);
}

std::vector<Vec3> RoundSquareFigure::FillGrid(Vec3 minimumDistance, bool isChess) const {
    // A distance near 0 becomes the whole side instead of an endless number of steps, and a
    // negative one counts by its size.
    const auto spacing = [](float distance, float length) {
        return std::abs(distance) < 1e-6f ? length : std::abs(distance);
    };
    const Fill::Side columns(width, spacing(minimumDistance.x, width), 1);
    const Fill::Side rows(height, spacing(minimumDistance.y, height), 1);
    auto points = Fill::RoomFor((columns.steps + 1.0) * (rows.steps + 1.0));
    // For chess, odd columns start at row 1 and each column takes every second row. Grid points in
    // the cut-off corners are dropped by Contains.
    for (int column = 0; column <= columns.steps; ++column)
        for (int row = isChess ? column % 2 : 0; row <= rows.steps; row += isChess ? 2 : 1)
            if (const Vec3 point(columns.At(column), rows.At(row), 0); Contains(point))
                points.push_back(point);
    return points;
}

} // namespace QorCommon::CustomTypes::Figures
