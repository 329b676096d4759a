/*
 * Declares the one interface through which the game reaches advertisements, event tracking, texts,
 * consent and support. The program hands an implementation to Initialize, and from then on
 * Instance gives it to every caller; before that it gives null. The end of a rewarded
 * advertisement comes back in two ways: through the callback given to ShowRewarded and through a
 * public event. Implementations raise the events by the protected RewardClosed and
 * InterstitialClosed.
 */
#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"
#include "foundation/app/QorLanguage.h"

#include <functional>
#include <map>
#include <string>
#include <variant>
#include <vector>

namespace QorCommon {

/// Where an item came from.
enum class UsualSourceType { Free = 1, Ads = 2, SoftCurrency = 3, HardCurrency = 4 };

// Two texts that can go with an item's event in place of CustomData. The type of the last argument
// chooses the overload of TrackItem or TrackItemLoss, so a bare {} there is ambiguous.
struct ItemNuviKitAnalyticInfo {
    std::string type, source;
};

using CustomData = std::map<std::string, std::variant<int, float, bool, std::string>>;

/// The only door to the publisher's services: advertisements, analytics, consent, rating, support and texts.
/// There is one for the whole run.
class ApiService {
public:
    using Text = const std::string&;

    virtual ~ApiService() = default;

    // Reaches everybody who listens, while the callback of ShowRewarded serves just the one who
    // asked for the advertisement.
    Event<bool /*rewarded*/> OnRewardClose;
    Event<> OnInterstitialClosed;

    /// The service must outlive everybody who uses it.
    static void Initialize(ApiService* apiService) { instance = apiService; }
    static ApiService* Instance() { return instance; }

    virtual std::string NuviKitVersion() const = 0;
    virtual bool IsAdsEnabledInDebug() const = 0;
    virtual void SetAdsEnabledInDebug(bool isEnabled) = 0;
    virtual bool IsFromNuviKit() const = 0;
    virtual void SetFromNuviKit(bool isFromNuviKit) = 0;
    virtual bool IsInitialized() const = 0;
    virtual bool IsNeedShowGdpr() const = 0;
    // Takes no place, so the answer is for interstitials as a whole; IsInterstitialAvailable
    // answers for one place.
    virtual bool IsInterstitialsEnabled() const = 0;

    virtual std::vector<std::string> GetAllAdsPlaces() = 0;
    virtual void TrackRewardedOffer(Text place) = 0;
    // Has no callback; its end is heard through OnInterstitialClosed.
    virtual void ShowInterstitial(Text place) = 0;
    virtual bool IsInterstitialAvailable(Text place) = 0;
    /// The callback hears whether the reward was earned; it may be called before this returns.
    virtual void ShowRewarded(Text place, std::function<void(bool)> onCloseCallback) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
    virtual bool IsRewardedAvailable(Text place) = 0;
    /// "available" or "unavailable", for analytics.
    virtual std::string AvailableStringForRewarded(Text place) = 0;

    // The flag stands before the tag here, while TrackLevelCompleted has the tag second. A text
    // literal in the flag's place would silently turn into true.
    virtual void TrackLevelStarted(int levelNumber, bool canResend = true, Text tag = "", int score = 0,
                                   Text extra1 = "", int number = 0, Text extra2 = "", Text context = "") = 0;
    virtual void TrackLevelCompleted(int levelNumber, Text tag = "", int score = 0, Text extra1 = "",
                                     int number = 0, Text extra2 = "", Text context = "") = 0;
    // There is no score here, so extra1 follows the tag directly, unlike in the two functions
    // above.
    virtual void TrackLevelFailed(int levelNumber, Text tag = "", Text extra1 = "", int number = 0,
                                  Text extra2 = "", Text context = "") = 0;
    virtual void TrackExtraLevelStarted() = 0;
    virtual void TrackLevelExtraCompleted() = 0;
    virtual void TrackLevelExtraFailed() = 0;
    virtual void TrackChunkStarted(Text name, int sequenceNumber, const CustomData& customData = {}) = 0;
    // The end of a chunk carries neither its name nor its sequence number, just custom data and a
    // tag. The custom data comes first.
    virtual void TrackChunkFailed(const CustomData& customData = {}, Text tag = "") = 0;
    virtual void TrackChunkCompleted(const CustomData& customData = {}, Text tag = "") = 0;

    virtual void SoftInCome(int amount, int total, Text place = "") = 0;
    virtual void SoftOutCome(int amount, int total, Text place = "") = 0;
    virtual void HardInCome(int amount, int total, Text place = "") = 0;
    virtual void HardOutCome(int amount, int total, Text place = "") = 0;
    virtual void StartFpsTag(Text tagName) = 0;
    virtual void EndFpsTag(Text tagName) = 0;
    virtual void StartTimeFpsTag(Text tagName, int seconds) = 0;

    virtual void TrackItem(Text item, int ownedItems, UsualSourceType usualSourceId,
                           const CustomData& customData) = 0;
    virtual void TrackItem(Text item, int ownedItems, UsualSourceType usualSourceId,
                           const ItemNuviKitAnalyticInfo& itemNuviKitAnalyticInfo) = 0;
    virtual void TrackItemLoss(Text item, int ownedItems, UsualSourceType usualSourceId,
                               const CustomData& customData) = 0;
    virtual void TrackItemLoss(Text item, int ownedItems, UsualSourceType usualSourceId,
                               const ItemNuviKitAnalyticInfo& itemNuviKitAnalyticInfo) = 0;
    virtual void UnlockItem(Text item) = 0;

    virtual void TrackTutorialStep(Text tutorialName, Text stepName) = 0;
    // A parameter that is left out arrives as 0 or as an empty text, so an implementation can't
    // tell it from one that was given with that value.
    virtual void TrackEvent(Text eventName, int param1Int = 0, int param2Int = 0, int param3Int = 0,
                            Text param1Str = "", Text param2Str = "") = 0;
    virtual void TrackTagEvent(Text eventName, Text tag, int param1Int = 0, int param2Int = 0,
                               int param3Int = 0, Text param1Str = "", Text param2Str = "") = 0;
    virtual void TrackAppLoaded() = 0;
    virtual void TrackClick(Text screenName, Text buttonName) = 0;
    virtual void TrackScreen(Text screenName) = 0;

    virtual void RevokeGdprConsent() = 0;
    virtual bool ShowRateUsPopup() = 0;
    virtual void ShowCustomRateUs() = 0;

    /// The text in the current language, with up to five values in place of {1} to {5}. An unknown key is its
    /// own text.
    virtual std::string GetLocalizedString(Text key, const std::vector<std::string>& values = {}) = 0;
    // Texts that were fetched before are copies and keep their old language; whoever shows them
    // has to ask again.
    virtual void ChangeLanguage(QorLanguage language) = 0;
    virtual QorLanguage GetCurrentLanguage() const = 0;
    /// Asks for the remote configuration of another version.
    virtual void RequestConfigMigration(Text newConfigVersion) = 0;
    virtual void OpenSupportPage() = 0;

protected:
    /// To be called whenever such an advertisement has closed.
    void RewardClosed(bool isRewarded) { OnRewardClose.Raise(isRewarded); }
    void InterstitialClosed() { OnInterstitialClosed.Raise(); }

private:
    // Not owned: nothing here deletes it. Being inline, it is the same pointer in all sources that
    // include this header.
    inline static ApiService* instance = nullptr;
};

} // namespace QorCommon
