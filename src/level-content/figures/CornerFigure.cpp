/*
 * Measures a closed outline of corners once, in SetVertices, and keeps perimeter, area and bounds
 * for later calls; changed corners have to go through it again. It needs at least one corner.
 */
#include "level-content/figures/CornerFigure.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

void CornerFigure::SetVertices(std::vector<Vec2> corners) {
    vertices = std::move(corners);
    perimeter = 0;
    double doubleArea = 0;
    bounds = {Vec3(vertices.front(), 0), Vec3(0)};
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        const Vec2 from = vertices[i], to = VertexAfter(i);
        perimeter += glm::distance(from, to);
        // The terms add up to twice the area, negative for clockwise corners, hence the absolute
        // value below.
        doubleArea += double(from.x) * to.y - double(from.y) * to.x;
        bounds.Include(Vec3(from, 0));
    }
    area = float(std::abs(doubleArea) / 2);
}

Vec3 CornerFigure::Evaluate(double factor) const {
    float way = float(perimeter * factor);
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        const Vec2 from = vertices[i], to = VertexAfter(i);
        const float length = glm::distance(from, to);
        if (way <= length) return {glm::mix(from, to, length > 0 ? Clamp01(way / length) : 0), 0};
        way -= length;
    }
    // Reached when rounding leaves a bit of way after the last edge; the outline closes here.
    return {vertices.front(), 0};
}

} // namespace QorCommon::CustomTypes::Figures
