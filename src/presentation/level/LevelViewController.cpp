/*
 * Builds the visible side of a level and drives it until it is disposed. The constructor creates
 * the scene root, builds the islands below it and then fills a list of controllers, some of them
 * only if the config carries what they need. Initialize hands the level to these controllers in
 * the order of adding and subscribes to its stop and resume events, which are passed on to the
 * same list. The bounds measured from the walkable meshes go both to the camera and to the
 * controller of the level's end.
 */
#include "presentation/level/LevelViewController.h"

#include "app/level/Level.h"
#include "engine/render/MeshRenderer.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/announcers/AnnouncerControllers.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelCameraController.h"
#include "presentation/level/LevelLook.h"
#include "presentation/level/LevelSounds.h"
#include "presentation/level/MovingScenery.h"
#include "presentation/perks/LevelGardenersBagItemsViewController.h"
#include "presentation/units/level/EnableDynamicRigidbodyOnUnitIfPlayerNear.h"
#include "presentation/units/level/HideModelsOnCutViewController.h"
#include "presentation/units/level/TipsOfPlantsSpawnerController.h"
#include "units/core/Layers.h"

namespace View::Level {

namespace {

/// All points of what can be walked on.
std::vector<Vec3> GetLand(const SceneObject& environment) {
    std::vector<Vec3> points;
    for (const auto* renderer : environment.GetAllBelow<MeshRenderer>()) {
        // Renderers on other layers add no points, so nothing but the islands can widen the
        // bounds.
        if (renderer->GetObject().layer != Core::Utilities::Layers::Islands || !renderer->mesh) continue;
        // Mesh positions are local to their object. Each goes through the object's matrix, since
        // points of different objects can't be compared before that.
        for (const Vec3 point : renderer->mesh->GetData().positions)
            points.push_back(TransformPoint(renderer->GetTransform().GetMatrix(), point));
    }
    return points;
}

} // namespace

LevelViewController::LevelViewController(World& world, const Game::LevelViewSettings& settings,
                                         const LevelViewConfig& config, CameraController& camera,
                                         const CameraRemote::CameraOverrides& cameraOverrides)
    : root(world.Create(settings.level.key)), unitFactory(world, settings.levelUpdateManager),
      occlusion(unitFactory, settings.levelUpdateManager, camera.MainCamera()) {
    unitFactory.ConnectToParent(*root);
    // Has to come before the controllers: it fills land, which the end controller below takes, and
    // gives the look from which the glow, the blade and the ground colour are read.
    const Game::LevelVisualPreset& look = BuildIslands(settings, config, camera);

    Add<LevelWindController>(world.graphics.atmosphere, config.windConfig);
    Add<LevelCameraController>(camera,
                               CameraIntro{config.startCameraOffset.TryGetValue(),
                                           config.startCameraRotation.TryGetValue(),
                                           config.changeCameraStartOffset},
                               cameraOverrides);
    Add<Units::TipsOfPlantsSpawnerController>(world.graphics, unitFactory);
    Add<Units::HideModelsOnCutViewController>(world.graphics, unitFactory, config.hideOnCutAnimationInfo,
                                              config.hideOnCutDistance);
    Add<Units::EnableDynamicRigidbodyOnUnitIfPlayerNear>(unitFactory);
    Add<MovingSceneryController>(*root);
    Add<LevelLoopSoundsController>();
    Add<PlayerOverrideVisualLevelViewController>(look.playerGlowSprite, look.bladeMaterial);
    // Must be added before AddAnnouncers runs, because that looks for this controller in the list.
    if (config.gardenersBagViewConfig)
        Add<LevelGardenersBagItemsViewController>(*config.gardenersBagViewConfig, settings.perks, camera,
                                                  unitFactory);
    AddAnnouncers(config, settings.isNewSawVisual);
    // An empty key means no music controller at all. The ambience below is added in either case
    // and takes the same fade.
    if (!config.musicSoundKey.IsKeyEmpty())
        Add<LevelMusicController>(config.musicSoundKey, config.musicSoundFade);
    Add<LevelAmbienceController>(config.sounds, config.musicSoundFade);
    Add<LevelBoostersViewController>(config.xpBoostBoosterPlayerLoopEffectPrefab);
    // The surface material is optional; without one the island gets a default colour.
    const Material* ground = look.surfaceMaterial.Get();
    Add<LevelEndViewController>(
        config.levelEnd, *root, camera,
        LevelEndViewController::Island{land, Game::GrassGround(settings.level.environment), settings.variant,
                                       ground ? ground->color : Color()});
}

void LevelViewController::AddAnnouncers(const LevelViewConfig& config, bool isNewSawVisual) {
    using Place = BaseAnnouncerController::Place;
    // Null when the config has no bag; the announcers are handed the pointer either way. It stays
    // valid while the list grows, because the vector moves only its unique_ptrs and not the
    // controllers they own.
    auto* gardenersBag = GetLevelViewController<LevelGardenersBagItemsViewController>();
    if (config.experienceAnnouncerPrefab)
        Add<PlayerExperienceAnnouncerController>(
            PlayerExperienceAnnouncerController::Looks{
                config.experienceAnnouncerPrefab, config.experienceAnnouncerWithXpBoostBoosterPrefab,
                config.experienceAnnouncerForInstanceXpBoosterPrefab, config.bonusXpAnnouncerPrefab},
            Place{config.experienceAnnouncerScreenOffset, config.worldExperienceOffsetFromPlayer, true},
            config.maxNonUniqueAnnouncersDelayBetween, gardenersBag);
    if (config.damageAnnouncerPrefab)
        Add<PlayerDamageAnnouncerController>(config.damageAnnouncerPrefab,
                                             Place{config.damageAnnouncerBaseOffset, Vec3(0), true});
    if (config.levelChangedAnnouncerPrefab)
        Add<LevelChangedAnnouncerController>(config.levelChangedAnnouncerPrefab,
                                             Place{config.levelChangedAnnouncerBaseOffset}, gardenersBag);
    // The announcer's prefab decides whether there are power-up effects at all; the flag only
    // picks the effect handler that goes with it.
    if (config.powerUpAnnouncerPrefab)
        Add<PowerUpEffectsController>(
            isNewSawVisual ? config.newPowerUpEffectHandlerPrefab : config.powerUpEffectHandlerPrefab,
            config.powerUpAnnouncerPrefab, Place{config.powerUpAnnouncerBaseOffset});
    if (config.notEnoughPlayerLevelAnnouncerControllerConfig.announcerPrefab)
        Add<NotEnoughPlayerLevelAnnouncerController>(config.notEnoughPlayerLevelAnnouncerControllerConfig);
}

const Game::LevelVisualPreset& LevelViewController::BuildIslands(const Game::LevelViewSettings& settings,
                                                                 const LevelViewConfig& config,
                                                                 CameraController& camera) {
    // Static because the returned reference may point to it: the constructor still reads the look
    // after this method has ended, when a local would be gone.
    static const Game::LevelVisualPreset plain;
    const Game::LevelEnvironment& environment = settings.level.environment;
    const auto* looks = config.islandMaterialsPresetsStorage.Get();
    const auto& look = looks ? looks->GetVisualPreset(environment.overrideMaterialsPresetKey) : plain;
    std::vector<Vec3> points = GetLand(Game::BuildEnvironment(*root, environment, look, settings.variant));
    // The box starts at the first point with no size, so it encloses land only. Points at x 4 and
    // 10 give a centre of 7 and an extent of 3. Without points, land keeps its default.
    if (!points.empty()) land = {points.front(), Vec3(0)};
    for (const Vec3 point : points) land.Include(point);
    // The points are given away here, so nothing below may read them, and land must be complete by
    // now.
    camera.SetLand(land, std::move(points));
    return look;
}

void LevelViewController::Initialize(Game::Level& level) {
    for (const auto& controller : levelViewControllers) controller->Initialize(level);
    occlusion.Cull(); // the camera has found its place
    // Subscribed after the loop above, so that these events can't bring Stop or Resume to a
    // controller that hasn't got its level yet.
    stopped = level.OnStopped.Subscribe([this] { ForAll(&ILevelViewController::Stop); });
    resumed = level.OnResumed.Subscribe([this] { ForAll(&ILevelViewController::Resume); });
}

void LevelViewController::Dispose() {
    // The subscriptions end first, so that no stop or resume reaches controllers that are being
    // disposed. The units and the root go last, since the occlusion and the controllers were built
    // on them.
    stopped.End();
    resumed.End();
    occlusion.Dispose();
    ForAll(&ILevelViewController::Dispose);
    unitFactory.DespawnAll();
    if (root) root->Destroy();
}

} // namespace View::Level
