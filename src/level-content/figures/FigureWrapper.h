#pragma once

#include "level-content/figures/Figure.h"

#include <memory>

namespace QorCommon::CustomTypes::Figures {

/// A figure seen in another space. It passes every question on, with points taken there and answers taken
/// back.
class FigureWrapper : public Figure {
public:
    bool IsClosedFigure() const override { return figure->IsClosedFigure(); }
    bool IsLocalFigure() const override { return figure->IsLocalFigure(); }
    Vec3 Center() const override { return Out(figure->Center()); }
    float Perimeter() const override { return figure->Perimeter(); }
    float Square() const override { return figure->Square(); }
    std::vector<MinMaxValue> SubFigureRanges() const override { return figure->SubFigureRanges(); }

    bool Contains(Vec3 point) const override { return figure->Contains(In(point)); }
    Vec3 Evaluate(double factor) const override { return Out(figure->Evaluate(factor)); }
    Bounds GetBounds() const override { return figure->GetBounds().Transformed(out); }
    double Travel(double fromFactor, float distance, bool isForward) const override {
        return figure->Travel(fromFactor, distance, isForward);
    }

    Vec3 GetRandomPositionInside() const override { return Out(figure->GetRandomPositionInside()); }
    Vec3 GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const override;
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { figure->Multiply(multiplier); }

protected:
    /// `out` takes the figure's points to this space, `in` takes them back; for a flat figure either may drop
    /// an axis.
    FigureWrapper(std::unique_ptr<Figure> figure, const Mat4& out, const Mat4& in)
        : figure(std::move(figure)), out(out), in(in) {}

    Vec3 Out(Vec3 point) const { return TransformPoint(out, point); }
    Vec3 In(Vec3 point) const { return TransformPoint(in, point); }
    /// A spacing as the figure's own axes have it.
    virtual Vec3 Spacing(Vec3 minimumDistance) const { return minimumDistance; }

    const std::unique_ptr<Figure> figure;
    const Mat4 out, in;
};

} // namespace QorCommon::CustomTypes::Figures
