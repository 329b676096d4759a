/*
 * Leads the player through a queue of revive views until one is accepted or the queue runs out.
 * Exit moves to the next view, and after the last one it declines; coins and advertisements both
 * end in OnSuccessRevive. A filled onRevive means the question is still open, and the first answer
 * empties it, so later clicks and callbacks have no effect. The count of advertisement revives is
 * loaded at the start and saved when one is used.
 */
#include "screens/windows/ReviveWindowController.h"

#include "foundation/items/CurrencyData.h"
#include "foundation/sound/SoundManager.h"
#include "foundation/types/QorDateTime.h"
#include "screens/windows/RewardedAnswer.h"

namespace View {

using Core::Currency::CurrencyKey;

namespace {

/// Each day of the year begins with as many as the game gives.
Game::AdsReviveInfo GetAdsReviveInfo(Game::ILoseWindowSavings& savings, const LoseWindowType& type) {
    const int today = QorDateTime::Today().DayOfYear();
    Game::AdsReviveInfo info = savings.GetAdsReviveInfo(type.saveKey);
    if (info.dayOfTheYear == today) return info;
    // With 3 a day, a record of day 41 with none left becomes day 42 with 3 left. It is saved at
    // once, so further reads today return it unchanged.
    info = {today, type.reviveInfo.adsRevivesPerDay};
    savings.SetAdsReviveInfo(type.saveKey, info);
    return info;
}

} // namespace

// Members are initialised in the order of their declaration, not of this list: savings and type
// must be declared before adsReviveInfo, and the wallet before the two currency controllers. The
// savings must not be null, as they are read right here.
ReviveWindowController::ReviveWindowController(const Services& services, LoseWindowType type,
                                               std::unique_ptr<Game::ILoseWindowSavings> savings,
                                               ReviveViewTypes queue, std::function<void()> onDecline,
                                               Game::LevelUiManager::OnRevive onRevive)
    : WindowController(services.windowManager), onDecline(std::move(onDecline)),
      onRevive(std::move(onRevive)), loseWindowType(std::move(type)), loseWindowSavings(std::move(savings)),
      reviveViewTypesQueue(std::move(queue)), playerCurrencyStorage(services.playerCurrencyStorage),
      adsReviveInfo(GetAdsReviveInfo(*loseWindowSavings, loseWindowType)),
      currencyButtonController(
          *window->reviveCurrencyButton, playerCurrencyStorage, services.currenciesViews,
          {CurrencyKey::Coins.key, float(loseWindowType.reviveInfo.coinsPrice)},
          [this] { return TryBuyRevive(); }, REVIVE_KEY, &window->MainCanvas()),
      currencyBarController(*window->currencyBar, CurrencyKey::Coins, playerCurrencyStorage,
                            services.currenciesViews) {
    // Whether the advertisement button is there is settled once, for all views of the queue.
    window->SetupView(loseWindowType, adsReviveInfo.adsRevivesLeft > 0);
    PlaySound(window->showSound);
    // Drops the arguments of an event, so events with different signatures can all call plain
    // methods.
    const auto listen = [this](auto& event, auto action) {
        subscriptions.push_back(event.Subscribe([this, action](auto&&...) { (this->*action)(); }));
    };
    listen(window->exitButton->OnClick, &ReviveWindowController::TryShowNext);
    listen(window->reviveAdsButton->OnClick, &ReviveWindowController::ReviveByAds);
    listen(window->holdToSeeBoardButton->OnPressed, &ReviveWindowController::WaitToShowBoard);
    listen(window->holdToSeeBoardButton->OnUnPressed, &ReviveWindowController::StopShowingBoard);
    // Copies the callback, since services is only a reference to the caller's object.
    subscriptions.push_back(currencyButtonController.OnNotEnough.Subscribe(
        [offerCoins = services.onNotEnoughCoins](CurrencyButtonController&) { offerCoins(); }));
    // Shows the first view through the same path as the exit button; an empty queue therefore
    // declines straight away.
    TryShowNext();
}

void ReviveWindowController::TryShowNext() {
    if (!onRevive) return;
    if (reviveViewTypesQueue.empty()) {
        // Closes the question before hiding, and keeps the callback in a local so that calling it
        // needs nothing of the controller.
        onRevive = nullptr;
        const auto decline = std::move(onDecline);
        Hide();
        return decline();
    }
    const ReviveViewType type = std::move(reviveViewTypesQueue.front());
    reviveViewTypesQueue.pop_front();
    // Remembered for ReviveByAds, so the advertisement belongs to the view now on screen.
    reviveAdsPlace = type.reviveAdsPlace;
    // The first view appears immediately along with the window; later ones animate in while the
    // previous one hides.
    const bool isFirst = !currentReviveView;
    if (!isFirst) currentReviveView->Hide();
    currentReviveView = window->CreateReviveView(type);
    currentReviveView->Show(type, isFirst);
    if (adsReviveInfo.adsRevivesLeft > 0) ApiService::Instance()->TrackRewardedOffer(reviveAdsPlace);
}

bool ReviveWindowController::TryBuyRevive() {
    // True says there is nothing more to pay for; only too few coins give false.
    if (!onRevive) return true;
    const int price = loseWindowType.reviveInfo.coinsPrice;
    // A price of 0 revives without touching the wallet.
    if (price > 0) {
        if (!playerCurrencyStorage.HasItem(CurrencyKey::Coins.key, price)) return false;
        playerCurrencyStorage.RemoveItem(CurrencyKey::Coins.key, float(price), REVIVE_KEY);
    }
    OnSuccessRevive(false);
    return true;
}

void ReviveWindowController::ReviveByAds() {
    advertisement = ShowRewarded(reviveAdsPlace, {}, [this] {
        // The player may have bought the revive or declined before the callback came; then no
        // advertisement revive is used up.
        if (!onRevive) return;
        --adsReviveInfo.adsRevivesLeft;
        loseWindowSavings->SetAdsReviveInfo(loseWindowType.saveKey, adsReviveInfo);
        OnSuccessRevive(true);
    });
}

/// The level goes on when nothing covers it any more.
void ReviveWindowController::OnSuccessRevive(bool isByAds) {
    // Emptied before the call, so anything that comes back here while reviving finds the question
    // answered.
    const auto revive = std::exchange(onRevive, nullptr);
    // Shared, because the handler below has to keep the token after this method returns.
    const auto rest = std::make_shared<Token>(revive(isByAds));
    // The callback may have taken the window away; then there is no hiding to wait for.
    if (!window) return;
    // Subscribed before Hide, so the event can't be missed, and detached so that clearing
    // subscriptions in Dispose doesn't cancel it.
    window->OnHided.Subscribe([rest](BaseWindow&, bool) { rest->Lift(); }).Detach();
    Hide();
}

void ReviveWindowController::WaitToShowBoard() {
    // A new press starts the full wait again instead of leaving two calls pending.
    if (waitingToHoldTween) waitingToHoldTween->Kill();
    waitingToHoldTween = window->GetWorld()
                             .tweens.Call(window->holdTimeToSeeBoard, [this] { window->ShowContent(false); })
                             .Link(window->GetObject());
}

void ReviveWindowController::StopShowingBoard() {
    // Relies on the reference being empty once the tween has run. With a hold time of 0.5 seconds,
    // letting go after 0.2 cancels the wait, and after 0.8 brings the content back.
    if (waitingToHoldTween)
        waitingToHoldTween->Kill(); // nothing was hidden yet
    else if (window)
        window->ShowContent(true);
}

void ReviveWindowController::Dispose() {
    WindowController::Dispose();
    subscriptions.clear();
    advertisement.End();
    currencyButtonController.Dispose();
    currencyBarController.Dispose();
    // The pending call uses the window, so it must not fire after disposal.
    if (waitingToHoldTween) waitingToHoldTween->Kill();
}

} // namespace View
