/*
 * Connects the game window to the running level: clock, coins, goals, compass and the flights of
 * added seconds. The constructor makes the controllers for the window's parts and subscribes to
 * the level's events. A win or a failure with revive stops the clock, and a revive looks the timer
 * up anew and starts it again. Added seconds from boosters and presents take one common path,
 * which waits while the bag's animation runs.
 */
#include "screens/hud/GameWindowController.h"

#include "app/level/LevelManager.h"
#include "app/level/LevelTimerController.h"
#include "meta/boosters/BoosterAppliers.h"
#include "meta/perks/ApplyGardenersItemsController.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelViewController.h"
#include "presentation/perks/LevelGardenersBagItemsViewController.h"

namespace View {

GameWindowController::GameWindowController(const Services& services, std::function<void()> onSettingsClicked)
    : WindowController(services.windowManager), levelManager(services.levelManager),
      cameraController(services.cameraController) {
    // A current level must exist when this controller is made.
    Game::Level& level = *levelManager.CurrentLevel();
    SetTimeUpdater();
    // Tested before the move below empties the function. Without a function the button is hidden,
    // so the handler is not clicked into an empty call.
    window->settingsButton->GetObject().SetActive(bool(onSettingsClicked));
    levelEvents.push_back(window->settingsButton->OnClick.Subscribe(
        [onSettingsClicked = std::move(onSettingsClicked)](CustomButton&) { onSettingsClicked(); }));
    currencyBarController.emplace(*window->currencyBar, Core::Currency::CurrencyKey::Coins,
                                  services.playerCurrencyStorage, services.currenciesViews);
    levelEvents.push_back(services.playerCurrencyStorage.OnItemChanged.Subscribe(
        [this](const Core::Items::ItemChangedInfo& change) {
            // Kept for the win handler, which runs when the wallet already holds the new amount.
            if (change.placement == Game::LevelManager::WIN_PLACEMENT)
                coinsBeforeWin = change.amountBeforeChange;
        }));
    levelEvents.push_back(levelManager.OnWin.Subscribe(this, &GameWindowController::LevelManager_OnWin));
    levelEvents.push_back(levelManager.OnFailWithRevive.Subscribe([this](FailType) { StopTimer(); }));
    levelEvents.push_back(levelManager.OnRevive.Subscribe([this](FailType, bool) { SetTimeUpdater(); }));
    goalsViewController.emplace(*level.GetLevelController<Game::ILevelGoalsController>(), *window->goalsView,
                                cameraController, level.levelUpdateManager);
    // A level may have no compass; the optional then stays empty, and Hide and Dispose check for
    // that.
    if (auto* compass = level.GetLevelController<Game::LevelCompassController>())
        compassViewController.emplace(services.uiElementsShower, window->compassItemViewPrefab, *compass);
    FollowExtraTime();
    FollowPresents();
}

void GameWindowController::FollowExtraTime() {
    const auto* boosters = levelManager.GetLevelManager()->GetBoosters();
    for (auto* applier : boosters->GetAppliers<Core::Boosters::ExtraTimeBoosterApplier>())
        levelEvents.push_back(
            applier->OnApplied.Subscribe([this, applier](Core::Boosters::IReadOnlyBoosterApplier&) {
                // Read when the booster is applied, not when subscribing, as the saw moves in
                // between.
                const Vec3 saw = levelManager.CurrentLevel()->GetPlayerUnit()->transform.Position();
                PlayAddTimeAnimationFromWorldPosition(saw, float(applier->AddedTime()));
            }));
}

void GameWindowController::FollowPresents() {
    if (auto* bag =
            Level::GetLevelViewController<Level::LevelGardenersBagItemsViewController>(levelManager)) {
        // The bag's animation may have started before this subscription, so its present state is
        // asked for first; the event then brings the joystick back.
        SetJoystickVisible(!bag->IsAnimationStarted());
        levelEvents.push_back(bag->OnStopAnimation.Subscribe([this] { SetJoystickVisible(true); }));
    }
    if (auto* presents =
            levelManager.CurrentLevel()->GetLevelController<Game::ApplyGardenersItemsController>())
        levelEvents.push_back(presents->OnTimeAdded.Subscribe([this](Vec3 place, int seconds) {
            PlayAddTimeAnimationFromWorldPosition(place, float(seconds));
        }));
}

void GameWindowController::SetTimeUpdater() {
    Game::Level* level = levelManager.CurrentLevel();
    // Without a level or a timer the window keeps what it had.
    if (auto* timer = level ? level->GetLevelController<Game::LevelTimerController>() : nullptr)
        window->SetTimeUpdater(*timer);
}

/// All that the win has brought is in the wallet by then; other windows show it, each in its turn.
void GameWindowController::LevelManager_OnWin() {
    // Unsubscribed first, so that later changes of the wallet don't overwrite the amount set next.
    // With 100 coins before a win that brings 50, the bar shows 100; if no win change was seen, it
    // keeps its current amount.
    currencyBarController->StopSubscribing();
    currencyBarController->SetAmount(coinsBeforeWin.value_or(currencyBarController->CurrentAmount()));
    StopTimer();
}

void GameWindowController::StopTimer() {
    // This must come before the stop, which clears the timer that Update reads.
    window->Update(0); // down to the last moment
    window->StopVignetteAndTimer();
}

void GameWindowController::PlayAddTimeAnimationFromWorldPosition(Vec3 gameWorldPosition, float addedSeconds,
                                                                 std::function<void()> callback) {
    auto* bag = Level::GetLevelViewController<Level::LevelGardenersBagItemsViewController>(levelManager);
    if (bag && bag->IsAnimationStarted()) { // nobody would see it; until then the clock doesn't count it
        window->levelInfoWithTimerGroup->AddPendingTime(addedSeconds);
        return bag->CallAfterAnimation([=, this] {
            window->levelInfoWithTimerGroup->ConsumePendingTime(addedSeconds);
            PlayAddTimeAnimationFromWorldPosition(gameWorldPosition, addedSeconds, callback);
        });
    }
    // Worked out only when the flight really starts, so a delayed one uses the camera as it is
    // after the bag's animation. Depth is dropped, as the window wants pixels.
    const Vec3 screen = cameraController.WorldToScreenPoint(gameWorldPosition);
    window->PlayAddTimeAnimation({screen.x, screen.y, 0}, addedSeconds, std::move(callback));
}

/// Whoever moves it meanwhile decides.
static Token Raise(Canvas& raised, int order) {
    const int oldOrder = std::exchange(raised.sortingOrder, order);
    return Token([canvas = Ref(raised), oldOrder, order] {
        // Raised from 5 to 20, a canvas goes back to 5 only if it still has 20; if something has
        // set 30 since, it stays at 30.
        if (canvas && canvas->sortingOrder == order) canvas->sortingOrder = oldOrder;
    });
}

Token GameWindowController::RaiseCounters(int goalsViewOrder, int levelInfoOrder) {
    const auto goals = std::make_shared<Token>(Raise(*window->goalsView->canvas, goalsViewOrder));
    const auto levelInfo =
        std::make_shared<Token>(Raise(*window->levelInfoWithTimerGroup->canvas, levelInfoOrder));
    // The returned token owns both inner ones, so goals and clock stay raised together and are put
    // back together.
    return Token([goals, levelInfo] {
        goals->Lift();
        levelInfo->Lift();
    });
}

Token GameWindowController::DisableButtonsClick() {
    window->settingsButton->Lock();
    return Token([settings = window->settingsButton] {
        // The window may be gone before the token is.
        if (settings) settings->Unlock();
    });
}

void GameWindowController::Hide(bool isImmediate) {
    WindowController::Hide(isImmediate);
    goalsViewController->DespawnAll();
    if (compassViewController) compassViewController->DespawnAll();
}

void GameWindowController::Dispose() {
    WindowController::Dispose();
    // The handlers use the window and the controllers below, so they are dropped before those are
    // taken down.
    levelEvents.clear();
    if (window) window->StopVignetteAndTimer(); // the level may be gone while the window still hides
    if (compassViewController) compassViewController->Dispose();
    if (goalsViewController) goalsViewController->Dispose();
    if (currencyBarController) currencyBarController->Dispose();
}

} // namespace View
