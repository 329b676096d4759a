/*
 * Carries the longer questions over to the wrapped figure: points go in through In and come back
 * through Out, while angles, numbers and counts pass unchanged.
 */
#include "level-content/figures/FigureWrapper.h"

namespace QorCommon::CustomTypes::Figures {

Vec3 FigureWrapper::GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const {
    return Out(figure->GetRandomPositionInsideWithAngle(In(point), maxOffsetDeg));
}

Vec3 FigureWrapper::GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                                          int count) const {
    // A spacing is a distance, not a place, so it goes through Spacing; In would add the matrix'
    // shift to it.
    return Out(figure->GetUniformlyDistributedPositionInside(Spacing(minimumDistance), currentNumber, count));
}

std::vector<Vec3> FigureWrapper::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    auto points = figure->GetUniformlyDistributedPositionInside(Spacing(minimumDistance));
    for (Vec3& point : points) point = Out(point);
    return points;
}

std::optional<std::vector<Vec3>>
FigureWrapper::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    auto points = figure->TryGetUniformlyChessDistributedPositionInside(Spacing(minimumDistance));
    // An empty optional is passed on as it is, so the caller can still tell that the shape has no
    // such fill.
    if (points)
        for (Vec3& point : *points) point = Out(point);
    return points;
}

} // namespace QorCommon::CustomTypes::Figures
