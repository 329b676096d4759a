/*
 * Drives the home tab from a press on play to the start of a level, and owns the bars and windows
 * that belong to it. The next level is fixed at construction, so both the button's look and the
 * choice made in TryPlay rest on the same data. Windows opened from here share openedWindow, while
 * each subscription captures this and is ended in Dispose.
 */
#include "screens/menu/HomeWindowController.h"

#include "screens/windows/FeatureWindows.h"
#include "screens/windows/SettingsWindow.h"

namespace View {

using Game::LevelSequenceType;

// The base comes first in the initializer list because it provides window, which the bars and the
// click subscriptions dereference right after.
HomeWindowController::HomeWindowController(const Services& services, const NextLevel& nextLevel,
                                           OnPlay onPlayClicked)
    : WindowController(services.windowManager), services(services), nextLevel(nextLevel),
      onPlayClicked(std::move(onPlayClicked)),
      currencyBarController(*window->currencyBar, Core::Currency::CurrencyKey::Coins,
                            services.playerCurrencyStorage, services.currenciesViews),
      livesBarController(*window->livesBar, "home", services.livesViewConfig, services),
      playClicks(window->playGeneralButton->OnClick.Subscribe(
          [this](CustomButton&) { OnPlayButtonClicked(LevelSequenceType::General); })),
      settingsClicks(window->settingsButton->OnClick.Subscribe([this](CustomButton&) {
          openedWindow.Open(
              std::make_unique<SettingsWindowController>(windowManager, this->services.qualityManager));
      })) {
    window->SetupButtons(nextLevel.levelNumber, nextLevel.difficultyType);
    window->raceButton->Initialize(services.race);
}

// A refused press offers lives unless a window is already open, so repeated taps do not stack
// offers. The refill window gets a callback that runs TryPlay again with the same type.
void HomeWindowController::OnPlayButtonClicked(LevelSequenceType type) {
    if (TryPlay(type) || openedWindow.IsOpen()) return;
    openedWindow.Open(std::make_unique<LivesRefillWindowController>(services, "home_play_button", false,
                                                                    [this, type] { TryPlay(type); }));
}

// True means that the press was dealt with, not that a level has started: for a bonus level or
// with pre-boosters enabled, onPlayClicked waits for the window opened here. Bonus is tested
// first, so such a level gets no pre-booster choice.
bool HomeWindowController::TryPlay(LevelSequenceType type) {
    if (!services.gameManager.CanPlayLevelCondition().IsPassed()) return false;
    if (nextLevel.difficultyType == Game::DifficultyType::Bonus)
        openedWindow.Open(std::make_unique<BonusLevelInfoWindowController>(
            windowManager, [this, type] { onPlayClicked(type, {}); }));
    else if (nextLevel.shouldEnablePreBoosters)
        openedWindow.Open(std::make_unique<PlayLevelWindowController>(
            services.boosters, services.perks, services.race, nextLevel.levelNumber, nextLevel.difficultyType,
            [this, type](const auto& preBoosters) { onPlayClicked(type, preBoosters); }));
    else
        onPlayClicked(type, {});
    return true;
}

// The counter is set back first, so that the flight can fill it again: at 120 with an amount of 50
// it drops to 70. Zero or less leaves it untouched and calls back at once.
void HomeWindowController::PlayFlyCoins(int amount, std::function<void()> callback) {
    if (amount <= 0) return callback();
    currencyBarController.SetAmount(currencyBarController.CurrentAmount() - float(amount));
    currencyFlying.emplace(window->flyAnimationConfig, window->flyingImage, *window->flyingImagesParent,
                           currencyBarController, window->startItemsFlySoundKey, window->itemFlewSoundKey,
                           window->addCoinsEffectHandler);
    // The counter is on its way to its place until then.
    window->AddShowedCallback([this, amount, callback = std::move(callback)] {
        currencyFlying->Start(amount, true, window->flyingImagesStartPosition->transform.GetPosition(),
                              callback);
        window->GetWorld()
            .Instantiate(window->addCoinsAnnouncer->GetRoot(), window->addCoinsAnnouncerParent.Get())
            .Get<Level::AmountAnnouncer>()
            ->Show(amount, [](Level::AmountAnnouncer& announcer) { announcer.GetObject().Destroy(); });
    });
}

// The window may be gone already, and then the race button has nothing to hide.
void HomeWindowController::Hide(bool isImmediate) {
    if (window) window->raceButton->HideWindows(isImmediate);
    WindowController::Hide(isImmediate);
    openedWindow.Close(isImmediate);
    livesBarController.Hide(isImmediate);
}

void HomeWindowController::Dispose() {
    WindowController::Dispose();
    playClicks.End();
    settingsClicks.End();
    livesBarController.Dispose();
    // The flight was built on currencyBarController, so it goes before the bar is disposed.
    currencyFlying.reset();
    currencyBarController.Dispose();
}

} // namespace View
