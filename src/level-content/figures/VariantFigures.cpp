/*
 * Expresses mirroring and turning as a matrix for the wrapped figure, paired with the matrix that
 * undoes it.
 */
#include "level-content/figures/VariantFigures.h"

namespace Game::Figures {

namespace {

Mat4 AroundPivot(Vec3 pivot, const Mat4& change) {
    // Read from right to left: pivot to the origin, change, and back.
    return glm::translate(Mat4(1), pivot) * change * glm::translate(Mat4(1), -pivot);
}

Mat4 Mirror(Vec3 pivot, Vec3 axis) {
    return AroundPivot(pivot, glm::scale(Mat4(1), glm::mix(Vec3(1), Vec3(-1), glm::notEqual(axis, Vec3(0)))));
}

Mat4 Turn(Vec3 pivot, float yAngle) { return AroundPivot(pivot, glm::mat4_cast(AngleAxis(yAngle, Up))); }

} // namespace

// A mirroring undoes itself, so the same matrix serves both ways.
MirroredFigure::MirroredFigure(std::unique_ptr<Figure> figure, Vec3 pivot, Vec3 mirrorAxis)
    : FigureWrapper(std::move(figure), Mirror(pivot, mirrorAxis), Mirror(pivot, mirrorAxis)) {}

PivotRotatedFigure::PivotRotatedFigure(std::unique_ptr<Figure> globalFigure, Vec3 pivot, float yAngle)
    : FigureWrapper(std::move(globalFigure), Turn(pivot, yAngle), Turn(pivot, -yAngle)) {}

} // namespace Game::Figures
