#include "presentation/level/LevelCameraController.h"

#include "app/level/Level.h"
#include "presentation/level/CameraController.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"

namespace View::Level {

void LevelCameraController::Initialize(Game::Level& level) {
    Unit* player = level.GetPlayerUnit();
    if (!player || !player->View()) return;
    cameraController.Initialize(player->View()->Object(), overrides.isLongDevicesScaleAroundWidth,
                                overrides.overrideFOV.TryGetValue(),
                                overrides.overrideEulerAngles.TryGetValue());
    const auto upgrades = player->UnitContainer().playerUpgrades;
    auto* playerLevel = player->GetUnitComponent<UnitLevelComponent>();
    if (upgrades && playerLevel) {
        cameraController.SetCameraOffset(upgrades->CameraOffset(playerLevel->Level()), true);
        levelChanges =
            playerLevel->OnLevelChanged.Subscribe([this, upgrades](UnitLevelComponent&, int newLevel) {
                cameraController.SetCameraOffset(upgrades->CameraOffset(newLevel), false);
            });
    }
    PlayIntro();
}

void LevelCameraController::PlayIntro() {
    if (intro.startOffset) {
        const Vec3 offset = cameraController.GetCameraOffset();
        cameraController.LookAhead(intro.changeStartOffset);
        cameraController.SetCameraOffset(offset + *intro.startOffset, true);
        cameraController.SetCameraOffset(offset, false, &intro.changeStartOffset);
    }
    if (intro.startRotation) {
        const Vec3 angles = cameraController.GetCameraRotationEuler();
        cameraController.UpdateRotation(FromEuler(angles + *intro.startRotation));
        cameraController.UpdateRotation(FromEuler(angles), &intro.changeStartOffset);
    }
}

} // namespace View::Level
