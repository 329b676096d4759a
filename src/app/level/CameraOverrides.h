#pragma once

#include "engine/math/Math.h"
#include "foundation/types/OverridingType.h"

namespace Game {

/// How the configuration changes the view of every level.
struct CameraOverrides {
    OverridingType<float> overrideFOV; // degrees
    OverridingType<Vec3> overrideEulerAngles;
    /// On long screens the view keeps its width rather than its height.
    bool isLongDevicesScaleAroundWidth = false;

    BOOST_DESCRIBE_CLASS(CameraOverrides, (),
                         (overrideFOV, overrideEulerAngles, isLongDevicesScaleAroundWidth), (), ())
};

} // namespace Game
