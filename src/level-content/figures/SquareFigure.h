#pragma once

#include "level-content/figures/FigureCreator.h"

#include <array>

namespace QorCommon::CustomTypes::Figures {

/// A rectangle. Its outline starts at the lower left corner and runs counter-clockwise.
class SquareFigure final : public Figure {
public:
    explicit SquareFigure(Vec2 size) : size(size) {}
    SquareFigure(float width, float height) : size(width, height) {}
    std::array<float, 2> GetSize() const { return {size.x, size.y}; }

    float Perimeter() const override { return 2 * (size.x + size.y); }
    float Square() const override { return size.x * size.y; }
    bool Contains(Vec3 point) const override;
    /// Beyond 0 and 1 the first and the last side go on.
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override { return {Vec3(0), {size / 2.0f, 0}}; }

    Vec3 GetRandomPositionInside() const override;
    Vec3 GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const override;
    /// Row by row from the lower left corner, numbered from 0, however many there are.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { size *= multiplier; }

private:
    std::vector<Vec3> FillGrid(Vec3 minimumDistance, bool isChess) const;

    Vec2 size;
};

class SquareFigureCreator final : public FigureCreator2D {
public:
    Vec2 size{1, 1};

protected:
    std::unique_ptr<Figure> CreateInternal() const override { return std::make_unique<SquareFigure>(size); }

    BOOST_DESCRIBE_CLASS(SquareFigureCreator, (FigureCreator2D), (size), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
