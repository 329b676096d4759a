#pragma once

#include "app/level/LevelUiManager.h"
#include "foundation/service/ApiService.h"

#include <array>

namespace Game {

/// Asks for an advertisement wherever the player ends a stretch of play; the service decides whether there is
/// one.
class LevelInterstitialsController final {
public:
    /// The manager must outlive it.
    explicit LevelInterstitialsController(LevelUiManager& levelUiManager)
        : subscriptions{ShowAfter(levelUiManager.OnWinClosed, "ad_interstitial_win"),
                        ShowAfter(levelUiManager.OnRestartClicked, "ad_interstitial_restart"),
                        ShowAfter(levelUiManager.OnGoHome, "ad_interstitial_home"),
                        ShowAfter(levelUiManager.OnReviveDeclined, "ad_interstitial_lose")} {}

private:
    static Subscription ShowAfter(Event<>& event, const char* placement) {
        return event.Subscribe([placement] { ApiService::Instance()->ShowInterstitial(placement); });
    }

    std::array<Subscription, 4> subscriptions;
};

} // namespace Game
