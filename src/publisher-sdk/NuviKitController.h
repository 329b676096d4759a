/*
 * Declares the controller through which the game reaches the kit for advertisements, reports and
 * texts. Simple requests are forwarded right here; those that need a saved setting, a check or a
 * payload are worked out in the source file. The controller borrows the kit and gives it callbacks
 * that point back to itself, so the two lifetimes are tied together.
 */
#pragma once

#include "foundation/logging/Logging.h"
#include "foundation/service/ApiService.h"
#include "publisher-sdk/sdk/NuviKit.h"

/// Serves the game through the publisher's kit. Interstitials and the banner wait until the player was first
/// asked to rate the game; rewarded advertisements come one at a time.
class NuviKitController final : public QorCommon::ApiService {
public:
    // The two answers of AvailableStringForRewarded.
    static constexpr char AVAILABLE[] = "available";
    static constexpr char UNAVAILABLE[] = "unavailable";
    // This and the next three are keys in the saved preferences. Renaming one loses what devices
    // have stored: this gate would lose its saved opening, and the two switches below would read
    // as on.
    static constexpr char IS_ADS_AVAILABLE[] = "is_ads_available";
    static constexpr char IS_ADS_ENABLED_IN_DEBUG[] = "is_ads_enabled_in_debug";
    static constexpr char IS_FROM_NUVI_KIT[] = "is_from_nuvikit";
    // Holds the level's number as text, which is how TrackLevelStarted compares it.
    static constexpr char LAST_STARTED_LEVEL_KEY[] = "last_started_level";

    using QorLanguage = QorCommon::QorLanguage;
    using UsualSourceType = QorCommon::UsualSourceType;
    using CustomData = QorCommon::CustomData;
    using ItemNuviKitAnalyticInfo = QorCommon::ItemNuviKitAnalyticInfo;

    /// The kit must outlive it.
    explicit NuviKitController(NuviKit& kit);
    // Callbacks given to the kit for interstitials and rewarded advertisements capture this
    // object. The kit lives longer, so it has to drop them here, or a late close would call into a
    // destroyed controller.
    ~NuviKitController() override { kit.ForgetAdCallbacks(); }

    // True from an accepted ShowRewarded until the caller's callback has returned.
    bool IsWaitingRewardedAds() const { return isWaitingRewardedAds; }

    std::string NuviKitVersion() const override;
    bool IsAdsEnabledInDebug() const override;
    void SetAdsEnabledInDebug(bool isEnabled) override;
    bool IsFromNuviKit() const override;
    void SetFromNuviKit(bool isFromNuviKit) override;
    bool IsInitialized() const override { return kit.isInitialized(); }
    // Put to the kit at each call; no answer is kept here.
    bool IsNeedShowGdpr() const override { return kit.Ask<bool>("isGdprApplicable"); }
    // Tells of the rating gate alone. The debug switch may still have interstitials disabled in
    // the kit.
    bool IsInterstitialsEnabled() const override { return IsAdsAvailable(); }

    // The list is empty, whatever places the game uses.
    std::vector<std::string> GetAllAdsPlaces() override { return {}; }
    void TrackRewardedOffer(Text place) override { kit.trackRewardedOffer(place); }
    void ShowInterstitial(Text place) override;
    bool IsInterstitialAvailable(Text place) override;
    void ShowRewarded(Text place, std::function<void(bool)> onCloseCallback) override;
    void ShowBanner() override;
    void HideBanner() override;
    // Asks the kit alone. While another rewarded request is open this may still be true, although
    // ShowRewarded would refuse.
    bool IsRewardedAvailable(Text place) override { return kit.isRewardedAvailable(place); }
    std::string AvailableStringForRewarded(Text place) override;

