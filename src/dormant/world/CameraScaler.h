#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/ComponentType.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Widens the view of its cameras on screens that are taller than 16:9, so that the same things stay in view.
class CameraScaler final : public Component {
public:
    static constexpr float NORMAL_RESOLUTION = 1.7777778f; // height by width
    enum class ScalingMode { LinearScaling = 0, LogarithmScaling = 1, None = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(ScalingMode, LinearScaling, LogarithmScaling, None)
    struct CameraScale {
        Ref<Camera> camera;
        float fieldOfView = 0; // as it was scaled; multipliers start from it
        BOOST_DESCRIBE_CLASS(CameraScale, (), (camera), (), ())
    };

    std::vector<CameraScale> mainCameras;
    ScalingMode scalingMode = ScalingMode::LogarithmScaling;
    float logBase = 2;

    void SetScaleMultiplier(float multiplier);
    void SetScaledFov(Camera& camera, float fieldOfView) const;
    void Created() override;

private:
    void Scale(Camera& camera) const;
    BOOST_DESCRIBE_CLASS(CameraScaler, (), (mainCameras, scalingMode, logBase), (), ())
};

} // namespace QorCommon
