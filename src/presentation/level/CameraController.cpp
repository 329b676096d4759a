#include "presentation/level/CameraController.h"

#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"

#include <cmath>

COMPONENT(View::Level::CameraController)

namespace View::Level {

float ScaleFieldOfView(float startFOV, Vec2 screenSize, ScalingMode mode, float logBase,
                       bool isLongDevicesScaleAroundWidth) {
    constexpr float ReferenceWidth = 1080, NormalResolution = 16.0f / 9;
    float ratio = screenSize.y / screenSize.x / NormalResolution;
    if (ratio > 1 && isLongDevicesScaleAroundWidth) ratio = ReferenceWidth / screenSize.x;
    switch (mode) {
    case ScalingMode::LinearScaling: return startFOV * ratio;
    case ScalingMode::LogarithmScaling:
        return ratio < 1 ? startFOV : startFOV * (1 + std::log(ratio) / std::log(logBase));
    default: return startFOV;
    }
}

void CameraController::Created() { startFOV = MainCamera().fieldOfView; }

void CameraController::Initialize(SceneObject& newFollowed, bool newScaleAroundWidth,
                                  std::optional<float> overrideFOV, std::optional<Vec3> overrideEulerAngles) {
    followed = newFollowed;
    isLongDevicesScaleAroundWidth = newScaleAroundWidth;
    if (overrideFOV) startFOV = *overrideFOV;
    if (overrideEulerAngles) GetTransform().SetLocalRotation(FromEuler(*overrideEulerAngles));
    UpdateFOV();
    GetTransform().SetPosition(GetWantedPosition());
}

void CameraController::UpdateFOV() {
    MainCamera().fieldOfView = ScaleFieldOfView(startFOV, GetWorld().graphics.screenSize, scalingMode,
                                                logBase, isLongDevicesScaleAroundWidth);
}

void CameraController::UpdateRotation(const Quat& rotation, const TweenAnimationInfo* timing) {
    Transform& transform = GetTransform();
    if (!timing) return transform.SetRotation(rotation);
    timing->Setup(GetWorld().tweens.To(transform.GetRotation(), rotation, timing->Duration(),
                                       [&transform](const Quat& turned) { transform.SetRotation(turned); }),
                  GetObject());
}

void CameraController::SetCameraOffset(Vec3 newOffset, bool isImmediate, const TweenAnimationInfo* timing) {
    if (changeOffsetTween) changeOffsetTween->Kill();
    if (isImmediate) {
        offset = newOffset;
        GetTransform().SetPosition(GetWantedPosition());
        return;
    }
    const TweenAnimationInfo& info = timing ? *timing : changeFollowOffsetAnimationInfo;
    changeOffsetTween = info.Setup(
        GetWorld().tweens.To(offset, newOffset, info.Duration(), [this](Vec3 moved) { offset = moved; }),
        GetObject());
}

Vec3 CameraController::GetWantedPosition() const {
    if (!followed) return GetTransform().GetPosition();
    const Vec3 aim = followed->transform.GetPosition() + Vec3(0, 0, lookAhead);
    return aim + offset - GetTransform().GetForward() * distance;
}

void CameraController::LateUpdate(float deltaTime) {
    UpdateFOV(); // the window may have changed
    const Vec3 position = GetTransform().GetPosition();
    GetTransform().SetPosition(glm::mix(position, GetWantedPosition(), 1 - std::pow(lag, deltaTime)));
}

} // namespace View::Level
