#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

class NuviKit;

namespace NuviKitInternal {

/// Asks the native side for advertisements, and tells who asked when theirs has closed.
class AdsManager final {
public:
    using Text = const std::string&;

    explicit AdsManager(NuviKit& kit) : kit(kit) {}

    /// An answer holds for half a second; after a show there is none for as long.
    bool IsInterstitialAvailable(Text place, int countdown = 0);
    bool IsRewardedAvailable(Text place);
    /// False when there is none; nobody hears of a close then.
    bool ShowInterstitial(Text place, std::function<void()> onClose,
                          const std::function<void()>& onShow = {});
    /// The same after a countdown.
    bool ShowInterstitialWithTimerPopUp(Text place, int countdown, const std::function<void()>& onShow,
                                        std::function<void()> onClose);
    /// When there is none, the callback hears at once that there was no reward.
    void ShowRewarded(Text place, std::function<void(bool)> onClose);

    void OnInterstitialClosed();
    void OnRewardedClosed(bool rewarded);
    /// Who asked is gone, and hears of no close any more.
    void ForgetCallbacks() { interstitialCloseCallback = nullptr, rewardedCallback = nullptr; }

private:
    struct Answers {
        struct Answer {
            std::int64_t time; // ms
            bool isAvailable;
        };
        std::map<std::string, Answer> byPlace;
        std::int64_t lastShow = -1000;
    };
    bool IsAvailable(Answers& answers, Text place, const char* operation,
                     const std::function<bool()>& askNativeSide);
    std::int64_t Now() const;

    NuviKit& kit;
    Answers interstitials, rewardeds;
    std::function<void()> interstitialCloseCallback;
    std::function<void(bool)> rewardedCallback;
};

} // namespace NuviKitInternal
