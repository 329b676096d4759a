#include "app/composition/LevelScene.h"

#include "app/composition/JoystickWindow.h"
#include "app/composition/LevelView.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/shell/GlobalRemoteData.h"
#include "engine/data/Files.h"
#include "foundation/conditions/AlwaysPassedCondition.h"
#include "foundation/device/TouchManager.h"
#include "foundation/sound/SoundManager.h"
#include "presentation/level/CameraController.h"
#include "units/core/Layers.h"

namespace Game {

using General::GlobalRemoteData;
using NuviKitAppConfig::NuviKitDefaultConfig;

namespace {

/// Opens the joystick; the level goes on when it is over.
class JoystickWindowController final : public View::WindowController<View::JoystickWindow> {
    using WindowController::WindowController;
};

View::Level::CameraController& CreateCamera(World& world) {
    SceneObject& object = world.Create("Camera");
    object.transform.SetRotation(FromEuler({57, 0, 0}));
    object.Add<Camera>();
    return object.Add<View::Level::CameraController>();
}

} // namespace

void DirectSceneLoader::LoadScene(SceneType type, LoadSceneMode, bool, std::function<void()> callback,
                                  std::function<void()> onSceneLoaded) {
    OnUnloadScene.Raise(current);
    current = type;
    OnNewScene.Raise(type);
    if (onSceneLoaded) onSceneLoaded();
    if (callback) callback();
    OnNewSceneShown.Raise(type);
    if (type == SceneType::MainMenu) onMenu();
}

LevelScene::LevelScene(Program& program)
    : program(program),
      savedValues(program.options.profile.empty() ? UserDataFolder("Vorta") : program.options.profile) {}

void LevelScene::Created() {
    CustomPlayerPrefs::SetStore(&savedValues);
    ApiService::Initialize(&apiService);
    singletonWorld = &GetWorld();
    GetWorld().Create("TouchManager").Add<TouchManager>();
    GetWorld().Create("SoundManager").Add<SoundManager>();
    programEvents.push_back(
        program.OnFrameEnded.Subscribe([this](float seconds) { savedValues.Tick(seconds); }));
    programEvents.push_back(program.OnPaused.Subscribe([this](bool isPaused) {
        if (isPaused) savedValues.Flush();
    }));
    programEvents.push_back(program.OnQuit.Subscribe([this] { GetObject().Destroy(); }));

    SetUpCollisions();
    const NuviKitGameConfig& remote = NuviKitDefaultConfig::Config();
    GlobalRemoteData::IsSaveBombsEnabled = remote.is_save_bombs_enabled == 1;
    GlobalRemoteData::IsNewSawVisual = remote.is_new_saw_visual == 1;
    GeneratorConfig generatorConfig = allLevelsConfig.CreateGeneratorConfig(
        remote.levels_general_sequence, GlobalRemoteData::CoinsReward[LevelSequenceType::General]);

    generalLevelConfig = VortaConfigs::GeneralLevelConfig::Load();
    playerCurrencyStorage.emplace(currencySavings);
    windowManager.emplace(GetWorld(), WindowManagerConfig{{View::JoystickWindow::MakeTemplate()}});
    gameManager.emplace(sceneLoader, std::make_unique<AlwaysPassedCondition>(),
                        std::map{std::pair(LevelSequenceType::General, std::move(generatorConfig))});
    streakManager.emplace(*gameManager, streakSavings, nullptr);
    CreateLevelManager();

    const auto play = [this] {
        gameManager->TryPlayCurrentLevel(LevelSequenceType::General, LevelLoadout());
    };
    sceneLoader.onMenu = play;
    if (program.options.level)
        gameManager->SetLevelNumber(LevelSequenceType::General, *program.options.level);
    play();
}

/// The saw meets units, what has broken off them, and the borders of islands; pieces fall to the ground
/// through all else.
void LevelScene::SetUpCollisions() {
    using Core::Utilities::Layers;
    for (int layer = 0; layer < 32; ++layer) {
        GetWorld().physics.SetLayersCollide(Layers::Debris, layer, layer == Layers::Islands);
        const bool isMetBySaw =
            layer == Layers::UnitsCollisions || layer == Layers::IslandBorders || layer == Layers::Debris;
        GetWorld().physics.SetLayersCollide(Layers::Player, layer, isMetBySaw);
    }
}

void LevelScene::CreateLevelManager() {
    LevelUiManager::Openers windows;
    windows.game = [this](auto...) { return std::make_unique<JoystickWindowController>(*windowManager); };
    SceneObject& object = GetWorld().Create("LevelManager");
    auto& levelUiManager = object.Add<LevelUiManager>(std::move(windows));
    auto& camera = CreateCamera(GetWorld());
    levelManager = object.Add<LevelManagerBehaviour>(LevelManagerBehaviour::Services{
        *gameManager,
        allLevelsConfig,
        *streakManager,
        generalLevelConfig,
        *playerCurrencyStorage,
        playerBoosters,
        *windowManager,
        levelUiManager,
        [](bool) { return std::make_unique<LevelPerks>(); },
        [this, &camera](const LevelViewSettings& settings) {
            return std::make_unique<View::Level::LevelView>(GetWorld(), settings, camera);
        },
        {}});
    services.Bind<ILevelManager>(*levelManager);
    installed = Extensions::GameExtensions::Install(services);
    eventLog.emplace(program.events, *levelManager, *windowManager);
}

void LevelScene::Destroyed() {
    if (levelManager) levelManager->GetObject().Destroy();
    programEvents.clear();
    savedValues.Flush();
    CustomPlayerPrefs::SetStore(nullptr);
    ApiService::Initialize(nullptr);
    singletonWorld = nullptr;
}

} // namespace Game
