/*
 * Keeps a copy of the data that a menu load brings and asks for a turn; Show, which comes later,
 * hands that copy to the menu's flight of coins.
 */
#include "screens/menu/PlayCoinAnimationOnMainMenu.h"

#include "screens/menu/MainMenuUiManager.h"

namespace View {

PlayCoinAnimationOnMainMenu::PlayCoinAnimationOnMainMenu(Game::GameManager& gameManager)
    : menuLoads(gameManager.OnMainMenuLoading.Subscribe([this](const Game::MainMenuLoadData* data) {
          if (!data) return;
          mainMenuLoadData = *data;
          OnAddToQueue.Raise(*this);
      })) {}

void PlayCoinAnimationOnMainMenu::Show(std::function<void()> callback) {
    // Without a menu nothing can fly, so the caller is released at once.
    if (!MainMenuUiManager::IsInstanceExist()) return callback();
    MainMenuUiManager::Instance()->PlayerFlyCoinsAnimation(mainMenuLoadData, std::move(callback));
}

} // namespace View
