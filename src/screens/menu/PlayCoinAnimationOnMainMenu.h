#pragma once

#include "app/flow/GameManager.h"
#include "screens/menu/IMainMenuAnimationController.h"

namespace View {

/// What a won level has earned flies into the counter of the menu.
class PlayCoinAnimationOnMainMenu final : public IMainMenuAnimationController {
public:
    explicit PlayCoinAnimationOnMainMenu(Game::GameManager& gameManager);

    bool IsAnimation() const override { return true; }
    void Show(std::function<void()> callback) override;

private:
    Game::MainMenuLoadData mainMenuLoadData;
    Subscription menuLoads;
};

} // namespace View
