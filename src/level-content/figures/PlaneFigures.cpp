/*
 * Each wrapper here is just a pair of matrices, one out of the figure's plane and one back, whose
 * columns say where each axis goes.
 */
#include "level-content/figures/PlaneFigures.h"

namespace QorCommon::CustomTypes::Figures {

namespace {

/// What becomes of x, y and z.
Mat4 Axes(Vec3 x, Vec3 y, Vec3 z) { return {Vec4(x, 0), Vec4(y, 0), Vec4(z, 0), Vec4(0, 0, 0, 1)}; }

// A mirror undoes itself, so the same matrix serves both ways.
Mat4 Flip(bool x, bool y) { return glm::scale(Mat4(1), {x ? -1 : 1, y ? -1 : 1, 1}); }

constexpr Vec3 Dropped{0};

} // namespace

// The point (1, 2, 0) comes out as (1, 0, 2), and (1, 5, 2) goes in as (1, 2, 0), its height lost.
XYToXZFigure::XYToXZFigure(std::unique_ptr<Figure> figure)
    : FigureWrapper(std::move(figure), Axes(Right, Forward, Dropped), Axes(Right, Dropped, Up)) {}

XYToYXFigure::XYToYXFigure(std::unique_ptr<Figure> figure)
    : FigureWrapper(std::move(figure), Axes(Up, Right, Forward), Axes(Up, Right, Dropped)) {}

FlippedFigure::FlippedFigure(std::unique_ptr<Figure> figure, bool shouldFlipX, bool shouldFlipY)
    : FigureWrapper(std::move(figure), Flip(shouldFlipX, shouldFlipY), Flip(shouldFlipX, shouldFlipY)) {}

} // namespace QorCommon::CustomTypes::Figures
