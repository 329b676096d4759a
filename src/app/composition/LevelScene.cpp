/*
 * Puts the game's services together and keeps them for as long as the scene lives. Created first
 * sets the global access points, then builds the services, each after those it is given, then the
 * level manager, and at last plays the current level. Going to the main menu plays the current
 * level again, through the scene loader's onMenu. Destroyed takes back the global pointers, since
 * they lead into this scene and its program.
 */
#include "app/composition/LevelScene.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/shell/GlobalRemoteData.h"
#include "app/shell/UpdateDispatcher.h"
#include "foundation/conditions/AlwaysPassedCondition.h"
#include "foundation/device/TouchManager.h"
#include "foundation/sound/SoundManager.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelViewController.h"
#include "screens/hud/CurrencyGoalViewCreator.h"
#include "screens/hud/GameWindowController.h"
#include "ui/texts/FontManager.h"
#include "ui/texts/UniversalTexts.h"
#include "units/core/Layers.h"

namespace Game {

using General::GlobalRemoteData;
using NuviKitAppConfig::NuviKitDefaultConfig;

namespace {

View::Level::CameraController& CreateCamera(World& world) {
    const TemplateAsset rig("config/level_camera");
    SceneObject& object = rig ? world.Instantiate(rig->GetRoot()) : world.Create("Camera");
    if (!rig) object.transform.SetRotation(FromEuler({50, 0, 0})); // without its settings it still looks down
    // A template that brings its own camera or controller keeps it with its settings; only what it
    // lacks is added.
    object.GetOrAdd<Camera>();
    return object.GetOrAdd<View::Level::CameraController>();
}

/// What follows things in the world lies below all windows, but above the joystick.
View::UiElementsShower& CreateUiElementsShower(World& world) {
    SceneObject& object = world.Create("WorldMarks");
    auto& canvas = object.Add<Canvas>();
    canvas.sortingOrder = -1;
    // Otherwise the marks, which lie above the joystick, could take the finger from it.
    canvas.receivesTouches = false;
    return object.Add<View::UiElementsShower>();
}

} // namespace

void DirectSceneLoader::LoadScene(SceneType type, LoadSceneMode, bool, std::function<void()> callback,
                                  std::function<void()> onSceneLoaded) {
    // Raised while current is still the old scene. It changes before OnNewScene, so whoever asks
    // for the scene type in that event gets the new one.
    OnUnloadScene.Raise(current);
    current = type;
    OnNewScene.Raise(type);
    if (onSceneLoaded) onSceneLoaded();
    if (callback) callback();
    OnNewSceneShown.Raise(type);
    // Comes last, because onMenu may load the next scene from within this call; the menu's own
    // events are through by then. It must be set before the menu is loaded, since calling an empty
    // std::function throws.
    if (type == SceneType::MainMenu) onMenu();
}

LevelScene::LevelScene(Program& program) : program(program), pauseHandler(program), eventsTracker(program) {}

void LevelScene::Created() {
    // Comes before the services, as they read saved values through this store.
    CustomPlayerPrefs::SetStore(&program.savedValues);
    ApiService::Initialize(&apiService.emplace()); // speaks the language that was saved
    FontManager::InitializeOnLoad(GetWorld());
    View::UniversalTexts::Initialize(*apiService);
    singletonWorld = &GetWorld();
    GetWorld().Create("TouchManager").Add<TouchManager>();
    GetWorld().Create("SoundManager").Add<SoundManager>();
    HapticsManager::Vibrate = [this](float strength, float seconds) { program.Rumble(strength, seconds); };
    quitting = program.OnQuit.Subscribe([this] { GetObject().Destroy(); });

    SetUpCollisions();
    const NuviKitGameConfig& remote = NuviKitDefaultConfig::Config();
    // Only 1 switches such a flag on; 0 or any other number leaves it off.
    GlobalRemoteData::IsSaveBombsEnabled = remote.is_save_bombs_enabled == 1;
    GlobalRemoteData::IsNewSawVisual = remote.is_new_saw_visual == 1;
    // The coin rewards don't come with the result but are written straight into GlobalRemoteData.
    GeneratorConfig generatorConfig = allLevelsConfig.CreateGeneratorConfig(
        remote.levels_general_sequence, GlobalRemoteData::CoinsReward[LevelSequenceType::General]);

    generalLevelConfig = VortaConfigs::GeneralLevelConfig::Load();
    // The optional members are filled here rather than in the constructor, because they need the
    // world, the store or loaded settings. Each line may use only what the lines above have made:
    // the streak manager, for one, takes the game manager.
    playerCurrencyStorage.emplace(currencySavings);
    currenciesConfig = VortaConfigs::Currency::CurrenciesConfig::Load();
    iconsPool.emplace(GetWorld(), "icons/studio");
    windowManager.emplace(GetWorld());
    gameManager.emplace(sceneLoader, std::make_unique<AlwaysPassedCondition>(),
                        std::map{std::pair(LevelSequenceType::General, std::move(generatorConfig))});
    streakManager.emplace(*gameManager, streakSavings,
                          std::make_shared<PrefixLoggerDecorator>(nullptr, "[WinStreakManager]"));
    CreateLevelManager();

    const auto play = [this] {
        gameManager->TryPlayCurrentLevel(LevelSequenceType::General, LevelLoadout());
    };
    // Set before the first play(), and after the level manager exists.
    sceneLoader.onMenu = play;
    // A level number from the program options has to be in place before play(), which starts
    // whatever level is current.
    if (program.options.level)
        gameManager->SetLevelNumber(LevelSequenceType::General, *program.options.level);
    play();
}

/// The saw meets units, what has broken off them, and the borders of islands; pieces fall to the ground
/// through all else.
void LevelScene::SetUpCollisions() {
    using Core::Utilities::Layers;
    // Each turn settles how one layer meets Debris and how it meets Player. Pairs of two other
    // layers keep the setting they had.
    for (int layer = 0; layer < 32; ++layer) {
        GetWorld().physics.SetLayersCollide(Layers::Debris, layer, layer == Layers::Islands);
        const bool isMetBySaw =
            layer == Layers::UnitsCollisions || layer == Layers::IslandBorders || layer == Layers::Debris;
        GetWorld().physics.SetLayersCollide(Layers::Player, layer, isMetBySaw);
    }
}

void LevelScene::CreateLevelManager() {
    auto& camera = CreateCamera(GetWorld());
    auto& uiElementsShower = CreateUiElementsShower(GetWorld());
    LevelUiManager::Openers windows;
    // The opener reads levelManager when a window is opened, not here, where it is still empty:
    // the level manager is made further down and is itself given the levelUiManager that holds
    // this opener.
    windows.game = [this, &camera, &uiElementsShower](auto...) {
        const View::GameWindowController::Services services{*windowManager,         *levelManager,
                                                            *playerCurrencyStorage, currenciesConfig,
                                                            uiElementsShower,       camera};
        return std::make_unique<View::GameWindowController>(services, nullptr);
    };
    SceneObject& object = GetWorld().Create("LevelManager");
    auto& levelUiManager = object.Add<LevelUiManager>(std::move(windows));
    levelManager = object.Add<LevelManagerBehaviour>(LevelManagerBehaviour::Services{
        *gameManager, allLevelsConfig, *streakManager, generalLevelConfig, *playerCurrencyStorage,
        playerBoosters, *windowManager, levelUiManager, [](bool) { return std::make_unique<LevelPerks>(); },
        [this, &camera, config = View::Level::LevelViewConfig::Load(),
         overrides = View::Level::CameraRemote::CameraOverrides::Parse(
             NuviKitDefaultConfig::Config().camera_overrides)](const LevelViewSettings& settings) {
            // Each call makes a new view controller, but the view settings and camera overrides
            // were read once, when this function was captured, and serve all later levels.
            return std::make_unique<View::Level::LevelViewController>(GetWorld(), settings, config, camera,
                                                                      overrides);
        },
        [this](const Core::Currency::CurrencyKey& key) {
            return std::make_unique<View::CurrencyGoalViewCreator>(currenciesConfig, key);
        }});
    services.Bind<ILevelManager>(*levelManager);
    auto& updateManager = GetObject().Add<UpdateManager>();
    services.Bind<IUpdateManager>(updateManager);
    services.Bind<IApplicationPauseHandler>(pauseHandler);
    services.Bind<IApplicationEventsTracker>(eventsTracker);
    services.Bind<View::UiElementsShower>(uiElementsShower);
    // The container is filled before it is handed over, so the extensions find the services bound
    // above. The token is kept as long as the scene.
    installed = Extensions::GameExtensions::Install(services);
    hapticController.emplace(View::HapticsConfigs::Load(), updateManager, *levelManager);
    eventLog.emplace(program.events, *levelManager, *windowManager);
}

void LevelScene::Destroyed() {
    // Goes first, as it was built on the level manager that is destroyed next.
    hapticController.reset();
    // The level manager sits on an object of its own, so it doesn't go with this one. It is empty
    // if the scene ends before CreateLevelManager has run.
    if (levelManager) levelManager->GetObject().Destroy();
    // This function holds a pointer to the scene and would outlive it.
    HapticsManager::Vibrate = nullptr;
    quitting.End();
    CustomPlayerPrefs::SetStore(nullptr);
    ApiService::Initialize(nullptr);
    singletonWorld = nullptr;
}

} // namespace Game
