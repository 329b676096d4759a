/*
 * Strings points along two crossing lines, each taking one half of the factors or numbers.
 * EvaluateLine does the geometry for both.
 */
#include "level-content/figures/CrossFigure.h"

#include "level-content/figures/Fill.h"

namespace QorCommon::CustomTypes::Figures {

Vec3 CrossFigure::Evaluate(double factor) const {
    // Exactly 0.5 is still the end of the first line, so the second piece has to begin slightly
    // later.
    return factor > 0.5 ? EvaluateSecondLine(Clamp01(float(2 * factor - 1)))
                        : EvaluateFirstLine(Clamp01(float(2 * factor)));
}

Vec3 CrossFigure::GetRandomPositionInside() const {
    const bool isSecond = Random::Shared().Float() > 0.5f;
    const float factor = Random::Shared().Float();
    return isSecond ? EvaluateSecondLine(factor) : EvaluateFirstLine(factor);
}

Vec3 CrossFigure::GetUniformlyDistributedPositionInside(Vec3, int currentNumber, int count) const {
    const int half = count / 2;
    const auto share = [](int index, int steps) {
        return steps > 0 ? Clamp01(float(index) / float(steps)) : 0;
    };
    // With a count of 7, numbers 1 to 3 go on the first line and 4 to 7 on the second, each group
    // from end to end.
    if (currentNumber > half) return EvaluateSecondLine(share(currentNumber - half - 1, count - half - 1));
    return EvaluateFirstLine(share(currentNumber - 1, half - 1));
}

std::vector<Vec3> CrossFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    // As both ends of each line are used, gaps come out wider than the distance: lines of 5 at
    // distance 1 get 5 points each, 1.25 apart.
    const int count = Fill::CountSteps(Perimeter(), minimumDistance.x);
    auto points = Fill::RoomFor(count);
    for (int number = 1; number <= count; ++number)
        points.push_back(GetUniformlyDistributedPositionInside(minimumDistance, number, count));
    return points;
}

Vec3 CrossFigure::EvaluateLine(float degrees, float factor) const {
    // A factor below 0.5 gives a negative radius, which lands on the opposite side of the origin.
    return {Fill::OnCircle(degrees * DegreesToRadians, lineLength * (factor - 0.5f)), 0};
}

} // namespace QorCommon::CustomTypes::Figures
