/*
 * Runs the window that refills lives for coins or for a rewarded advertisement. Added or removed
 * lives lead to `UpdateInfo`, which refreshes the window and hides it once they are full. The
 * number of advertisements is kept in the player prefs and renewed when the day changes. When the
 * window has hidden, `Dispose` ends the subscriptions and both child controllers.
 */
#include "screens/lives/LivesRefillWindowController.h"

#include "app/shell/GlobalRemoteData.h"
#include "foundation/service/ApiService.h"
#include "foundation/types/QorDateTime.h"
#include "publisher-sdk/AdsPlaces.h"

namespace View {

using ApiServiceConfig::AdsPlaces::AD_REWARDED_REFILL_LIFE;
using Core::Lives::LifeChangeType;
using Game::General::GlobalRemoteData;

namespace {

/// Each day of the year begins with as many as the game gives.
int CountAdsRefillsLeft() {
    using namespace LivesRefillWindowSavings;
    const int today = QorDateTime::Today().DayOfYear();
    // The stored day is -1 at first, which no date has, so the first call sets the count. Later
    // calls on the same day leave it alone: of 3 refills with one used, 2 are returned.
    if (LastDayOfTheYear() != today) {
        SetAdsRefillsLeft(GlobalRemoteData::LivesAdsRefillsPerDay);
        SetLastDayOfTheYear(today);
    }
    return AdsRefillsLeft();
}

} // namespace

// Members are built in the order of their declaration, so `placement` and `price` have to stay
// above the button controller that takes them. The parent "menu_lives_bar" gives the placement
// "menu_lives_bar_refill_all_lives"; an empty parent gives "refill_all_lives" without a leading
// underscore.
LivesRefillWindowController::LivesRefillWindowController(const Services& services,
                                                         const std::string& parentPlacement,
                                                         bool isFromLivesBar, std::function<void()> onClose)
    : WindowController(services.windowManager), livesManager(services.livesManager),
      itemsStorage(services.playerCurrencyStorage),
      placement(parentPlacement.empty() ? LOCAL_PLACEMENT : parentPlacement + '_' + LOCAL_PLACEMENT),
      price(GlobalRemoteData::RefillAllLivesPrice.ToItemData()),
      purchaseRefillButtonController(
          *window->purchaseRefillButton, itemsStorage, services.currenciesViews, price,
          [this] { return TryRefillByCoins(); }, placement, &window->MainCanvas()),
      currencyBarController(*window->currencyBar, Core::Currency::CurrencyKey::Coins, itemsStorage,
                            services.currenciesViews),
      isMaxLives(livesManager.GetModel().IsMaxLives()) {
    // Kept apart from `subscriptions`, so that clearing those in `Dispose` doesn't take the call
    // of `onClose` away.
    if (onClose)
        closing = window->OnHided.Subscribe([onClose = std::move(onClose)](BaseWindow&, bool) { onClose(); });
    const auto listen = [this](auto& event, auto handler) {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    };
    listen(OnHidden, [this](IWindowController&) { Dispose(); });
    listen(window->closeButton->OnClick, [this](CustomButton&) { Hide(); });
    listen(window->adsRefillButton->OnClick, [this](CustomButton&) { RefillByAds(); });
    // The function is copied into the handler, because `services` is only a reference to the
    // caller's object.
    listen(purchaseRefillButtonController.OnNotEnough,
           [offerCoins = services.onNotEnoughCoins](CurrencyButtonController&) { offerCoins(); });
    Core::Lives::Model& lives = livesManager.GetModel();
    listen(lives.OnLivesAdded, [this](int, LifeChangeType, const std::string&) { UpdateInfo(); });
    listen(lives.OnLivesRemoved, [this](int, const std::string&) { UpdateInfo(); });

    window->titleText->text =
        ApiService::Instance()->GetLocalizedString(isFromLivesBar ? REFILL_LIVES_KEY : OUT_OF_LIVES_KEY);
    window->adsLivesText->text = "+" + std::to_string(GlobalRemoteData::AddedLivesByAds);
    window->UpdateInfo(lives);
    // With no refills left the button goes and no offer is tracked on opening. With full lives the
    // button is there but locked, so the tracking waits for `UpdateInfo`.
    if (CountAdsRefillsLeft() < 1)
        window->HideAdsRefill();
    else if (!isMaxLives)
        OfferAdsRefill();
}

void LivesRefillWindowController::OfferAdsRefill() {
    ApiService::Instance()->TrackRewardedOffer(AD_REWARDED_REFILL_LIFE);
}

void LivesRefillWindowController::UpdateInfo() {
    const Core::Lives::Model& lives = livesManager.GetModel();
    window->UpdateInfo(lives);
    // Stores the new state and hands back the old one, so that an offer is tracked on the step
    // from full to not full and not on every further loss. With a maximum of 5, going from 5 to 4
    // tracks it and going from 4 to 3 doesn't.
    const bool wereMaxLives = std::exchange(isMaxLives, lives.IsMaxLives());
    if (isMaxLives)
        Hide();
    else if (wereMaxLives)
        OfferAdsRefill();
}

/// The answer may come when the window has long gone: what was earned is given all the same.
void LivesRefillWindowController::RefillByAds() {
    // `this` isn't captured, as the controller may be gone by then. The window is held by a ref
    // that can be tested, and the manager has to outlive the controller anyway.
    const auto refill = [window = window, &livesManager = livesManager,
                         placement = placement](bool isEarned) {
        // If the lives have filled up during the advertisement, the day's count isn't reduced
        // either.
        if (!isEarned || livesManager.GetModel().IsMaxLives()) return;
        // `UpdateInfo` wouldn't close the window if the reward left the lives below the maximum,
        // say at 1 of 5.
        if (window) window->Hide();
        LivesRefillWindowSavings::SetAdsRefillsLeft(LivesRefillWindowSavings::AdsRefillsLeft() - 1);
        livesManager.AddLives(LifeChangeType::Ads, placement, GlobalRemoteData::AddedLivesByAds);
    };
    ApiService::Instance()->ShowRewarded(AD_REWARDED_REFILL_LIFE, refill);
}

bool LivesRefillWindowController::TryRefillByCoins() {
    // A price of 0 makes the refill free and leaves the storage untouched. Otherwise the coins are
    // checked before anything is taken, so a refusal changes nothing.
    if (price.amount > 0) {
        if (!itemsStorage.HasItem(price.key, price.amount)) return false;
        itemsStorage.RemoveItem(price.key, price.amount, placement);
    }
    Hide();
    livesManager.RefillAllLives(LifeChangeType::Coins, placement);
    return true;
}

void LivesRefillWindowController::Dispose() {
    WindowController::Dispose();
    // From here on, changes of the lives no longer reach the window.
    subscriptions.clear();
    purchaseRefillButtonController.Dispose();
    currencyBarController.Dispose();
}

} // namespace View
