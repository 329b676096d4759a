#pragma once

#include "engine/core/Event.h"
#include "presentation/level/CameraOverrides.h"
#include "presentation/level/ILevelViewController.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <optional>

namespace Core::Units {
class UnitLevelComponent;
}

namespace View::Level {

class CameraController;

/// How a level begins for the camera: from another place and turn, back to the usual ones.
struct CameraIntro {
    std::optional<Vec3> startOffset, startRotation;
    TweenAnimationInfo changeStartOffset;
};

/// Points the camera at the saw and keeps its distance to the player's level.
class LevelCameraController final : public ILevelViewController {
public:
    LevelCameraController(CameraController& cameraController, CameraIntro intro,
                          const CameraRemote::CameraOverrides& overrides)
        : cameraController(cameraController), intro(std::move(intro)), overrides(overrides) {}

    void Initialize(Game::Level& level) override;
    void Dispose() override {
        levelChanges.End();
        inputs.End();
    }

private:
    void PlayIntro();

    CameraController& cameraController;
    const CameraIntro intro;
    const CameraRemote::CameraOverrides overrides;
    Subscription levelChanges, inputs;
};

} // namespace View::Level
