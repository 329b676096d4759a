#pragma once

#include "app/flow/LoseWindowSavings.h"
#include "app/level/LevelUiManager.h"
#include "meta/coins/CurrencyBarController.h"
#include "screens/windows/ReviveWindow.h"
#include "ui/buttons/CurrencyButtonController.h"

#include <deque>

namespace View {

/// Lets the player go on with a lost level, for coins or for an advertisement, of which there are a few each
/// day for each way to lose. Who declines is first told what that costs.
class ReviveWindowController final : public WindowController<ReviveWindow> {
public:
    static constexpr char REVIVE_KEY[] = "revive";
    using ReviveViewTypes = std::deque<ReviveViewType>;

    /// All must outlive it.
    struct Services {
        WindowManager& windowManager;
        Core::Items::ItemsStorage& playerCurrencyStorage;
        const VortaConfigs::Currency::CurrenciesConfig& currenciesViews;
        std::function<void()> onNotEnoughCoins = [] {};
    };

    /// Either callback runs, once.
    ReviveWindowController(const Services& services, LoseWindowType loseWindowType,
                           std::unique_ptr<Game::ILoseWindowSavings> loseWindowSavings,
                           ReviveViewTypes reviveViewTypesQueue, std::function<void()> onDecline,
                           Game::LevelUiManager::OnRevive onRevive);

    void Dispose() override;

private:
    void TryShowNext();
    bool TryBuyRevive();
    void ReviveByAds();
    void OnSuccessRevive(bool isByAds);
    void WaitToShowBoard();
    void StopShowingBoard();

    std::function<void()> onDecline;
    Game::LevelUiManager::OnRevive onRevive; // empty once the player has answered
    const LoseWindowType loseWindowType;
    const std::unique_ptr<Game::ILoseWindowSavings> loseWindowSavings;
    ReviveViewTypes reviveViewTypesQueue;
    Core::Items::ItemsStorage& playerCurrencyStorage;
    Game::AdsReviveInfo adsReviveInfo;
    CurrencyButtonController currencyButtonController;
    CurrencyBarController currencyBarController;
    std::string reviveAdsPlace; // of the view that is shown
    Ref<ReviveView> currentReviveView;
    Ref<Tween> waitingToHoldTween;
    std::vector<Subscription> subscriptions;
    Subscription advertisement;
};

} // namespace View
