#pragma once

#include "level-content/figures/FigureWrapper.h"

namespace QorCommon::CustomTypes::Figures {

/// A flat figure laid on the ground: its y becomes z. Heights play no part.
class XYToXZFigure final : public FigureWrapper {
public:
    explicit XYToXZFigure(std::unique_ptr<Figure> figure);
};

/// A figure with x and y swapped, also those of a spacing.
class XYToYXFigure final : public FigureWrapper {
public:
    explicit XYToYXFigure(std::unique_ptr<Figure> figure);

protected:
    Vec3 Spacing(Vec3 distance) const override { return {distance.y, distance.x, distance.z}; }
};

/// A figure mirrored on the axes of its own plane.
class FlippedFigure final : public FigureWrapper {
public:
    FlippedFigure(std::unique_ptr<Figure> figure, bool shouldFlipX, bool shouldFlipY);
};

} // namespace QorCommon::CustomTypes::Figures
