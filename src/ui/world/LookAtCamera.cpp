/*
 * Copies the camera's rotation in the late update and then adds the tilt picked in Enabled.
 */
#include "ui/world/LookAtCamera.h"

#include "engine/render/Camera.h"

COMPONENT(View::LookAtCamera)

namespace View {

void LookAtCamera::Enabled() {
    currentAngle = isRandomAngle ? additionalRandomEulerAngles.RandomValue() : additionalEulerAngles;
}

void LookAtCamera::LateUpdate(float) {
    // The main camera is looked up only while the reference is empty; without one the rotation
    // stays as it is.
    if (!cameraTransform)
        if (const Camera* camera = Camera::Main(GetWorld())) cameraTransform = camera->GetObject();
    if (!cameraTransform) return;
    GetTransform().SetRotation(cameraTransform->transform.GetRotation());
    if (AlmostEqual(currentAngle, Vec3(0))) return;
    GetTransform().SetEulerAngles(GetTransform().GetEulerAngles() + currentAngle);
}

} // namespace View
