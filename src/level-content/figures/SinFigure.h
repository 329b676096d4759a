#pragma once

#include "level-content/figures/CurveFigure.h"

namespace QorCommon::CustomTypes::Figures {

/// A sine wave along x, centred on the origin. A factor is a share of x, not of the length.
class SinFigure final : public CurveFigure {
public:
    SinFigure(float length, float frequency, float amplitude, float localOffset);

    /// Near the wave, by x and y.
    bool Contains(Vec3 point) const override;
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override;
    void Multiply(float multiplier) override;

private:
    float EvaluateY(float x) const;

    float length, frequency, amplitude, localOffset;
};

class SinFigureCreator final : public FigureCreator2D {
public:
    /// Whole periods over the length.
    float length = 2, frequency = 1, amplitude = 1;
    float localOffset = 0;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<SinFigure>(length, frequency, amplitude, localOffset);
    }

    BOOST_DESCRIBE_CLASS(SinFigureCreator, (FigureCreator2D), (length, frequency, amplitude, localOffset), (),
                         ())
};

} // namespace QorCommon::CustomTypes::Figures
