/*
 * Collects what the menu must know about the next level, opens the menu with it, and passes the
 * player's choice on to the game manager. Number, difficulty and the pre-booster switch are read
 * once, in Initialize.
 */
#include "screens/menu/MainMenuUiManager.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/flow/Generator.h"
#include "engine/scene/ComponentType.h"

COMPONENT(View::MainMenuUiManager)

namespace View {

void MainMenuUiManager::Initialize(const HomeWindowController::Services& services) {
    using Game::LevelSequenceType;
    Game::IGameManager& gameManager = services.gameManager;
    Game::Generator& generator = *gameManager.LevelGenerators().at(LevelSequenceType::General);
    // A General generator must be registered, since at() throws without one.
    HomeWindowController::NextLevel next;
    next.levelNumber = gameManager.GetLevelNumber(LevelSequenceType::General);
    bool isRandomLevel = false;
    next.difficultyType = generator.GetLevelDataByNumber(next.levelNumber, isRandomLevel).difficulty;
    next.shouldEnablePreBoosters =
        NuviKitAppConfig::NuviKitDefaultConfig::Config().should_enable_pre_boosters_and_speedster == 1;

    mainMenuWindowController.emplace(
        services, next, [this, &gameManager](LevelSequenceType type, const auto& preBoosters) {
            // Raised first, so listeners can react before the level is requested.
            OnPlayClicked.Raise();
            gameManager.TryPlayCurrentLevel(type, {preBoosters, "main_menu_pre_booster"});
        });
}

} // namespace View
