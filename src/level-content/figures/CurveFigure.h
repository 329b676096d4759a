#pragma once

#include "level-content/figures/FigureCreator.h"
#include "level-content/splines/ArcLengthTable.h"

namespace QorCommon::CustomTypes::Figures {

/// An open curve. It has no inside: points are strung along it, from end to end and evenly by length.
class CurveFigure : public Figure {
public:
    bool IsClosedFigure() const override { return false; }
    float Perimeter() const override { return std::max(arcLengths.Length(), 0.0001f); }
    float Square() const override { return Perimeter(); }
    double Travel(double fromFactor, float distance, bool isForward) const override;
    float GetUniformFactor(int currentNumber, int count) const override;

    Vec3 GetRandomPositionInside() const override;
    /// Any random point.
    Vec3 GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const override;
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

protected:
    /// To be called whenever the curve's shape is new.
    void Measure(int segments);

private:
    ArcLengthTable arcLengths;
};

} // namespace QorCommon::CustomTypes::Figures
