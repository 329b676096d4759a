#include "foundation/extensions/FloatExtensions.h"

#include "engine/core/Numbers.h"

namespace QorCommon {

std::string ToPercentString(float factor, bool shouldUseAbsolute) {
    const float percent = (shouldUseAbsolute ? factor : factor - 1) * 100;
    const double rounded = std::round(percent * 100.0) / 100;
    return NumberText(rounded + 0.0) + "%"; // makes a negative zero a plain one
}

} // namespace QorCommon
