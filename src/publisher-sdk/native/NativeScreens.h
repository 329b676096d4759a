#pragma once

#include <functional>
#include <string>

namespace NuviKitInternal {

/// What the native side puts on the player's screen. This one shows nothing: an advertisement is over, and
/// its reward earned, in the moment in which it is asked for.
class NativeScreens {
public:
    enum class AdKind { Interstitial, Rewarded };
    using AdClosed = std::function<void(bool isRewarded)>;

    virtual ~NativeScreens() = default;

    /// One at a time: who asks asks again only when the last one has closed. An interstitial has no reward.
    virtual void ShowAd(AdKind kind, const std::string& place, AdClosed onClosed) {
        onClosed(kind == AdKind::Rewarded);
    }
    virtual void ShowBanner() {}
    virtual void HideBanner() {}
};

} // namespace NuviKitInternal
