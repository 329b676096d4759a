#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <boost/describe/enum.hpp>

namespace QorCommon {

enum class Side { None = 0, Left = 1, Right = 2, Top = 4, Bottom = 8, Forward = 16, Backward = 32 };
BOOST_DESCRIBE_ENUM(Side, None, Left, Right, Top, Bottom, Forward, Backward)

/// Zero for none and for several at once.
Vec3 ToVector3(Side side);

} // namespace QorCommon
