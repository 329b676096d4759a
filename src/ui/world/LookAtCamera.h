#pragma once

#include "engine/scene/ComponentType.h"
#include "foundation/types/MinMax.h"

namespace View {

/// Keeps its object turned to the camera, perhaps a little tilted.
class LookAtCamera final : public Component {
public:
    bool isRandomAngle = false; // a new one each time it is enabled
    Vec3 additionalEulerAngles{0};
    MinMaxVector3 additionalRandomEulerAngles;
    Ref<SceneObject> cameraTransform; // left out: the main camera

    void Enabled() override;
    void LateUpdate(float deltaTime) override;

private:
    Vec3 currentAngle{0};
    BOOST_DESCRIBE_CLASS(LookAtCamera, (),
                         (isRandomAngle, additionalEulerAngles, additionalRandomEulerAngles, cameraTransform),
                         (), ())
};

} // namespace View
