/*
 * Switches between tabs by taking down the home controller, moving the bar's selection and
 * building a new home controller if home was chosen. The first switch comes from the bar's first
 * frame, later ones from clicks. Coins asked for before home exists wait in flyCoins until it
 * does.
 */
#include "screens/menu/MainMenuWindowController.h"

namespace View {

MainMenuWindowController::MainMenuWindowController(const HomeWindowController::Services& services,
                                                   const HomeWindowController::NextLevel& nextLevel,
                                                   HomeWindowController::OnPlay onPlayClicked)
    : services(services), nextLevel(nextLevel), onPlayClicked(std::move(onPlayClicked)),
      mainMenuWindow(services.windowManager.Show<MainMenuWindow>()) {
    tabClicks = mainMenuWindow->OnTabClicked.Subscribe(
        [this](TabSection& section) { TryChangeTab(section.sectionType); });
    mainMenuWindow->CallAfterInitialize([this] { TryChangeTab(TapSectionType::Home); });
}

MainMenuWindowController::~MainMenuWindowController() {
    // The window may outlive this controller, and the callback captures this.
    if (mainMenuWindow) mainMenuWindow->CallAfterInitialize(nullptr);
    if (homeWindowController) homeWindowController->Dispose();
}

void MainMenuWindowController::TryChangeTab(TapSectionType type) {
    // Starting from None lets the first switch to Home through; a click on the current tab changes
    // nothing.
    if (type == currentTabType) return;
    if (homeWindowController) {
        homeWindowController->Hide();
        homeWindowController->Dispose();
        homeWindowController.reset();
    }
    mainMenuWindow->SelectTab(type);
    currentTabType = type;
    if (type == TapSectionType::Home) {
        homeWindowController.emplace(services, nextLevel, onPlayClicked);
        // Taken out before the call, so a later return to home does not play the same coins again.
        if (const auto fly = std::exchange(flyCoins, nullptr)) fly();
    }
    OnTabTypeChanged.Raise(type);
}

// Without an entry for coins it calls back at once. Otherwise the flight starts now or is kept for
// TryChangeTab.
void MainMenuWindowController::TryPlayFlyCoinsAnimation(const Game::MainMenuLoadData& data,
                                                        std::function<void()> callback) {
    const auto coins = data.CollectedCurrencyByKey.find(Core::Currency::CurrencyKey::Coins);
    if (coins == data.CollectedCurrencyByKey.end()) return callback();
    const auto fly = [this, amount = coins->second, callback = std::move(callback)] {
        homeWindowController->PlayFlyCoins(amount, callback);
    };
    if (homeWindowController)
        fly();
    else
        flyCoins = fly;
}

} // namespace View
