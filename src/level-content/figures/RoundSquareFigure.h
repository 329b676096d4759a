#pragma once

#include "level-content/figures/FigureCreator.h"

#include <array>

namespace QorCommon::CustomTypes::Figures {

/// A rectangle with rounded corners. Its outline starts at the left end of the top edge and runs clockwise.
class RoundSquareFigure final : public Figure {
public:
    /// A radius that does not fit is made to.
    RoundSquareFigure(float width, float height, float radius);
    std::array<float, 3> GetSize() const { return {width, height, radius}; }

    float Perimeter() const override;
    float Square() const override { return width * height - (4 - Pi) * radius * radius; }
    bool Contains(Vec3 point) const override { return CalculateD(Vec2(point)) <= 0; }
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override { return {Vec3(0), {width / 2, height / 2, 0}}; }
    /// Not held within 0 and 1.
    double Travel(double fromFactor, float distance, bool isForward) const override;

    /// The distance to the outline, negative inside.
    float CalculateD(Vec2 point) const;

    Vec3 GetRandomPositionInside() const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override;

private:
    std::vector<Vec3> FillGrid(Vec3 minimumDistance, bool isChess) const;
    /// Of the straight parts of the edges.
    Vec2 StraightSize() const { return {width - 2 * radius, height - 2 * radius}; }

    float width, height, radius;
};

class RoundSquareFigureCreator final : public FigureCreator2D {
public:
    float width = 3, height = 3, radius = 0.25f;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<RoundSquareFigure>(width, height, radius);
    }

    BOOST_DESCRIBE_CLASS(RoundSquareFigureCreator, (FigureCreator2D), (width, height, radius), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
