/*
 * Decides whether an advertisement can be shown, asks the native side to show it, and keeps the
 * callback of whoever asked until the close is reported. Availability answers are kept for a short
 * time per place, apart for interstitials and rewarded ones, and a show also blocks new answers of
 * its kind for as long. Each kind has room for one close callback, which is set before the native
 * side is asked and emptied when the close comes or the show is refused.
 */
#include "publisher-sdk/sdk/AdsManager.h"

#include "publisher-sdk/sdk/NuviKit.h"
#include "publisher-sdk/sdk/NuviKitDebug.h"
#include "publisher-sdk/sdk/NuviKitInterstitialCirclePopup.h"

#include <cmath>
#include <utility>

namespace NuviKitInternal {

// Compared with <=, so an answer given at 1000 ms still holds at 1499 and has lapsed at 1500.
static constexpr std::int64_t AnswerHolds = 499; // ms

// The kit's clock moves only in NuviKit::Update, so all calls between two updates see the same
// time. 1.2346 s gives 1235.
std::int64_t AdsManager::Now() const { return std::llround(kit.GetTime() * 1000); }

bool AdsManager::IsAvailable(Answers& answers, Text place, const char* operation,
                             const std::function<bool()>& askNativeSide) {
    const std::int64_t now = Now();
    // This comes before the kept answers, so even a kept true is withheld after a show: with a
    // show at 2000, every place gets false up to 2499. lastShow starts at -1000 so that a question
    // at time 0 isn't blocked.
    if (now - answers.lastShow <= AnswerHolds) return false;
    const auto known = answers.byPlace.find(place);
    if (known != answers.byPlace.end() && now - known->second.time <= AnswerHolds) {
        NuviKitDebug::LogWarning(std::string("Method ") + operation +
                                 " is called more than once within 500 ms.");
        return known->second.isAvailable;
    }
    const bool isAvailable = askNativeSide();
    // The place alone is the key: an answer asked for with one countdown also serves another while
    // it holds.
    answers.byPlace[place] = {now, isAvailable};
    return isAvailable;
}

bool AdsManager::IsInterstitialAvailable(Text place, int countdown) {
    return IsAvailable(interstitials, place, "IsInterstitialAvailable", [&] {
        return kit.Ask<bool>("isInterstitialAvailable", {{"place", place}, {"countdown", countdown}});
    });
}

bool AdsManager::IsRewardedAvailable(Text place) {
    return IsAvailable(rewardeds, place, "IsRewardedAvailable", [&] {
        return kit.Ask<bool>("isRewardedAvailable", {{"place", place}});
    });
}

bool AdsManager::ShowInterstitial(Text place, std::function<void()> onClose,
                                  const std::function<void()>& onShow) {
    if (!IsInterstitialAvailable(place)) return false;
    // Set before the native side is asked, since a close reported on the main thread runs at once,
    // even during that call.
    interstitialCloseCallback = std::move(onClose);
    if (onShow) onShow();
    // The block starts before the outcome is known, so it also holds after a refusal.
    interstitials.lastShow = Now();
    if (kit.Ask<bool>("showInterstitial", {{"place", place}, {"countdown", 0}})) return true;
    interstitialCloseCallback = nullptr;
    return false;
}

bool AdsManager::ShowInterstitialWithTimerPopUp(Text place, int countdown,
                                                const std::function<void()>& onShow,
                                                std::function<void()> onClose) {
    if (!IsInterstitialAvailable(place, countdown)) return false;
    auto* popup = NuviKitInterstitialCirclePopup::GetInstance();
    // ShowInterstitial asks about availability again, and gets the answer just kept for this
    // place.
    if (!popup) return ShowInterstitial(place, std::move(onClose), onShow);
    if (!popup->ShowPopup(place, std::move(onClose), countdown)) return false;
    if (onShow) onShow();
    return true;
}

void AdsManager::ShowRewarded(Text place, std::function<void(bool)> onClose) {
    if (!IsRewardedAvailable(place)) {
        if (onClose) onClose(false);
        return;
    }
    rewardedCallback = std::move(onClose);
    rewardeds.lastShow = Now();
    // A refusal takes the same way as a close, so the callback hears false once and is then gone.
    if (!kit.Ask<bool>("showRewarded", {{"place", place}})) OnRewardedClosed(false);
}

// Whoever hears of a close may ask for the next advertisement at once: the callback is taken out first.
void AdsManager::OnInterstitialClosed() {
    NuviKitDebug::Log("AdsManager.OnInterstitialClosed");
    if (const auto onClose = std::exchange(interstitialCloseCallback, nullptr)) onClose();
}

void AdsManager::OnRewardedClosed(bool rewarded) {
    NuviKitDebug::Log(std::string("AdsManager.OnRewardedClosed: rewarded=") + (rewarded ? "True" : "False"));
    if (const auto onClose = std::exchange(rewardedCallback, nullptr)) onClose(rewarded);
}

} // namespace NuviKitInternal
