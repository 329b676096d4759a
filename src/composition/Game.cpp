/*
 * Leads the game from the program's start to its end and chooses what opens first: a sample, a
 * level or the loading screen. Shared services come up before any of these. The application is
 * composed on top of them, either when the loading manager calls for it or directly when a level
 * is played at once. A restart drops only the application and keeps the shared services, while the
 * end of this component takes down both.
 */
#include "composition/Game.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/flow/SequenceForecast.h"
#include "app/shell/ApplicationLoadingManager.h"
#include "composition/SampleList.h"
#include "composition/StartGame.h"
#include "engine/core/Log.h"
#include "engine/run/Sample.h"
#include "foundation/device/HapticsManager.h"
#include "foundation/extensions/DateTimeExtensions.h"
#include "foundation/types/QorDateTime.h"
#include "publisher-sdk/NuviKitController.h"

namespace Game {

void Game::Created() {
    if (program.options.isOffscreen)
        QorDateTime::Clock = [this, start = *ReadLocalTime(program.options.date)] {
            // Time follows the program's clock from a given date, not the device: with a start at
            // 09:00:00 and 90 seconds on the clock, it is 09:01:30.
            return start + TimeSpan::FromSeconds(program.clock.UnscaledTime());
        };
    HapticsManager::Vibrate = [this](float strength, float seconds) { program.Rumble(strength, seconds); };
    publisher.init();
    initializer.emplace(
        GetWorld(), program.savedValues,
        StaticInitializer::Composition{[this] { return std::make_unique<NuviKitController>(publisher.kit); },
                                       [this] { End(); }, [this] { OpenLoadingScreen(); }});
    initializer->InitializeServices();
    quitting = program.OnQuit.Subscribe([this] { GetObject().Destroy(); });
    // A sample goes before a level if both are given. The option counts even with an empty name,
    // which leads to the list of samples.
    if (program.options.sample)
        StartSample(*program.options.sample);
    else if (program.options.level)
        PlayLevel(*program.options.level);
    else
        OpenLoadingScreen();
}

GameManager& Game::Compose() {
    application.emplace(program, initializer->GetServices());
    application->gameManager->nextVariant = FindVariant(program.options.variant);
    // Who only looked at a level goes on from his own place the next time, who won it from there.
    application->gameManager->OnLevelNumberChanged
        .Subscribe([this](LevelSequenceType, int) { program.savedValues.Release(); })
        .Detach();
    application->sceneLoader->OnNewScene
        .Subscribe([this](SceneType type) {
            publisher.kit.SetScene(type == SceneType::Level ? "Level" : "MainMenu");
        })
        .Detach();
    // The last to hear of the end, since it ends all the others who do.
    quitting = program.OnQuit.Subscribe([this] { GetObject().Destroy(); });
    return *application->gameManager;
}

void Game::OpenLoadingScreen() {
    loadingScene = GetWorld().OpenScene();
    SceneObject& screen = GetWorld().Instantiate(TemplateAsset("windows/loading")->GetRoot());
    const auto close = [this] {
        // Closing waits for the end of the frame, so the loading scene is not removed in the
        // middle of the call that asks for it.
        loaded = GetWorld().OnFrameOver.Subscribe([this] {
            // Moving the subscription into a local makes this happen once: it ends when the
            // function returns, after the scene is closed.
            const Subscription done = std::move(loaded);
            GetWorld().CloseScene(loadingScene);
        });
    };
    screen.Add<ApplicationLoadingManager>(
        *screen.Get<View::LoadingScreen>(), [this]() -> GameManager& { return Compose(); }, close);
}

void Game::PlayLevel(int number) {
    std::vector<RewardCoinsByDifficulty> coins;
    const std::string& sequence = NuviKitAppConfig::NuviKitDefaultConfig::Config().levels_general_sequence;
    // Progress is moved before Compose, so that the game manager is built with the wanted level
    // already current. The application's own levels config does not exist yet, hence the temporary
    // one. Without a given seed, 1 is used, which keeps runs alike.
    SkipToLevel(number, VortaConfigs::AllLevelsConfig().CreateGeneratorConfig(sequence, coins),
                program.options.seed.value_or(1));
    Compose().PlayCurrentLevel(LoadSceneMode::Additive, false, LevelSequenceType::General, LevelLoadout(),
                               {});
}

void Game::StartSample(const std::string& name) {
    if (const auto* sample = Sample::Find(name)) return sample->start(GetWorld());
    if (!name.empty()) Log::Error("no sample \"" + name + "\"; here are those that there are");
    ShowSampleList(program);
}

void Game::End() {
    // A close that still waits for the end of the frame is cancelled first, as the scene is closed
    // directly below.
    loaded.End();
    quitting.End();
    application.reset();
    GetWorld().CloseScene(loadingScene);
}

void Game::Destroyed() {
    loaded.End();
    quitting.End();
    // The application refers to the shared services that the initializer owns, so it has to go
    // first.
    application.reset();
    initializer.reset();
    // The function set in Created captures this component and must not be left behind; the same
    // goes for the clock.
    HapticsManager::Vibrate = nullptr;
    QorDateTime::Clock = DateTime::Now;
}

} // namespace Game

void StartGame(Engine::Program& program) { program.world.Create("Game").Add<Game::Game>(program); }
