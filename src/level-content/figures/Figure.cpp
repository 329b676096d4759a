/*
 * Holds what a shape gets if it overrides nothing: even steps along the outline by share of
 * length, and exceptions for the operations it lacks.
 */
#include "level-content/figures/Figure.h"

#include <stdexcept>

namespace QorCommon::CustomTypes::Figures {

// Needs at least one range, or the clamp has no valid upper limit.
MinMaxValue Figure::GetSubFigureRange(int index) const {
    return SubFigureRanges()[std::size_t(std::clamp(index, 0, SubFiguresCount() - 1))];
}

double Figure::Travel(double fromFactor, float distance, bool isForward) const {
    const double perimeter = Perimeter();
    if (perimeter <= 0) return 0;
    // Stops at the ends instead of going round: from 0.9, a way of 2 on a perimeter of 10 gives 1,
    // not 0.1.
    return std::clamp(fromFactor + (isForward ? distance : -distance) / perimeter, 0.0, 1.0);
}

float Figure::GetUniformFactor(int currentNumber, int count) const {
    // The last point stays one step short of 1, so on a closed outline it does not fall on the
    // first: 4 points give 0, 0.25, 0.5 and 0.75.
    return count <= 0 ? 0 : float(currentNumber - 1) / float(count);
}

Vec3 Figure::GetRandomPositionInside() const { throw std::logic_error("this figure has no random point"); }

Vec3 Figure::GetRandomPositionInsideWithAngle(Vec3, float) const {
    throw std::logic_error("this figure has no random point at an angle");
}

Vec3 Figure::GetUniformlyDistributedPositionInside(Vec3, int, int) const {
    throw std::logic_error("this figure has no single points of an even fill");
}

std::optional<std::vector<Vec3>> Figure::TryGetUniformlyChessDistributedPositionInside(Vec3) const {
    return std::nullopt;
}

} // namespace QorCommon::CustomTypes::Figures
