#pragma once

#include "engine/core/Event.h"
#include "publisher-sdk/sdk/NuviKitLanguage.h"

/// With what the publisher's kit is started.
struct NuviKitConfig {
    std::string appKey;
    bool attributionConfigUpdate = false;
    /// What the player chose; Unknown for no choice.
    NuviKitLanguage overrideSystemLanguage = NuviKitLanguage::Unknown;
    int overrideAnalyticSegment = -1;
    bool disableAutoBanner = false, disableAutoBannerTimeouts = false, disableInterstitial = false,
         customNotificationRequest = false;
    /// Of the kit's own screens.
    int canvasSortingOrder = 10000;
    std::string playerId;

    /// A configuration arrived after the first one.
    Engine::Event<> remoteConfigUpdated;
    Engine::Event<> onBannerDisplayStarted;
};
