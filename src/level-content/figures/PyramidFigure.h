#pragma once

#include "level-content/figures/SolidFigure.h"

namespace QorCommon::CustomTypes::Figures::_3D {

/// A pyramid with a rectangular base.
class PyramidFigure final : public EdgedSolidFigure {
public:
    /// A layer too narrow for two points across gets one line of them, or one point at the top; without
    /// `isWithOneTop` it gets none.
    PyramidFigure(float baseWidth, float baseDepth, float height, bool isWithOneTop, bool isFromBase = false)
        : EdgedSolidFigure(isFromBase), size(baseWidth, height, baseDepth), isWithOneTop(isWithOneTop) {}

    /// The surface.
    float Square() const override;
    bool Contains(Vec3 point) const override;

    Vec3 GetRandomPositionInside() const override;
    /// Like the seeds of a sunflower that rises with its numbers, from 0.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { size *= multiplier; }

protected:
    Vec3 GetSize() const override { return size; }
    Vec3 TopOf(Vec3) const override { return {0, BaseHeight() + size.y, 0}; }

private:
    Vec3 size;
    bool isWithOneTop;
};

class PyramidFigureCreator final : public IFigureCreator {
public:
    float width = 0, depth = 0, height = 0;
    bool isFromCenter = false, isWithOneTop = true;

    std::unique_ptr<Figure> Create() const override {
        return std::make_unique<PyramidFigure>(width, depth, height, isWithOneTop, !isFromCenter);
    }

private:
    BOOST_DESCRIBE_CLASS(PyramidFigureCreator, (), (width, depth, height, isFromCenter, isWithOneTop), (), ())
};

} // namespace QorCommon::CustomTypes::Figures::_3D
