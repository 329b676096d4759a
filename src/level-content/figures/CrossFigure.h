#pragma once

#include "level-content/figures/FigureCreator.h"

namespace QorCommon::CustomTypes::Figures {

/// Two lines of one length through the origin, the second a mirror image of the first. It has no inside: its
/// points lie on the lines, and it contains none.
class CrossFigure final : public Figure {
public:
    CrossFigure(float lineLength, float angle) : lineLength(lineLength), angle(angle) {}

    bool IsClosedFigure() const override { return false; }
    float Perimeter() const override { return 2 * lineLength; }
    float Square() const override { return Perimeter(); }
    std::vector<MinMaxValue> SubFigureRanges() const override { return {{0, 0.5f}, {0.5001f, 1}}; }
    bool Contains(Vec3) const override { return false; }
    Vec3 Evaluate(double factor) const override;
    /// Half of the first line, as it points.
    Bounds GetBounds() const override { return {Vec3(0), EvaluateFirstLine(1)}; }

    /// From one end, 0, to the other, 1.
    Vec3 EvaluateFirstLine(float factor) const { return EvaluateLine(angle, factor); }
    Vec3 EvaluateSecondLine(float factor) const { return EvaluateLine(180 - angle, factor); }

    Vec3 GetRandomPositionInside() const override;
    /// Any random point.
    Vec3 GetRandomPositionInsideWithAngle(Vec3, float) const override { return GetRandomPositionInside(); }
    /// Numbers from 1: the first half on the first line, the rest on the second.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { lineLength *= multiplier; }

private:
    Vec3 EvaluateLine(float degrees, float factor) const;

    float lineLength, angle;
};

class CrossFigureCreator final : public FigureCreator2D {
public:
    float lineLength = 1, angle = 45;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<CrossFigure>(lineLength, angle);
    }

    BOOST_DESCRIBE_CLASS(CrossFigureCreator, (FigureCreator2D), (lineLength, angle), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
