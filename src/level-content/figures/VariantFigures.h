#pragma once

#include "level-content/figures/FigureWrapper.h"

/// What a level's figures become when the whole level is turned or mirrored.
namespace Game::Figures {

using QorCommon::CustomTypes::Figures::Figure;
using QorCommon::CustomTypes::Figures::FigureWrapper;

/// A figure mirrored through a pivot, on each axis whose component of `mirrorAxis` is not 0.
class MirroredFigure final : public FigureWrapper {
public:
    MirroredFigure(std::unique_ptr<Figure> figure, Vec3 pivot, Vec3 mirrorAxis);
};

/// A figure of the world turned about the upright axis through a pivot, by degrees.
class PivotRotatedFigure final : public FigureWrapper {
public:
    PivotRotatedFigure(std::unique_ptr<Figure> globalFigure, Vec3 pivot, float yAngle);
};

} // namespace Game::Figures
