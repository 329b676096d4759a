/*
 * Scales cameras by how much taller than NORMAL_RESOLUTION the screen is. Created must run before
 * SetScaleMultiplier, which starts from the field of view stored there.
 */
#include "dormant/world/CameraScaler.h"

#include "engine/render/Graphics.h"

#include <cmath>

COMPONENT(QorCommon::CameraScaler)

namespace QorCommon {

void CameraScaler::Created() {
    for (auto& [camera, fieldOfView] : mainCameras) {
        if (!camera) continue;
        Scale(*camera);
        fieldOfView = camera->fieldOfView;
    }
}

// A screen 1080 wide and 2400 high has ratio 1.25: linear scaling gives factor 1.25, the logarithm
// with base 2 about 1.32. Below ratio 1 only linear scaling changes the view.
void CameraScaler::Scale(Camera& camera) const {
    const Vec2 screen = GetWorld().graphics.screenSize;
    const float ratio = screen.y / screen.x / NORMAL_RESOLUTION;
    float factor = 1;
    if (scalingMode == ScalingMode::LinearScaling) factor = ratio;
    if (scalingMode == ScalingMode::LogarithmScaling && ratio >= 1)
        factor = std::log(ratio) / std::log(logBase) + 1;
    (camera.isOrthographic ? camera.orthographicSize : camera.fieldOfView) *= factor;
}

// Multiplies the stored value, so repeated calls don't pile up.
void CameraScaler::SetScaleMultiplier(float multiplier) {
    for (const auto& [camera, fieldOfView] : mainCameras)
        if (camera) camera->fieldOfView = fieldOfView * multiplier;
}

// The new value isn't stored, so a later SetScaleMultiplier replaces it.
void CameraScaler::SetScaledFov(Camera& camera, float fieldOfView) const {
    camera.fieldOfView = fieldOfView;
    Scale(camera);
}

} // namespace QorCommon
