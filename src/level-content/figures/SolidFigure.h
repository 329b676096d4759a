#pragma once

#include "level-content/figures/FigureCreator.h"

namespace QorCommon::CustomTypes::Figures::_3D {

/// A solid with the y axis up, standing on the origin or centred on it. Its perimeter is that of its base.
class SolidFigure : public Figure {
public:
    Vec3 Center() const override { return {0, BaseHeight() + GetSize().y / 2, 0}; }
    Bounds GetBounds() const override { return {Center(), GetSize() / 2.0f}; }
    /// Inside the solid and within a cone around the direction of `point`, seen from the origin; `point`
    /// itself where chance finds none.
    Vec3 GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const override;

protected:
    explicit SolidFigure(bool isFromBase) : isFromBase(isFromBase) {}

    virtual Vec3 GetSize() const = 0;
    float BaseHeight() const { return isFromBase ? 0 : -GetSize().y / 2; }

    bool isFromBase;
};

/// A solid with a rectangular base and an edge that rises from each of its corners. The outline takes the
/// base, then one of these edges after the other.
class EdgedSolidFigure : public SolidFigure {
public:
    float Perimeter() const override { return 2 * (GetSize().x + GetSize().z); }
    Vec3 Evaluate(double factor) const override;
    double Travel(double fromFactor, float distance, bool isForward) const override;

protected:
    using SolidFigure::SolidFigure;
    /// Where the edge from a corner of the base ends.
    virtual Vec3 TopOf(Vec3 corner) const = 0;

private:
    Vec3 FirstCorner() const { return {-GetSize().x / 2, BaseHeight(), -GetSize().z / 2}; }
    float EdgeLength() const { return glm::distance(FirstCorner(), TopOf(FirstCorner())); }
    float TraversalLength() const { return Perimeter() + 4 * EdgeLength(); }
};

/// A distance between points or layers; what is none counts as 1.
inline float SpacingOr1(float distance) { return distance > 0 ? distance : 1; }

} // namespace QorCommon::CustomTypes::Figures::_3D
