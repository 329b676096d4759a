#pragma once

#include "app/level/LevelUiManager.h"
#include "foundation/service/ApiService.h"
#include "publisher-sdk/AdsPlaces.h"

#include <array>

namespace Game {

namespace AdsPlaces = ApiServiceConfig::AdsPlaces;

/// Asks for an advertisement wherever the player ends a stretch of play; the service decides whether there is
/// one.
class LevelInterstitialsController final {
public:
    /// The manager must outlive it.
    explicit LevelInterstitialsController(LevelUiManager& levelUiManager)
        : subscriptions{ShowAfter(levelUiManager.OnWinClosed, AdsPlaces::AD_INTERSTITIAL_WIN),
                        ShowAfter(levelUiManager.OnRestartClicked, AdsPlaces::AD_INTERSTITIAL_RESTART),
                        ShowAfter(levelUiManager.OnGoHome, AdsPlaces::AD_INTERSTITIAL_HOME),
                        ShowAfter(levelUiManager.OnReviveDeclined, AdsPlaces::AD_INTERSTITIAL_LOSE)} {}

private:
    static Subscription ShowAfter(Event<>& event, const char* placement) {
        return event.Subscribe([placement] { ApiService::Instance()->ShowInterstitial(placement); });
    }

    std::array<Subscription, 4> subscriptions;
};

} // namespace Game
