/*
 * Ties the camera to the player's unit for one level. Initialize hands over the unit's scene
 * object and the overrides, sets the offset for the level the player has now, follows later level
 * changes, and then starts the intro, which input hurries along.
 */
#include "presentation/level/LevelCameraController.h"

#include "app/level/Level.h"
#include "presentation/level/CameraController.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/systems/PlayerMovementSystem.h"
#include "units/systems/SystemsContainer.h"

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
        // Immediate here, whereas a later level change glides to its offset.
        cameraController.SetCameraOffset(upgrades->CameraOffset(playerLevel->Level()), true);
        levelChanges =
            playerLevel->OnLevelChanged.Subscribe([this, upgrades](UnitLevelComponent&, int newLevel) {
                cameraController.SetCameraOffset(upgrades->CameraOffset(newLevel), false);
            });
    }
    PlayIntro();
    if (auto* movement = level.systemsContainer.GetSystem<PlayerMovementSystem>())
        inputs = movement->OnInput.Subscribe([this] { cameraController.HurryIntro(); });
}

void LevelCameraController::PlayIntro() {
    if (intro.startOffset) cameraController.PlayIntro(*intro.startOffset, intro.changeStartOffset);
    if (intro.startRotation) {
        // These angles are where the turn ends, so they are read before the first call below
        // changes them.
        const Vec3 angles = cameraController.GetCameraRotationEuler();
        // Without a timing the view jumps; the next call then brings it back. With angles of (50,
        // 0, 0) and a start rotation of (10, 0, 0), it tilts from 60 to 50 degrees.
        cameraController.UpdateRotation(FromEuler(angles + *intro.startRotation));
        cameraController.UpdateRotation(FromEuler(angles), &intro.changeStartOffset);
    }
}

} // namespace View::Level
