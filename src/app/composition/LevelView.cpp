/*
 * Builds the picture and sound of one level and takes them down again. The constructor makes the
 * root object, the islands and the controllers; Initialize hands the level to the controllers and
 * passes its stop and resume events on to them. Dispose goes the other way, from the event
 * subscriptions to the root object, and a view is not used after it.
 */
#include "app/composition/LevelView.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/level/Level.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelCameraController.h"
#include "presentation/level/LevelSounds.h"
#include "presentation/units/level/EnableDynamicRigidbodyOnUnitIfPlayerNear.h"
#include "presentation/units/level/HideModelsOnCutViewController.h"
#include "presentation/units/level/TipsOfPlantsSpawnerController.h"

namespace View::Level {

LevelView::LevelView(World& world, const Game::LevelViewSettings& settings, CameraController& camera)
    : root(world.Create(settings.level.key)), unitFactory(world, settings.levelUpdateManager),
      occlusion(unitFactory, settings.levelUpdateManager, camera.MainCamera()) {
    // Units are placed under the level's root, so they belong to the same object as its islands.
    unitFactory.ConnectToParent(*root);
    const Asset<Game::LevelVisualPresetsStorage> looks("islands/looks");
    BuildEnvironment(*root, settings.level.environment,
                     looks->GetVisualPreset(settings.level.environment.overrideMaterialsPresetKey),
                     settings.variant);

    const auto& remote = NuviKitAppConfig::NuviKitDefaultConfig::Config();
    // The order of this list is the order in which the controllers get each call; the camera comes
    // first.
    controllers.push_back(std::make_unique<LevelCameraController>(
        camera, CameraIntro(), CameraRemote::CameraOverrides::Parse(remote.camera_overrides)));
    controllers.push_back(
        std::make_unique<Units::TipsOfPlantsSpawnerController>(world.graphics, unitFactory));
    controllers.push_back(std::make_unique<Units::HideModelsOnCutViewController>(
        world.graphics, unitFactory, TweenAnimationInfo(0.25f, 0), 0.5f));
    controllers.push_back(std::make_unique<Units::EnableDynamicRigidbodyOnUnitIfPlayerNear>(unitFactory));
    controllers.push_back(std::make_unique<LevelLoopSoundsController>());
    controllers.push_back(std::make_unique<LevelMusicController>("music_level", 0.5f));
}

void LevelView::Initialize(Game::Level& level) {
    for (const auto& controller : controllers) controller->Initialize(level);
    occlusion.Cull(); // the camera has found its place
    // Subscribed only after the loop above, so that no controller is stopped or resumed before it
    // has its level.
    stopped = level.OnStopped.Subscribe([this] { ForAll(&ILevelViewController::Stop); });
    resumed = level.OnResumed.Subscribe([this] { ForAll(&ILevelViewController::Resume); });
}

void LevelView::Dispose() {
    // Ended first, so that a late stop or resume can't reach controllers that are already
    // disposed.
    stopped.End();
    resumed.End();
    occlusion.Dispose();
    ForAll(&ILevelViewController::Dispose);
    // Comes after the controllers, some of which were given this factory, and before the root that
    // the units hang on.
    unitFactory.DespawnAll();
    if (root) root->Destroy();
}

} // namespace View::Level
