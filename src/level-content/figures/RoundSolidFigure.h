#pragma once

#include "level-content/figures/SolidFigure.h"

namespace QorCommon::CustomTypes::Figures::_3D {

/// What lies between two upright cylinders around one axis. Its outline is the outer circle of the base, from
/// the +x axis towards +z.
class RoundSolidFigure : public SolidFigure {
public:
    float Perimeter() const override { return 2 * Pi * outerRadius; }
    bool Contains(Vec3 point) const override;
    Vec3 Evaluate(double factor) const override;

    Vec3 GetRandomPositionInside() const override;
    /// Layers of rings.
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

protected:
    RoundSolidFigure(float outerRadius, float innerRadius, float height, bool isFromBase)
        : SolidFigure(isFromBase), outerRadius(outerRadius), innerRadius(innerRadius), height(height) {}

    Vec3 GetSize() const override { return {2 * outerRadius, height, 2 * outerRadius}; }

    float outerRadius, innerRadius, height;

private:
    std::vector<Vec3> FillRings(Vec3 minimumDistance, bool isChess) const;
};

class CylinderFigure final : public RoundSolidFigure {
public:
    CylinderFigure(float radius, float height, bool isFromBase = false)
        : RoundSolidFigure(radius, 0, height, isFromBase) {}

    /// The surface.
    float Square() const override { return 2 * Pi * outerRadius * (outerRadius + height); }
    using RoundSolidFigure::GetUniformlyDistributedPositionInside;
    /// Like the seeds of a sunflower that rises with its numbers, from 0.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    void Multiply(float multiplier) override {
        *this = CylinderFigure(outerRadius * multiplier, height * multiplier, isFromBase);
    }
};

class TubeFigure final : public RoundSolidFigure {
public:
    /// Sizes are kept so that there is a wall.
    TubeFigure(float outerRadius, float innerRadius, float height, bool isFromBase = false);

    bool IsClosedFigure() const override { return false; }
    /// Both sides of the wall.
    float Square() const override { return 2 * Pi * height * (outerRadius + innerRadius); }
    using RoundSolidFigure::GetUniformlyDistributedPositionInside;
    /// Of the even fill, numbered from 1; each call computes all of it.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    void Multiply(float multiplier) override {
        *this =
            TubeFigure(outerRadius * multiplier, innerRadius * multiplier, height * multiplier, isFromBase);
    }
};

class CylinderFigureCreator final : public IFigureCreator {
public:
    float radius = 1, height = 2;
    bool isFromCenter = false;

    std::unique_ptr<Figure> Create() const override {
        return std::make_unique<CylinderFigure>(radius, height, !isFromCenter);
    }

private:
    BOOST_DESCRIBE_CLASS(CylinderFigureCreator, (), (radius, height, isFromCenter), (), ())
};

class TubeFigureCreator final : public IFigureCreator {
public:
    float outerRadius = 1, innerRadius = 0.6f, height = 2;
    bool isFromCenter = false;

    std::unique_ptr<Figure> Create() const override {
        return std::make_unique<TubeFigure>(outerRadius, innerRadius, height, !isFromCenter);
    }

private:
    BOOST_DESCRIBE_CLASS(TubeFigureCreator, (), (outerRadius, innerRadius, height, isFromCenter), (), ())
};

} // namespace QorCommon::CustomTypes::Figures::_3D