    // With canResend false, a start of the level that was started last is left out.
    void TrackLevelStarted(int levelNumber, bool canResend, Text tag, int score, Text extra1, int number,
                           Text extra2, Text context) override;
    void TrackLevelCompleted(int levelNumber, Text tag, int score, Text extra1, int number, Text extra2,
                             Text context) override;
    // Takes no score; the report carries 0 in its place.
    void TrackLevelFailed(int levelNumber, Text tag, Text extra1, int number, Text extra2,
                          Text context) override;
    void TrackExtraLevelStarted() override;
    void TrackLevelExtraCompleted() override;
    void TrackLevelExtraFailed() override;
    // The only chunk report that takes a name and number, so it has to come before the one that
    // fails or completes the chunk.
    void TrackChunkStarted(Text name, int sequenceNumber, const CustomData& customData) override;
    void TrackChunkFailed(const CustomData& customData, Text tag) override;
    void TrackChunkCompleted(const CustomData& customData, Text tag) override;

    void SoftInCome(int amount, int total, Text place) override;
    void SoftOutCome(int amount, int total, Text place) override;
    void HardInCome(int amount, int total, Text place) override;
    void HardOutCome(int amount, int total, Text place) override;
    void StartFpsTag(Text tagName) override;
    void EndFpsTag(Text tagName) override;
    void StartTimeFpsTag(Text tagName, int seconds) override;

    // The two forms differ in the custom data: free keys and values here, a fixed pair of type and
    // source in the next.
    void TrackItem(Text item, int ownedItems, UsualSourceType source, const CustomData& customData) override;
    void TrackItem(Text item, int ownedItems, UsualSourceType source,
                   const ItemNuviKitAnalyticInfo& info) override;
    void TrackItemLoss(Text item, int ownedItems, UsualSourceType source,
                       const CustomData& customData) override;
    void TrackItemLoss(Text item, int ownedItems, UsualSourceType source,
                       const ItemNuviKitAnalyticInfo& info) override;
    void UnlockItem(Text item) override;

    void TrackTutorialStep(Text tutorialName, Text stepName) override;
    void TrackEvent(Text eventName, int param1Int, int param2Int, int param3Int, Text param1Str,
                    Text param2Str) override;
    void TrackTagEvent(Text eventName, Text tag, int param1Int, int param2Int, int param3Int, Text param1Str,
                       Text param2Str) override;
    void TrackAppLoaded() override { kit.Call("trackApplicationLoaded"); }
    void TrackClick(Text screenName, Text buttonName) override;
    void TrackScreen(Text screenName) override { kit.trackScreen(screenName); }

    void RevokeGdprConsent() override { kit.Call("revokeGdprConsent"); }
    // Always false, so the result cannot tell whether a popup came up.
    bool ShowRateUsPopup() override;
    // Besides asking for the popup, this opens the gate for interstitials and the banner.
    void ShowCustomRateUs() override;

    // Line breaks written out as a backslash and an n come back as real ones.
    std::string GetLocalizedString(Text key, const std::vector<std::string>& values) override;
    void ChangeLanguage(QorLanguage language) override { kit.changeLanguage(language); }
    QorLanguage GetCurrentLanguage() const override { return kit.getCurrentLanguage(); }
    void RequestConfigMigration(Text newConfigVersion) override;
    void OpenSupportPage() override { kit.Call("openSupportPage", {{"extra", ""}}); }

private:
    using Json = Engine::Json;

    /// Once open, it stays so on this device.
    static bool IsAdsAvailable();
    // The common end of the three level reports; the step tells them apart.
    void TrackLevel(NuviKit::Step step, int level, Text tag, int score, Text extra1, int number, Text extra2,
                    Text context);
    void TrackCurrency(const char* method, int amount, int total, Text place);
    // The method's name in front sets this overload apart from the public ones, which convert
    // their data to JSON and call it.
    void TrackItem(const char* method, Text item, int ownedItems, int source, const Json& customData);

    // Borrowed, not owned, and still used in the destructor.
    NuviKit& kit;
    QorCommon::LoggerPtr logger;
    // Not saved: a new controller starts with no request open. The flag is cleared in the kit's
    // close callback, so a request the kit never closes would keep later ones out.
    bool isWaitingRewardedAds = false;
};
