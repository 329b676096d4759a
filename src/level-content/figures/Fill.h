#pragma once

#include "engine/math/Math.h"

#include <algorithm>
#include <vector>

/// What the figures' fills have in common.
namespace QorCommon::CustomTypes::Figures::Fill {

using namespace Engine;

/// More points than any level can hold are a mistake in its distances.
inline constexpr double MostPoints = 100'000;
/// How often the spacing fits into the length.
int CountSteps(float length, float spacing);
/// An empty list for about so many points; throws std::length_error beyond MostPoints.
std::vector<Vec3> RoomFor(double count);
/// Keeps points 0, 2, 4, …, `count` of them.
void KeepEverySecond(std::vector<Vec3>& points, std::size_t count);
std::vector<Vec3> EverySecond(std::vector<Vec3> points);
/// Point `currentNumber`, from 1, of `count` spread over a whole fill; the origin where there is none.
Vec3 PickFrom(const std::vector<Vec3>& points, int currentNumber, int count);

/// The points of a grid along one side, centred on 0 and reaching both of its ends. Without a single step
/// there is one point, in the middle.
struct Side {
    float length;
    int steps;

    Side(float length, float spacing, int leastSteps = 0)
        : length(length), steps(std::max(CountSteps(length, spacing), leastSteps)) {}
    float At(int index) const { return steps == 0 ? 0 : length * float(index) / float(steps) - length / 2; }
};

/// The point at an angle in radians on a circle around the origin.
Vec2 OnCircle(float angle, float radius);
/// The angle from one to the next of sunflower seeds, in radians.
inline constexpr float GoldenAngle = 2.3999631f;

} // namespace QorCommon::CustomTypes::Figures::Fill
