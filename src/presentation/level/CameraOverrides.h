#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"
#include "foundation/types/OverridingType.h"

#include <string>

namespace View::Level::CameraRemote {

/// What a delivered setting changes in the way the level is filmed; nothing by default.
struct CameraOverrides {
    OverridingType<float> overrideFOV;
    OverridingType<Vec3> overrideEulerAngles;
    bool isLongDevicesScaleAroundWidth = false;

    /// An unreadable text changes nothing, and neither does a view that would blank the screen.
    static CameraOverrides Parse(const std::string& json);
    BOOST_DESCRIBE_CLASS(CameraOverrides, (),
                         (overrideFOV, overrideEulerAngles, isLongDevicesScaleAroundWidth), (), ())
};

} // namespace View::Level::CameraRemote
