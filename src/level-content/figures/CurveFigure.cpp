/*
 * Spreads points along an open curve evenly by length. Measure samples the curve into a table, and
 * the other methods use that table to turn lengths into factors, since equal steps of the factor
 * need not be equally long.
 */
#include "level-content/figures/CurveFigure.h"

#include "level-content/figures/Fill.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures {

void CurveFigure::Measure(int segments) {
    // Calls the derived class's Evaluate, so whatever that reads has to be set before.
    arcLengths = ArcLengthTable(segments, [this](double factor) { return Evaluate(factor); });
}

double CurveFigure::Travel(double fromFactor, float distance, bool isForward) const {
    const float from = arcLengths.GetDistanceByFactor(fromFactor);
    return arcLengths.GetFactorByDistance(isForward ? from + distance : from - distance);
}

float CurveFigure::GetUniformFactor(int currentNumber, int count) const {
    if (count < 2) return 0;
    // Numbers start at 1: of 5, number 1 is the start, 3 the middle by length and 5 the end.
    return float(arcLengths.GetFactorByDistance(Perimeter() * float(currentNumber - 1) / float(count - 1)));
}

// Even by factor, not by length, so places can be denser where the curve moves slowly.
Vec3 CurveFigure::GetRandomPositionInside() const { return Evaluate(Random::Shared().Float()); }

Vec3 CurveFigure::GetRandomPositionInsideWithAngle(Vec3, float) const { return GetRandomPositionInside(); }

Vec3 CurveFigure::GetUniformlyDistributedPositionInside(Vec3, int currentNumber, int count) const {
    return Evaluate(GetUniformFactor(currentNumber, count));
}

std::vector<Vec3> CurveFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    // Rounds up, so gaps are never wider than the distance, unless that is below the 0.0001 floor:
    // length 10 at distance 3 gives 4 steps of 2.5.
    const float steps = std::max(std::ceil(Perimeter() / std::max(minimumDistance.x, 0.0001f)), 1.0f);
    auto points = Fill::RoomFor(steps + 1);
    for (int i = 0; i <= int(steps); ++i)
        points.push_back(Evaluate(arcLengths.GetFactorByDistance(Perimeter() * float(i) / steps)));
    return points;
}

std::optional<std::vector<Vec3>>
CurveFigure::TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const {
    // The qualified call takes the fill of this class even if a derived one overrides it.
    return Fill::EverySecond(CurveFigure::GetUniformlyDistributedPositionInside(minimumDistance));
}

} // namespace QorCommon::CustomTypes::Figures
