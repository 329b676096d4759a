/*
 * Gives each single side its unit vector, with x to the right, y up and z forward; combined flags
 * end in the default.
 */
#include "foundation/types/Side.h"

namespace QorCommon {

Vec3 ToVector3(Side side) {
    switch (side) {
    case Side::Left: return {-1, 0, 0};
    case Side::Right: return {1, 0, 0};
    case Side::Top: return {0, 1, 0};
    case Side::Bottom: return {0, -1, 0};
    case Side::Forward: return {0, 0, 1};
    case Side::Backward: return {0, 0, -1};
    default: return Vec3(0);
    }
}

} // namespace QorCommon
