#pragma once

#include "level-content/figures/FigureCreator.h"
#include "level-content/splines/Spline.h"

namespace Game::Figures {

using QorCommon::CustomTypes::Figures::Figure;
using QorCommon::CustomTypes::Figures::IFigureCreator;

/// A band along a spline, for things that line a path; it contains no point. Its outline starts at the left
/// corner of the start and runs along the right side first.
class SplineWidthFigure final : public Figure {
public:
    /// `insideOffset` is cut off at either end.
    SplineWidthFigure(Spline spline, bool isClosedFigure, float width, float insideOffset = 0);

    bool IsClosedFigure() const override { return isClosedFigure; }
    bool IsLocalFigure() const override { return false; }
    /// Where the spline stands.
    Vec3 Center() const override { return spline.Position(); }
    float Perimeter() const override { return 2 * (width + EffectiveLength()); }
    float Square() const override { return width * EffectiveLength(); }
    std::vector<MinMaxValue> SubFigureRanges() const override {
        return {MinMaxValue(normalizedOffset, 1 - normalizedOffset)};
    }
    bool Contains(Vec3) const override { return false; }
    Vec3 Evaluate(double factor) const override;
    Bounds GetBounds() const override;
    /// A place along the spline, not along the outline.
    float GetUniformFactor(int currentNumber, int count) const override;

    Vec3 GetRandomPositionInside() const override;
    /// Any random point.
    Vec3 GetRandomPositionInsideWithAngle(Vec3, float) const override { return GetRandomPositionInside(); }
    /// Rows across the band.
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { width *= multiplier; }

private:
    float EffectiveLength() const { return std::max(spline.Length() - 2 * insideOffset, 0.0f); }
    /// `offset` to the right of the way.
    Vec3 GetPosition(float percent, float offset) const;

    Spline spline;
    bool isClosedFigure;
    float width, insideOffset;
    float normalizedOffset; // as a share of the spline, at most half of it
};

class SplineWidthFigureCreator final : public IFigureCreator {
public:
    SplineData spline;
    bool isClosedFigure = false;
    float width = 1, insideOffset = 0;

    std::unique_ptr<Figure> Create() const override {
        return std::make_unique<SplineWidthFigure>(Spline(spline), isClosedFigure, width, insideOffset);
    }

private:
    BOOST_DESCRIBE_CLASS(SplineWidthFigureCreator, (), (spline, isClosedFigure, width, insideOffset), (), ())
};

} // namespace Game::Figures
