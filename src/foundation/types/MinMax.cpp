/*
 * Draws random values from ranges and limits values to them, one component at a time, so a random
 * vector comes from the box between the ends and not from the line.
 */
#include "foundation/types/MinMax.h"

#include <cmath>

namespace QorCommon {

float MinMaxValue::RandomValue(bool isInt) const {
    if (!isInt) return Random::Shared().Float(minValue, maxValue);
    // From 1.9 to 4.9 this draws between 1 and 4, with the 4 left out.
    return float(Random::Shared().Int(RoundToInt(std::trunc(minValue)), RoundToInt(std::trunc(maxValue))));
}

float MinMaxValue::GetFactor(float value) const {
    // Equal ends would divide by zero. Reversed ones work: from 10 to 0, a value of 5 gives -5 /
    // -10 = 0.5.
    return minValue == maxValue ? 0 : Clamp01((value - minValue) / Delta());
}

Vec2 MinMaxVector2::RandomValue() const {
    const float x = Random::Shared().Float(minValue.x, maxValue.x);
    const float y = Random::Shared().Float(minValue.y, maxValue.y);
    return {x, y};
}

Vec3 MinMaxVector3::RandomValue() const {
    const float x = Random::Shared().Float(minValue.x, maxValue.x);
    const float y = Random::Shared().Float(minValue.y, maxValue.y);
    const float z = Random::Shared().Float(minValue.z, maxValue.z);
    return {x, y, z};
}

Vec3 MinMaxVector3::Clamp(Vec3 value) const {
    const auto clamp = [&](int i) { return MinMaxType<float>{minValue[i], maxValue[i]}.Clamp(value[i]); };
    return {clamp(0), clamp(1), clamp(2)};
}

} // namespace QorCommon
