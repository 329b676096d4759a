/*
 * Measures a row of points and finds the place reached along it by using up the travelled distance
 * one segment after another.
 */
#include "dormant/types/PathHelper.h"

namespace QorCommon::PathHelper {

float AllPositionDistance(const std::vector<Vec3>& positions) {
    float distance = 0;
    for (std::size_t i = 1; i < positions.size(); ++i)
        distance += glm::distance(positions[i - 1], positions[i]);
    return distance;
}

Vec3 PositionByTime(const std::vector<Vec3>& positions, float time, float speed, int& index) {
    index = 0;
    if (speed <= 0) return positions.front();
    float left = speed * time;
    // With points at x 0, 3 and 7, speed 2.5 and time 2 give 5: the first segment takes 3, the
    // remaining 2 lead to x 5, and index is 2.
    for (std::size_t i = 1; i < positions.size(); ++i) {
        index = int(i);
        const float length = glm::distance(positions[i - 1], positions[i]);
        if (left <= length) return positions[i - 1] + Normalized(positions[i] - positions[i - 1]) * left;
        left -= length;
    }
    return positions.back();
}

} // namespace QorCommon::PathHelper
