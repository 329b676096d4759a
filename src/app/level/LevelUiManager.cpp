/*
 * Leads the player from window to window by chained callbacks: an opener receives the function
 * that carries the flow on, and where a follow-up window is missing that function is called
 * directly. Win, loss and rating windows can first wait in CallAfterDelay with input disabled. Add
 * puts open controllers in one list and listens for their hiding; Remove then moves them to a
 * second list, which Update clears. HideAllWindows ends those subscriptions first, so closing a
 * window there doesn't open the next.
 */
#include "app/level/LevelUiManager.h"

#include "engine/scene/RecordFile.h"
#include "foundation/device/TouchManager.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <algorithm>

namespace Game {

LevelUiConfig LevelUiConfig::Load() {
    const auto config = LoadRecord<LevelUiConfig>("level windows", "config/level_ui");
    return config ? *config : LevelUiConfig();
}

void LevelUiManager::CreateMainWindows(bool isBonusLevel, Callback onRestart, Callback onHome) {
    const Callback restart = [this, onRestart] {
        onRestart();
        OnRestartClicked.Raise();
    };
    auto* game =
        openers.game ? Add(openers.game(restart, [this, onHome] { ShowSettings(onHome); })) : nullptr;
    auto* boosters = openers.boosters && !isBonusLevel ? Add(openers.boosters()) : nullptr;
    // Raised only when both windows are in the list, so a listener can already find the boosters
    // window through GetWindowController.
    if (game) OnGameShowed.Raise(*game);
    if (boosters) OnBoostersShowed.Raise(*boosters);
}

void LevelUiManager::ShowSettings(Callback onHome) {
    const Callback leave = [this, onHome] {
        onHome();
        OnGoHome.Raise();
    };
    if (!openers.settings) return;
    Add(openers.settings([this, leave] {
        if (!openers.leave) return leave();
        Add(openers.leave(leave));
    }));
}

bool LevelUiManager::ShouldShowRateUs() const {
    return openers.rateUs && !CustomPlayerPrefs::HasKey(IS_RATE_US_SHOWED);
}

void LevelUiManager::ShowRateUs(Callback callback) {
    if (!ShouldShowRateUs()) return callback();
    CallAfterDelay(config.delayToShowWin, [this, callback] {
        // Set before the win window is asked for, which then opens without a second wait and
        // doesn't hide the main windows again.
        isWinSeen = true;
        ForMainWindows(&IMainWindowController::HideOnEnd);
        Add(openers.rateUs(), callback);
        // Written as soon as the window is shown, so a player who closes it without rating isn't
        // asked again.
        CustomPlayerPrefs::GetStore().SetInt(IS_RATE_US_SHOWED, 1);
    });
}

void LevelUiManager::ShowWinWindow(const LevelWin& win, std::function<void(int)> callback) {
    const auto show = [this, win, callback] {
        const auto onClosed = [this, callback](int additionalCoins) {
            OnWinClosed.Raise();
            callback(additionalCoins);
        };
        // Even with no window to show, the closed event is raised and the flow goes on, with 0
        // additional coins.
        if (!openers.win) return onClosed(0);
        Add(openers.win(win, onClosed));
        if (!isWinSeen) ForMainWindows(&IMainWindowController::HideOnEnd);
    };
    if (isWinSeen) return show();
    CallAfterDelay(config.delayToShowWin, show);
}

void LevelUiManager::ShowReviveWindow(const LevelLoss& loss, Callback onReviveDeclined, OnTryAgain onTryAgain,
                                      OnRevive onRevive) {
    const auto additional = config.additionalShowLoseDelay.find(loss.failType);
    // With a base of 2 and an entry of 1.5 for this fail type the wait is 3.5 seconds; without an
    // entry it stays 2.
    const float seconds = config.delayToShowLose +
                          (additional == config.additionalShowLoseDelay.end() ? 0 : additional->second);
    CallAfterDelay(seconds, [=, this] {
        const Callback decline = [=, this] {
            onReviveDeclined();
            OnReviveDeclined.Raise();
            ShowAfterDecline(loss, onTryAgain);
        };
        ForMainWindows(&IMainWindowController::HideOnEnd);
        const OnRevive revive = [=, this](bool isByAds) {
            // The token is taken before the main windows return, so the level still rests while
            // they appear; whoever called revive then decides how long to hold it.
            Token rest = onRevive(isByAds);
            ForMainWindows(&IMainWindowController::ShowAfterEnd);
            return rest;
        };
        // A missing opener and a null controller both count as a decline, so the player isn't left
        // without a window.
        if (!openers.revive || !Add(openers.revive(loss, decline, revive))) decline();
    });
}

void LevelUiManager::ShowAfterDecline(const LevelLoss& loss, OnTryAgain onTryAgain) {
    const Callback showLevelFailed = [=, this] {
        if (!openers.levelFailed) return onTryAgain(true, {});
        Add(openers.levelFailed(loss, onTryAgain));
    };
    // When a race was lost, the failed window waits until the race window is hidden; otherwise it
    // comes at once.
    if (!openers.raceLoss || !Add(openers.raceLoss(), showLevelFailed)) showLevelFailed();
}

void LevelUiManager::CallAfterDelay(float seconds, Callback callback) {
    HideTutorialWindow();
    TouchManager::DisableInputStatic(this);
    delay = &GetWorld().tweens.Call(seconds, [this, callback] {
        // Input comes back before the callback runs, so the window that it opens can be touched.
        EndDelay();
        callback();
    });
    delay->SetUnscaled().Link(GetObject());
}

// Also used to cut a wait short: killing the tween drops its callback, and input has to be enabled
// here because the callback that would have done it no longer runs.
void LevelUiManager::EndDelay() {
    if (delay) delay->Kill();
    TouchManager::EnableInputStatic(this);
}

void LevelUiManager::ShowTutorialWindow(Controller controller) {
    tutorialWindow = Add(std::move(controller));
}

void LevelUiManager::HideTutorialWindow() {
    if (tutorialWindow) tutorialWindow->Hide();
}

View::IWindowController* LevelUiManager::Add(Controller controller, Callback onHidden) {
    if (!controller) return nullptr;
    // Taken before the controller is moved into the list; the object itself stays where it is, so
    // the returned pointer holds.
    View::IWindowController& added = *controller;
    Subscription hidden = controller->OnHidden.Subscribe([this, onHidden](View::IWindowController& window) {
        Remove(std::ranges::find(activeWindowControllers, &window,
                                 [](const Active& active) { return active.controller.get(); }));
        if (onHidden) onHidden();
    });
    activeWindowControllers.push_back({std::move(controller), std::move(hidden)});
    return &added;
}

// Reached from the controller's own hidden event, so the object must outlive this call: ownership
// moves to hiddenControllers before the entry is erased, and the reference stays good for Dispose.
void LevelUiManager::Remove(std::vector<Active>::iterator window) {
    View::IWindowController& controller = *window->controller;
    hiddenControllers.push_back(std::move(window->controller));
    activeWindowControllers.erase(window);
    if (tutorialWindow == &controller) tutorialWindow = nullptr;
    controller.Dispose();
}

void LevelUiManager::ForMainWindows(void (IMainWindowController::*action)()) const {
    for (const Active& active : activeWindowControllers)
        if (auto* window = dynamic_cast<IMainWindowController*>(active.controller.get())) (window->*action)();
}

void LevelUiManager::HideAllWindows() {
    EndDelay();
    // The next level's win window has to wait again.
    isWinSeen = false;
    while (!activeWindowControllers.empty()) {
        Active& last = activeWindowControllers.back();
        last.hidden.End(); // nobody is to go on from here
        last.controller->Hide(true);
        // Done by hand, since the subscription that would have removed the window has just ended.
        Remove(std::prev(activeWindowControllers.end()));
    }
}

void LevelUiManager::Destroyed() {
    EndDelay();
    for (const Active& active : activeWindowControllers) active.controller->Dispose();
}

} // namespace Game
