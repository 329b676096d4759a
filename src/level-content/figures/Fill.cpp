/*
 * Shared arithmetic for the fills: counting steps, limiting the number of points, and thinning or
 * picking from a finished list.
 */
#include "level-content/figures/Fill.h"

#include <cmath>
#include <stdexcept>

namespace QorCommon::CustomTypes::Figures::Fill {

// A length of 7 at spacing 2 gives 3. The cap keeps the conversion to int defined where a spacing
// of 0 makes the count infinite.
int CountSteps(float length, float spacing) {
    const float count = std::floor(length / spacing);
    return count > 0 ? int(std::min(count, 1e9f)) : 0; // also where it is no number
}

std::vector<Vec3> RoomFor(double count) {
    // Written as a negation so that NaN is refused too.
    if (!(count <= MostPoints))
        throw std::length_error("the figure would hold more than 100000 points at this distance");
    std::vector<Vec3> points;
    points.reserve(std::size_t(std::max(count, 0.0)));
    return points;
}

void KeepEverySecond(std::vector<Vec3>& points, std::size_t count) {
    // Works in place because the source index 2i is never behind the target i; the list must hold
    // at least 2 * count - 1 points.
    for (std::size_t i = 0; i < count; ++i) points[i] = points[2 * i];
    points.resize(count);
}

std::vector<Vec3> EverySecond(std::vector<Vec3> points) {
    KeepEverySecond(points, (points.size() + 1) / 2);
    return points;
}

Vec3 PickFrom(const std::vector<Vec3>& points, int currentNumber, int count) {
    if (points.empty()) return Vec3(0);
    const int size = int(points.size());
    // Picking 4 of 10 gives step 2.5 and indices 0, 2, 5 and 7.
    const float step = count >= 1 && count < size ? float(size) / float(count) : 1;
    const float index = std::floor(step * float(currentNumber - 1));
    return points[std::size_t(std::clamp(index, 0.0f, float(size - 1)))];
}

Vec2 OnCircle(float angle, float radius) { return {radius * std::cos(angle), radius * std::sin(angle)}; }

} // namespace QorCommon::CustomTypes::Figures::Fill
