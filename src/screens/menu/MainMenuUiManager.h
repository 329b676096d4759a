#pragma once

#include "foundation/singletons/Singleton.h"
#include "screens/menu/MainMenuWindowController.h"

namespace View {

/// The way from the main menu's scene to its windows, and from there to the level that the player asks for.
class MainMenuUiManager final : public Singleton<MainMenuUiManager> {
public:
    /// The player goes to a level.
    Event<> OnPlayClicked;

    /// Opens the menu; all services must outlive it.
    void Initialize(const HomeWindowController::Services& services);
    /// The callback runs once, when all have landed; at once where nothing flies.
    void PlayerFlyCoinsAnimation(const Game::MainMenuLoadData& data, std::function<void()> callback) {
        mainMenuWindowController->TryPlayFlyCoinsAnimation(data, std::move(callback));
    }

    void Destroyed() override { mainMenuWindowController.reset(); }

private:
    std::optional<MainMenuWindowController> mainMenuWindowController;
    BOOST_DESCRIBE_CLASS(MainMenuUiManager, (), (), (), ())
};

} // namespace View
