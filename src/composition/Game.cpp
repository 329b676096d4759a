#include "composition/Game.h"

#include "composition/SampleList.h"
#include "engine/core/Log.h"
#include "engine/run/Sample.h"
#include "foundation/device/HapticsManager.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "ui/texts/UniversalTexts.h"

namespace Game {

void Game::Created() {
    HapticsManager::Vibrate = [this](float strength, float seconds) { program.Rumble(strength, seconds); };
    CustomPlayerPrefs::SetStore(&program.savedValues);
    apiService.emplace(); // speaks the language that was saved
    shared.emplace(GetWorld(), program.savedValues, *apiService);
    View::UniversalTexts::Initialize(*apiService);
    application.emplace(program, *shared);
    // The last to hear of the end, since it ends all the others who do.
    quitting = program.OnQuit.Subscribe([this] { GetObject().Destroy(); });

    GameManager& gameManager = *application->gameManager;
    gameManager.nextVariant = FindVariant(program.options.variant);
    gameManager.TryPlayCurrentLevel(LoadSceneMode::Additive, false, LevelSequenceType::General,
                                    LevelLoadout(), {});
}

void Game::Destroyed() {
    quitting.End();
    application.reset();
    shared.reset();
    HapticsManager::Vibrate = nullptr;
}

} // namespace Game

void StartGame(Engine::Program& program) {
    if (!program.options.sample) {
        program.world.Create("Game").Add<Game::Game>(program);
        return;
    }
    const std::string& name = *program.options.sample;
    if (const auto* sample = Engine::Sample::Find(name)) return sample->start(program.world);
    if (!name.empty()) Engine::Log::Error("no sample \"" + name + "\"; here are those that there are");
    ShowSampleList(program);
}
