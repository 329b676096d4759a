#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

namespace QorCommon {

/// Equal within a millionth of the larger one. Next to 0 there is hardly any tolerance.
inline bool Approximately(float a, float b) {
    constexpr float smallest = std::numeric_limits<float>::denorm_min();
    return std::abs(b - a) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * smallest);
}

/// The nearest whole number, halves to the even one.
inline int ToInt(float value) { return RoundToInt(value); }

/// How much a factor adds: 1.25 gives "25%". With `shouldUseAbsolute` how much it is: 0.5 gives "50%".
std::string ToPercentString(float factor, bool shouldUseAbsolute = false);

} // namespace QorCommon
