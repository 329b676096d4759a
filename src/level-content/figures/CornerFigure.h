#pragma once

#include "level-content/figures/FigureCreator.h"

namespace QorCommon::CustomTypes::Figures {

/// A flat shape with straight edges from corner to corner, and from the last one back to the first.
class CornerFigure : public Figure {
public:
    float Perimeter() const override { return perimeter; }
    float Square() const override { return area; }
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override { return bounds; }

    const std::vector<Vec2>& GetVertices() const { return vertices; }

protected:
    void SetVertices(std::vector<Vec2> corners);
    const Vec2& VertexAfter(std::size_t index) const { return vertices[(index + 1) % vertices.size()]; }

private:
    std::vector<Vec2> vertices;
    float perimeter = 0, area = 0;
    Bounds bounds;
};

} // namespace QorCommon::CustomTypes::Figures
