#pragma once

#include "foundation/types/MinMax.h"

#include <algorithm>
#include <optional>
#include <vector>

namespace QorCommon::CustomTypes::Figures {

/// A placement shape: what lies inside it, the way along its outline, and points that fill it. Flat shapes
/// lie in their own XY plane around the origin; the way along the outline is a factor from 0 to 1.
///
/// An operation that a shape does not have throws std::logic_error; a fill of more points than any level can
/// hold throws std::length_error.
class Figure {
public:
    virtual ~Figure() = default;

    /// The outline ends where it starts.
    virtual bool IsClosedFigure() const { return true; }
    /// False where points are those of the world already.
    virtual bool IsLocalFigure() const { return true; }
    virtual Vec3 Center() const { return Vec3(0); }
    /// The length of the outline.
    virtual float Perimeter() const = 0;
    /// The area; the length of a shape without an inside.
    virtual float Square() const = 0;
    /// The connected pieces of the outline, as ranges of the factor.
    virtual std::vector<MinMaxValue> SubFigureRanges() const { return {MinMaxValue(0, 1)}; }
    int SubFiguresCount() const { return int(SubFigureRanges().size()); }
    /// The index is clamped.
    MinMaxValue GetSubFigureRange(int index) const;

    /// Points on the outline count as inside.
    virtual bool Contains(Vec3 point) const = 0;
    /// The point of the outline at a factor.
    virtual Vec3 Evaluate(double factor) const = 0;
    virtual Bounds GetBounds() const = 0;
    /// The factor after a way along the outline.
    virtual double Travel(double fromFactor, float distance, bool isForward = true) const;
    /// The factor of point `currentNumber`, from 1, of `count` points spread evenly along the outline.
    virtual float GetUniformFactor(int currentNumber, int count) const;

    virtual Vec3 GetRandomPositionInside() const;
    /// Reached from a point by a move across the figure, turned aside by no more than the given angle.
    virtual Vec3 GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const;
    /// One of `count` points spread evenly over the figure.
    virtual Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                                       int count) const;
    /// Points about `minimumDistance` apart that fill the figure; x is the main spacing, y that of the rows.
    virtual std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const = 0;
    /// The same with every second point left out, like the squares of one colour; some shapes have none.
    virtual std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const;

    /// Scales the figure about its own origin.
    virtual void Multiply(float multiplier) = 0;
    /// Scales this very figure; it makes no copy.
    friend Figure& operator*(Figure& figure, float multiplier) {
        figure.Multiply(multiplier);
        return figure;
    }
};

} // namespace QorCommon::CustomTypes::Figures
