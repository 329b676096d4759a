/*
 * Builds the line and sets numbered points a fixed step apart from its left bound: length 2, count
 * 4 and distance 0.1 give a step of 0.6.
 */
#include "level-content/figures/LineFigure.h"

namespace QorCommon::CustomTypes::Figures {

LineFigure::LineFigure(float length, bool isRelativeCenter)
    : length(length), isRelativeCenter(isRelativeCenter) {
    Measure(1);
}

Vec3 LineFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                                       int count) const {
    return {LeftBound() + float(currentNumber) * (length / float(count) + minimumDistance.x), 0, 0};
}

} // namespace QorCommon::CustomTypes::Figures
