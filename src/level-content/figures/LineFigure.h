/*
 * Describes a straight line by its length and where it starts. Both bounds follow from those two
 * values, and the centre, the containment test and the points along the line are all worked out
 * from the bounds. The creator holds the same two values as authored and builds the line from
 * them.
 */
#pragma once

#include "level-content/figures/CurveFigure.h"

namespace QorCommon::CustomTypes::Figures {

/// A straight line along x, from the origin or centred on it.
class LineFigure final : public CurveFigure {
public:
    LineFigure(float length, bool isRelativeCenter);

    float LeftBound() const { return isRelativeCenter ? -length / 2 : 0; }
    float RightBound() const { return LeftBound() + length; }

    Vec3 Center() const override { return {LeftBound() + length / 2, 0, 0}; }
    /// By x alone.
    bool Contains(Vec3 point) const override { return LeftBound() <= point.x && point.x <= RightBound(); }
    // Factors outside 0 to 1 give the nearer end.
    Vec3 Evaluate(double factor) const override {
        return {LeftBound() + length * Clamp01(float(factor)), 0, 0};
    }
    // The box is a fifth as thick as it is long: length 2 gives extents 1, 0.2 and 0.2.
    Bounds GetBounds() const override { return {Center(), length * Vec3(0.5f, 0.1f, 0.1f)}; }
    // Equal shares of the factor are equal lengths on a straight line, so the plain formula is
    // enough.
    float GetUniformFactor(int currentNumber, int count) const override {
        return Figure::GetUniformFactor(currentNumber, count);
    }
    /// The distance comes on top of the even share.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    using CurveFigure::GetUniformlyDistributedPositionInside;

    // Goes through the constructor so that Measure runs again for the new length.
    void Multiply(float multiplier) override { *this = LineFigure(length * multiplier, isRelativeCenter); }

private:
    float length;
    bool isRelativeCenter;
};

class LineFigureCreator final : public FigureCreator2D {
public:
    float length = 2;
    bool isRelativeCenter = false;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<LineFigure>(length, isRelativeCenter);
    }

    BOOST_DESCRIBE_CLASS(LineFigureCreator, (FigureCreator2D), (length, isRelativeCenter), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
