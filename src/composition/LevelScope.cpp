#include "composition/LevelScope.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "engine/scene/RecordFile.h"
#include "presentation/level/LevelViewController.h"
#include "screens/boosters/BoostersWindowController.h"
#include "screens/hud/CurrencyGoalViewCreator.h"
#include "screens/hud/GameWindowController.h"
#include "units/core/Layers.h"

namespace Game {

using NuviKitAppConfig::NuviKitDefaultConfig;

namespace {

View::Level::CameraController& CreateCamera(World& world) {
    const TemplateAsset rig("config/level_camera");
    SceneObject& object = rig ? world.Instantiate(rig->GetRoot()) : world.Create("Camera");
    if (!rig) object.transform.SetRotation(FromEuler({50, 0, 0})); // without its settings it still looks down
    object.GetOrAdd<Camera>();
    return object.GetOrAdd<View::Level::CameraController>();
}

/// What follows things in the world lies below all windows, but above the joystick.
View::UiElementsShower& CreateUiElementsShower(World& world) {
    SceneObject& object = world.Create("WorldMarks");
    auto& canvas = object.Add<Canvas>();
    canvas.sortingOrder = -1;
    canvas.receivesTouches = false;
    return object.Add<View::UiElementsShower>();
}

/// The saw meets units, what has broken off them, and the borders of islands; pieces fall to the ground
/// through all else.
void SetUpCollisions(Physics& physics) {
    using Core::Utilities::Layers;
    for (int layer = 0; layer < 32; ++layer) {
        physics.SetLayersCollide(Layers::Debris, layer, layer == Layers::Islands);
        const bool isMetBySaw =
            layer == Layers::UnitsCollisions || layer == Layers::IslandBorders || layer == Layers::Debris;
        physics.SetLayersCollide(Layers::Player, layer, isMetBySaw);
    }
}

} // namespace

LevelScope::LevelScope(ApplicationScope& application)
    : application(application), camera(CreateCamera(application.shared.world)),
      uiElementsShower(services.Bind(CreateUiElementsShower(application.shared.world))) {
    World& world = application.shared.world;
    SetUpCollisions(world.physics);
    services.Initialize();
    frames =
        world.OnFrameOver.Subscribe([this, &world] { scoreManager->ProcessUpdate(world.clock.Delta()); });
}

VortaConfigs::ScoreConfig LevelScope::LoadScoreConfig() {
    const auto config = LoadRecord<VortaConfigs::ScoreConfig>("score config", "config/score_config");
    return config ? *config : VortaConfigs::ScoreConfig();
}

LevelUiManager::Openers LevelScope::CreateWindows() {
    LevelUiManager::Openers windows;
    windows.game = [this](auto...) {
        const View::GameWindowController::Services needed{
            *application.windowManager,   levelManager,     *application.playerCurrencyStorage,
            application.currenciesConfig, uiElementsShower, camera};
        return std::make_unique<View::GameWindowController>(needed, nullptr);
    };
    windows.boosters = [this] {
        return std::make_unique<View::BoostersWindowController>(application.GetBoostersServices(),
                                                                levelManager);
    };
    return windows;
}

LevelManagerBehaviour& LevelScope::CreateLevelManager() {
    SceneObject& object = application.shared.world.Create("LevelManager");
    auto& levelUiManager = object.Add<LevelUiManager>(CreateWindows());
    auto createView =
        [this, config = View::Level::LevelViewConfig::Load(),
         overrides = View::Level::CameraRemote::CameraOverrides::Parse(
             NuviKitDefaultConfig::Config().camera_overrides)](const LevelViewSettings& settings) {
            return std::make_unique<View::Level::LevelViewController>(application.shared.world, settings,
                                                                      config, camera, overrides);
        };
    return services.Bind<LevelManagerBehaviour, ILevelManager>(
        object.Add<LevelManagerBehaviour>(LevelManagerBehaviour::Services{
            *application.gameManager, *application.allLevelsConfig, *application.streakManager,
            application.generalLevelConfig, *application.playerCurrencyStorage,
            *application.playerBoostersManager, *application.windowManager, levelUiManager,
            [](bool) { return std::make_unique<LevelPerks>(); }, std::move(createView),
            [this](const Core::Currency::CurrencyKey& key) {
                return std::make_unique<View::CurrencyGoalViewCreator>(application.currenciesConfig, key);
            }}));
}

} // namespace Game
