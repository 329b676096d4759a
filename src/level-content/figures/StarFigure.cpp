/*
 * Builds a star from corners that alternate between two radii, and fills it with points. The fill
 * shrinks the outline towards the origin layer by layer and hands each candidate to SpacedPoints,
 * which drops those outside, repeated or too near. Since the first to come keeps its place, the
 * order of the layers shapes the result. Numbered and chess points are picked from that same fill.
 */
#include "level-content/figures/StarFigure.h"

#include "level-content/figures/Fill.h"

#include <cmath>
#include <map>
#include <set>

namespace QorCommon::CustomTypes::Figures {

namespace {

float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

// Compares without dividing by the edge's length, so the tolerance is not a plain distance: beside
// an edge of length 2 a point may lie 0.00005 off.
bool IsPointOnSegment(Vec2 point, Vec2 a, Vec2 b) {
    constexpr float Tolerance = 0.0001f;
    const Vec2 edge = b - a, way = point - a;
    const float along = glm::dot(way, edge);
    return std::abs(Cross(way, edge)) <= Tolerance && along >= -Tolerance &&
           along - glm::dot(edge, edge) <= Tolerance;
}

/// Collects points that keep their distance from one another.
class SpacedPoints final {
public:
    // Keeps a reference, so the figure must outlive the collector, and spacing must be above 0.
    // The room reserved is a guess from area and outline, not a limit.
    SpacedPoints(const Figure& figure, float spacing)
        : figure(figure), spacing(spacing),
          points(Fill::RoomFor(figure.Square() / spacing / spacing + figure.Perimeter() / spacing)) {}

    // The bypass lifts only the distance rule; points outside the figure or already taken are
    // still refused.
    void AddUnique(Vec2 point, bool bypassMinDistance) {
        if (!figure.Contains(Vec3(point, 0))) return;
        // Rounding to a ten-thousandth makes points equal that differ only by float error.
        const Key key{std::lrint(point.x * 10000), std::lrint(point.y * 10000)};
        if (occupied.contains(key) || (!bypassMinDistance && HasNeighbour(point))) return;
        occupied.insert(key);
        points.emplace_back(point, 0);
        cells[CellOf(point)].push_back(point);
    }
    std::vector<Vec3> Take() { return std::move(points); }

private:
    using Key = std::pair<long, long>;

    // Rounds down rather than towards zero, otherwise the cells next to 0 would be twice as wide.
    Key CellOf(Vec2 point) const {
        return {long(std::floor(point.x / spacing)), long(std::floor(point.y / spacing))};
    }
    // A cell is as wide as the spacing, so anything nearer than that lies in the cell itself or
    // the eight around it. Points exactly one spacing apart are both kept.
    bool HasNeighbour(Vec2 point) const {
        const auto [x, y] = CellOf(point);
        for (long column = x - 1; column <= x + 1; ++column)
            for (long row = y - 1; row <= y + 1; ++row) {
                const auto cell = cells.find({column, row});
                if (cell == cells.end()) continue;
                for (const Vec2 other : cell->second)
                    if (glm::dot(other - point, other - point) < spacing * spacing) return true;
            }
        return false;
    }

    const Figure& figure;
    const float spacing;
    std::vector<Vec3> points;
    std::set<Key> occupied;
    std::map<Key, std::vector<Vec2>> cells;
};

} // namespace

StarFigure::StarFigure(int verticesCount, float outerRadius, float innerRadiusRatio)
    : verticesCount(std::max(verticesCount, 3)), outerRadius(std::max(outerRadius, 0.0001f)),
      innerRadiusRatio(Clamp01(innerRadiusRatio)) {
    std::vector<Vec2> corners;
    // Corners stand half a tip's angle apart, 36 degrees with five tips; even ones are tips, odd
    // ones notches. `this->` reads the clamped members instead of the parameters of the same name.
    for (int i = 0; i < 2 * this->verticesCount; ++i)
        corners.push_back(
            Fill::OnCircle(Pi * (float(i) / float(this->verticesCount) + 0.5f),
                           i % 2 == 0 ? this->outerRadius : this->outerRadius * this->innerRadiusRatio));
    SetVertices(std::move(corners));
}

// Counts the edges crossed to the right of the point; an odd number means inside. Comparing with >
// on both ends counts a shared corner once and skips level edges, which would divide by zero.
// Points on the outline are inside.
bool StarFigure::Contains(Vec3 point) const {
    const Vec2 p(point);
    bool isInside = false;
    for (std::size_t i = 0; i < GetVertices().size(); ++i) {
        const Vec2 a = GetVertices()[i], b = VertexAfter(i);
        if (IsPointOnSegment(p, a, b)) return true;
        if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (p.y - a.y) * (b.x - a.x) / (b.y - a.y))
            isInside = !isInside;
    }
    return isInside;
}

Vec3 StarFigure::GetRandomPositionInside() const {
    const MinMaxVector2 box(Vec2(GetBounds().Min()), Vec2(GetBounds().Max()));
    for (int i = 0; i < 128; ++i)
        if (const Vec3 point(box.RandomValue(), 0); Contains(point)) return point;
    return Vec3(0);
}

Vec3 StarFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                                       int count) const {
    return Fill::PickFrom(GetUniformlyDistributedPositionInside(minimumDistance), currentNumber, count);
}

// Only the x of the distance counts, without its sign.
std::vector<Vec3> StarFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    const float spacing = std::max(std::abs(minimumDistance.x), 0.0001f);
    SpacedPoints points(*this, spacing);
    // Points along the outline, made smaller; what is left over of one edge's length counts for the next.
    const auto addLayer = [&](float scale, bool isOuterLayer) {
        float carry = 0;
        for (std::size_t i = 0; i < GetVertices().size(); ++i) {
            const Vec2 from = GetVertices()[i] * scale, to = VertexAfter(i) * scale;
            const float wanted = glm::distance(from, to) / spacing;
            int count = std::max(int(wanted), 1);
            // With 2.6 spacings to each edge, the first gets 2 points and carries 0.6; the second
            // reaches 1.2, gets 3 and carries 0.2.
            carry += wanted - float(count);
            if (carry >= 1) {
                ++count;
                carry -= 1;
            }
            // Stops short of the end, where the next edge begins. Only the corners of the full
            // outline may break the spacing.
            for (int k = 0; k < count; ++k)
                points.AddUnique(glm::mix(from, to, float(k) / float(count)), isOuterLayer && k == 0);
        }
    };
    addLayer(1, true);
    addLayer(0.66f, false);
    addLayer(0.33f, false);
    // For spacing 0.5 and radius 2 the step is 0.25, which gives layers at 0.75, 0.5 and 0.25. The
    // lower limit bounds the number of layers for tiny spacings.
    const float step = std::clamp(spacing / outerRadius, 0.02f, 0.5f);
    for (float scale = 1 - step; scale > 0.08f; scale -= step) addLayer(scale, false);
    points.AddUnique(Vec2(0), false);
    return points.Take();
}

std::optional<std::vector<Vec3>>
StarFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    return Fill::EverySecond(GetUniformlyDistributedPositionInside(minimumDistance));
}

} // namespace QorCommon::CustomTypes::Figures
