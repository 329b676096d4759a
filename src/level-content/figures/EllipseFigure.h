#pragma once

#include "level-content/figures/FigureCreator.h"
#include "level-content/splines/ArcLengthTable.h"

#include <array>

namespace QorCommon::CustomTypes::Figures {

/// An ellipse with the outline of a stretched circle: a factor is a share of the angle, not of the length.
/// Travel and GetUniformFactor go by length.
class EllipseFigure final : public Figure {
public:
    EllipseFigure(float radiusX, float radiusY);
    std::array<float, 2> GetSize() const { return {radiusX, radiusY}; }

    float Perimeter() const override { return arcLengths.Length(); }
    float Square() const override { return Pi * radiusX * radiusY; }
    bool Contains(Vec3 point) const override;
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override { return {Vec3(0), {radiusX, radiusY, 0}}; }
    double Travel(double fromFactor, float distance, bool isForward) const override;
    float GetUniformFactor(int currentNumber, int count) const override;

    /// Denser towards the centre.
    Vec3 GetRandomPositionInside() const override;
    Vec3 GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const override;
    /// Like the seeds of a sunflower, numbered from 0.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override;

private:
    float radiusX, radiusY;
    ArcLengthTable arcLengths;
};

class EllipseFigureCreator final : public FigureCreator2D {
public:
    float radiusX = 1.5f, radiusY = 3;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<EllipseFigure>(radiusX, radiusY);
    }

    BOOST_DESCRIBE_CLASS(EllipseFigureCreator, (FigureCreator2D), (radiusX, radiusY), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
