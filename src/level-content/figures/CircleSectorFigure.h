#pragma once

#include "level-content/figures/FigureCreator.h"

#include <array>

namespace QorCommon::CustomTypes::Figures {

/// A slice of a disc to both sides of the +x axis. Its outline runs from the centre along the lower edge,
/// round the arc and back.
class CircleSectorFigure final : public Figure {
public:
    CircleSectorFigure(float radius, float angleDegrees)
        : radius(radius), angleDegrees(angleDegrees), angleRadians(angleDegrees * DegreesToRadians) {}
    std::array<float, 2> GetSize() const { return {radius, angleDegrees}; }

    float Perimeter() const override { return 2 * radius + Arc(); }
    float Square() const override { return angleRadians * radius * radius / 2; }
    bool Contains(Vec3 point) const override;
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override;
    /// Not held within 0 and 1.
    double Travel(double fromFactor, float distance, bool isForward) const override;

    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { radius *= multiplier; }

private:
    float Arc() const { return radius * angleRadians; }
    std::vector<Vec3> FillFan(float distance, bool isChess) const;

    float radius, angleDegrees, angleRadians;
};

class CircleSectorFigureCreator final : public FigureCreator2D {
public:
    float radius = 1, angleDegrees = 90;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<CircleSectorFigure>(radius, angleDegrees);
    }

    BOOST_DESCRIBE_CLASS(CircleSectorFigureCreator, (FigureCreator2D), (radius, angleDegrees), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
