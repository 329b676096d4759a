/*
 * Keeps a polygon as a list of vertices and tests points against its edges. The grid fill lays
 * points over the bounds and keeps those that pass Contains. The creators differ only in how they
 * make the vertices: from offsets, from a circle, or from two sides and an angle.
 */
#include "level-content/figures/PolygonFigure.h"

#include "engine/core/Log.h"
#include "level-content/figures/Fill.h"

namespace QorCommon::CustomTypes::Figures {

namespace {

// Moves the average of the vertices, not the centre of the area, to the origin. An empty list
// passes through without a division by 0.
std::vector<Vec2> Centred(std::vector<Vec2> vertices) {
    Vec2 sum(0);
    for (const Vec2 vertex : vertices) sum += vertex;
    for (Vec2& vertex : vertices) vertex -= sum / float(vertices.size());
    return vertices;
}

} // namespace

PolygonFigure::PolygonFigure(std::vector<Vec2> vertices) {
    if (vertices.size() < 3) {
        Log::Error("PolygonFigure must have at least 3 vertices.");
        vertices = {{0, 0}, {1, 0}, {0, 1}};
    }
    // A last vertex that repeats the first would make an edge without length. Three vertices can
    // shrink to two here, and Contains is then false everywhere.
    if (AlmostEqual(Vec3(vertices.front(), 0), Vec3(vertices.back(), 0))) vertices.pop_back();
    SetVertices(std::move(vertices));
}

bool PolygonFigure::Contains(Vec3 point) const {
    if (GetVertices().size() < 3) return false;
    bool isLeft = false, isRight = false;
    for (std::size_t i = 0; i < GetVertices().size(); ++i) {
        const Vec2 edge = VertexAfter(i) - GetVertices()[i], way = Vec2(point) - GetVertices()[i];
        // Positive to the left of the edge, negative to the right. A point inside a convex polygon
        // has all edges on the same side, whichever way the vertices run; within the tolerance it
        // counts as on the edge.
        const float side = way.y * edge.x - way.x * edge.y;
        isLeft |= side > 1e-6f;
        isRight |= side < -1e-6f;
        if (isLeft && isRight) return false;
    }
    return true;
}

std::vector<Vec3> PolygonFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    // Starts a twentieth of the spacing in from the corner: bounds from 0 to 1 at spacing 0.5 give
    // columns at 0.025 and 0.525.
    const Vec3 start = GetBounds().Min() + 0.05f * minimumDistance, size = GetBounds().Max() - start;
    const int columns = Fill::CountSteps(size.x, minimumDistance.x);
    const int rows = Fill::CountSteps(size.y, minimumDistance.y);
    // The limit applies to the whole grid, including points that Contains will turn down.
    auto points = Fill::RoomFor((columns + 1.0) * (rows + 1.0));
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const Vec3 point(start.x + float(column) * minimumDistance.x,
                             start.y + float(row) * minimumDistance.y, 0);
            if (Contains(point)) points.push_back(point);
        }
    return points;
}

void PolygonFigure::Multiply(float multiplier) {
    auto scaled = GetVertices();
    for (Vec2& vertex : scaled) vertex *= multiplier;
    SetVertices(std::move(scaled));
}

std::vector<Vec2> PolygonFigureCreator::CreateVertices() const {
    auto vertices = offsets;
    // Each offset counts from the vertex before it, so the sum must run forwards: (1, 0), (0, 2),
    // (-1, 0) become (1, 0), (1, 2), (0, 2).
    for (std::size_t i = 1; i < vertices.size(); ++i) vertices[i] += vertices[i - 1];
    return Centred(std::move(vertices));
}

std::vector<Vec2> EquilateralPolygonCreator::CreateVertices() const {
    // The maximum is taken before the cast, as a negative count would turn into a huge size.
    std::vector<Vec2> vertices(std::size_t(std::max(vertexCount, 3)));
    for (std::size_t i = 0; i < vertices.size(); ++i)
        vertices[i] = Fill::OnCircle(2 * Pi * float(i) / float(vertices.size()), radius);
    return vertices;
}

std::vector<Vec2> TriangleFigureCreator::CreateVertices() const {
    const Vec2 left(-bottomLength / 2, 0);
    // Base 2, angle 90 and side 3 give (-1, 0), (1, 0) and (-1, 3) before centring.
    return Centred({left, -left, left + Fill::OnCircle(leftAngleDeg * DegreesToRadians, leftSideLength)});
}

} // namespace QorCommon::CustomTypes::Figures
