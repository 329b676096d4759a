#pragma once

#include "level-content/figures/CurveFigure.h"

namespace QorCommon::CustomTypes::Figures {

/// A spiral from the origin outwards, with the same gap from turn to turn. A factor is a share of the angle.
class SpiralFigure final : public CurveFigure {
public:
    SpiralFigure(float turns, float radius, bool clockwise);

    /// Near the curve.
    bool Contains(Vec3 point) const override;
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override { return bounds; }
    void Multiply(float multiplier) override { *this = SpiralFigure(turns, radius * multiplier, clockwise); }

private:
    float turns, radius;
    bool clockwise;
    std::vector<Vec3> sampledPoints;
    Bounds bounds;
};

class SpiralFigureCreator final : public FigureCreator2D {
public:
    float turns = 3, radius = 2;
    bool clockwise = false;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<SpiralFigure>(turns, radius, clockwise);
    }

    BOOST_DESCRIBE_CLASS(SpiralFigureCreator, (FigureCreator2D), (turns, radius, clockwise), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
