#pragma once

#include "foundation/types/MinMax.h"
#include "presentation/level/CameraController.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"

namespace View {

/// Leads the camera to a dangerous unit, and frames it for a while.
class ShowUnitTutorial final : public ITutorial {
public:
    struct Settings {
        /// How far beyond the unit the picture stays bright: x to the right, y forwards.
        MinMaxVector2 bombMaskSizeIncreaseOffsets;
        float showMaskAdditionalDelay = 0, showDescriptionAdditionalDelay = 0;
        float endDelay = 0; // in unscaled time
    };

    ShowUnitTutorial(Level::CameraController& cameraController, Vec3 target, const Settings& settings)
        : cameraController(cameraController), target(target), settings(settings) {}

    bool ShouldDisableInputOn() const override { return true; }
    void Prepare(TutorialWindow& tutorialWindow) override;
    void Reset(TutorialWindow& tutorialWindow) override;
    void Dispose() override;

    static void Explain(TutorialWindow& tutorialWindow, float additionalDelay);

private:
    Level::CameraController& cameraController;
    const Vec3 target;
    const Settings settings;
    Token look;
    Subscription frames;
    Ref<Tween> endTutorialTween;
};

} // namespace View
