/*
 * Joins the window of a won level to the wallet and to whoever waits for the answer. Either next
 * button closes with 0 additional coins; an earned advertisement first pays the wallet and then
 * closes with the amount paid. Whichever comes first counts, because Close empties the callback.
 */
#include "screens/windows/WinWindowController.h"

#include "foundation/items/CurrencyData.h"
#include "foundation/sound/SoundManager.h"
#include "publisher-sdk/AdsPlaces.h"
#include "screens/windows/RewardedAnswer.h"

namespace View {

using ApiServiceConfig::AdsPlaces::AD_REWARDED_WIN_COINS;

WinWindowController::WinWindowController(WindowManager& windowManager,
                                         Core::Items::ItemsStorage& playerCurrencyStorage,
                                         const Game::LevelWin& win, OnClosed onClosed)
    : WindowController(windowManager), playerCurrencyStorage(playerCurrencyStorage),
      coinsByAds(win.coinsByAds), onClosed(std::move(onClosed)) {
    const auto goOn = [this](CustomButton&) { Close(0); };
    clicks.push_back(window->withAdsNextButton->OnClick.Subscribe(goOn));
    clicks.push_back(window->singleNextButton->OnClick.Subscribe(goOn));
    clicks.push_back(
        window->adsCoinsButton->OnClick.Subscribe([this](CustomButton&) { ShowAdvertisement(); }));
    window->Initialize(win.starsCount, win.leftTime, coinsByAds, PlaySound);
    window->SetRewardAmount(win.levelRewardAmount);
    // A negative time stands for no time limit. The branches exclude each other because
    // SetBonusLevel already hides the time, and a second call would shift the coins twice.
    if (win.isBonusLevel)
        window->SetBonusLevel();
    else if (win.leftTime < 0)
        window->HideTime();
    if (win.isAdsCoinsEnabled)
        ApiService::Instance()->TrackRewardedOffer(AD_REWARDED_WIN_COINS);
    else
        window->HideAdsCoins();
    PlaySound(window->showSoundKey);
}

void WinWindowController::ShowAdvertisement() {
    // Captures the amount and the wallet but not this controller, since the payment may come after
    // it has gone.
    const auto pay = [coins = coinsByAds, &wallet = playerCurrencyStorage] {
        wallet.AddItem(Core::Currency::CurrencyKey::Coins.key, AD_REWARDED_WIN_COINS, float(coins));
    };
    advertisement = ShowRewarded(AD_REWARDED_WIN_COINS, pay, [this] { Close(coinsByAds); });
}

void WinWindowController::Close(int additionalCoins) {
    // Emptied before anything else runs, so a second click or a late reward finds nothing to call.
    // The local copy needs nothing from this controller after Hide.
    const OnClosed close = std::exchange(onClosed, nullptr);
    if (!close) return;
    Hide();
    close(additionalCoins);
}

void WinWindowController::Dispose() {
    WindowController::Dispose();
    clicks.clear();
    // A reward earned later is still paid, but no longer calls Close here.
    advertisement.End();
}

} // namespace View
