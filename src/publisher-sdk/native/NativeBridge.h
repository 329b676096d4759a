#pragma once

#include "engine/data/Json.h"

#include <string>
#include <string_view>

namespace NuviKitInternal {

using Engine::Json, Engine::WriteJson;

/// What the native side tells the game. It calls from threads of its own.
class INuviKitBridgeCallbacks {
public:
    using Text = const std::string&;

    virtual ~INuviKitBridgeCallbacks() = default;
    virtual void OnAdShown(Text type, Text time, Text network, Text creativeId) = 0;
    virtual void OnAdRevenuePaid(Text type, Text adRevenueInfo) = 0;
    virtual void OnAdDisplayed(Text type, Text adInfo) = 0;
    virtual void OnInitStateChanged(int number, float progress) = 0;
    virtual void OnNotificationTokenReceived(Text token) = 0;
    virtual void OnRemoteConfigUpdated(Text path) = 0;
    virtual void OnInterstitialClosed() = 0;
    virtual void OnRewardedClosed(bool rewarded) = 0;
    virtual void OnNuviCatalogueShown(Text placement) = 0;
    virtual void OnLocalizationsUpdated(Text data) = 0;
    virtual void OnDeepLinkReceived(Text data) = 0;
    virtual void OnSupportRequestSubmitted(bool result) = 0;
    virtual void OnOpenDebugMenu() = 0;
    virtual void OnBannerDisplayStarted() = 0;
};

/// The way out of the program, to the side that talks to the publisher. All calls leave from the main thread.
class NativeBridge {
public:
    virtual ~NativeBridge() = default;

    /// The arguments in their order, each under its name: {"place": "ad_interstitial_win", "countdown": 0}.
    /// A missing text is null, which differs from an empty one. The answer is null where there is none.
    virtual Json Call(std::string_view method, const Json& arguments = Json::object()) = 0;
    /// Who hears the native side from now on; null for nobody.
    virtual void SetCallback(INuviKitBridgeCallbacks* callbacks) = 0;
};

} // namespace NuviKitInternal
