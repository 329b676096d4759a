#pragma once

#include "app/flow/MainMenuLoadData.h"
#include "screens/menu/HomeWindowController.h"
#include "screens/menu/MainMenuWindow.h"

namespace View {

/// Opens the main menu, and in it the window of the tab that the player chose.
class MainMenuWindowController final {
public:
    Event<TapSectionType> OnTabTypeChanged;

    MainMenuWindowController(const HomeWindowController::Services& services,
                             const HomeWindowController::NextLevel& nextLevel,
                             HomeWindowController::OnPlay onPlayClicked);
    ~MainMenuWindowController();

    void TryChangeTab(TapSectionType type);
    TapSectionType CurrentTabType() const { return currentTabType; }
    void TryPlayFlyCoinsAnimation(const Game::MainMenuLoadData& data, std::function<void()> callback);

private:
    const HomeWindowController::Services services;
    const HomeWindowController::NextLevel nextLevel;
    const HomeWindowController::OnPlay onPlayClicked;
    const Ref<MainMenuWindow> mainMenuWindow;
    std::optional<HomeWindowController> homeWindowController;
    std::function<void()> flyCoins; // asked for before the home tab was there
    TapSectionType currentTabType = TapSectionType::None;
    Subscription tabClicks;
};

} // namespace View
