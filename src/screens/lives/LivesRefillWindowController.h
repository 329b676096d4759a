#pragma once

#include "foundation/prefs/CustomPlayerPrefs.h"
#include "meta/coins/CurrencyBarController.h"
#include "meta/lives/LivesManager.h"
#include "screens/lives/LivesRefillWindow.h"
#include "ui/buttons/CurrencyButtonController.h"
#include "ui/windows/WindowController.h"

namespace View {

/// How many more advertisements may bring lives today.
namespace LivesRefillWindowSavings {
inline int LastDayOfTheYear() { return CustomPlayerPrefs::GetInt("ads_lives_refill_day_of_the_year", -1); }
inline void SetLastDayOfTheYear(int day) {
    CustomPlayerPrefs::SetInt("ads_lives_refill_day_of_the_year", day);
}
inline int AdsRefillsLeft() { return CustomPlayerPrefs::GetInt("ads_lives_refills_left"); }
inline void SetAdsRefillsLeft(int count) { CustomPlayerPrefs::SetInt("ads_lives_refills_left", count); }
} // namespace LivesRefillWindowSavings

/// Lets the player fill up his lives. The window closes when he has, or when they are full by themselves.
class LivesRefillWindowController final : public WindowController<LivesRefillWindow> {
public:
    static constexpr char LOCAL_PLACEMENT[] = "refill_all_lives";
    static constexpr char OUT_OF_LIVES_KEY[] = "refill_lives_outoflives",
                          REFILL_LIVES_KEY[] = "refill_lives_refilllives";

    /// All must outlive it.
    struct Services {
        WindowManager& windowManager;
        Core::Lives::LivesManager& livesManager;
        Core::Items::ItemsStorage& playerCurrencyStorage;
        const VortaConfigs::Currency::CurrenciesConfig& currenciesViews;
        std::function<void()> onNotEnoughCoins = [] {};
    };

    /// `onClose` is called when the window has gone, unless this went first.
    LivesRefillWindowController(const Services& services, const std::string& parentPlacement,
                                bool isFromLivesBar, std::function<void()> onClose = {});

    void Dispose() override;

private:
    void OfferAdsRefill();
    void RefillByAds();
    bool TryRefillByCoins();
    void UpdateInfo();

    Core::Lives::LivesManager& livesManager;
    Core::Items::ItemsStorage& itemsStorage;
    const std::string placement;
    const Core::Items::Item price;
    CurrencyButtonController purchaseRefillButtonController;
    CurrencyBarController currencyBarController;
    bool isMaxLives;
    std::vector<Subscription> subscriptions;
    Subscription closing;
};

} // namespace View
