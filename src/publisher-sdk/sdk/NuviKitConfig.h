#pragma once

#include "engine/core/Event.h"
#include "publisher-sdk/promotion/NetworkService.h"
#include "publisher-sdk/sdk/NuviKitLanguage.h"

#include <filesystem>

namespace Engine {
class World;
}

/// With what the publisher's kit is started.
struct NuviKitConfig {
    std::string appKey;
    bool attributionConfigUpdate = false;
    /// What the player chose; Unknown for no choice.
    NuviKitLanguage overrideSystemLanguage = NuviKitLanguage::Unknown;
    int overrideAnalyticSegment = -1;
    bool disableAutoBanner = false, disableAutoBannerTimeouts = false, disableInterstitial = false,
         customNotificationRequest = false;
    /// Where the kit's own screens are shown; without it there are none. It must outlive the kit.
    Engine::World* world = nullptr;
    int canvasSortingOrder = 10000;
    std::string playerId;

    /// For promoted applications. The films are kept in the folder; without one there are none.
    std::filesystem::path dataFolder;
    std::string bundle = "vorta", promotionAddress;
    /// Of an application's page, up to its id; empty: a tap opens nothing.
    std::string storeAddress;
    /// Must outlive the kit.
    NuviKitInternal::NetworkService* network = &noNetwork;

    /// A configuration arrived after the first one.
    Engine::Event<> remoteConfigUpdated;
    Engine::Event<> onBannerDisplayStarted;

private:
    static inline NuviKitInternal::NetworkService noNetwork;
};
