/*
 * Declares an ApiService that needs nothing but local content. Questions about advertisements are
 * answered with none, and requests for consent, rating, configuration or support do nothing. The
 * tracking functions end in the log, and ShowRewarded still reports a close, so that callers
 * waiting for it can go on. Texts depend on two members: the sheet, which stays as it was read,
 * and the current language, which can be switched at any time.
 */
#pragma once

#include "foundation/service/ApiService.h"
#include "foundation/service/LocalizedTexts.h"

namespace QorCommon {

/// Serves the game without the publisher: texts from `content/texts/`, events into the log, no
/// advertisements.
class LocalApiService : public ApiService {
public:
    // Reads the sheet and takes over the application's language once; later changes to either are
    // not noticed here.
    LocalApiService();

    std::string NuviKitVersion() const override { return "1.0.0"; }
    bool IsAdsEnabledInDebug() const override { return isAdsEnabledInDebug; }
    // Kept just for IsAdsEnabledInDebug to return; no advertisement becomes available by it.
    void SetAdsEnabledInDebug(bool isEnabled) override { isAdsEnabledInDebug = isEnabled; }
    bool IsFromNuviKit() const override { return isFromNuviKit; }
    void SetFromNuviKit(bool isFrom) override { isFromNuviKit = isFrom; }
    // There is nothing to wait for, as the texts are read in the constructor.
    bool IsInitialized() const override { return true; }
    bool IsNeedShowGdpr() const override { return false; }
    bool IsInterstitialsEnabled() const override { return false; }

    std::vector<std::string> GetAllAdsPlaces() override { return {}; }
    void TrackRewardedOffer(Text place) override;
    // Nothing opens, so OnInterstitialClosed is not raised either. Whoever would wait for it has
    // to ask IsInterstitialAvailable first.
    void ShowInterstitial(Text) override {}
    bool IsInterstitialAvailable(Text) override { return false; }
    /// Closes at once, without a reward.
    void ShowRewarded(Text place, std::function<void(bool)> onCloseCallback) override;
    void ShowBanner() override {}
    void HideBanner() override {}
    bool IsRewardedAvailable(Text) override { return false; }
    // Must agree with IsRewardedAvailable, which is false for every place.
    std::string AvailableStringForRewarded(Text) override { return "unavailable"; }

    // The default arguments of ApiService are not repeated in these overrides, so a call through
    // LocalApiService itself has to give them all.
    void TrackLevelStarted(int levelNumber, bool canResend, Text tag, int score, Text extra1, int number,
                           Text extra2, Text context) override;
    void TrackLevelCompleted(int levelNumber, Text tag, int score, Text extra1, int number, Text extra2,
                             Text context) override;
    void TrackLevelFailed(int levelNumber, Text tag, Text extra1, int number, Text extra2,
                          Text context) override;
    void TrackExtraLevelStarted() override;
    void TrackLevelExtraCompleted() override;
    void TrackLevelExtraFailed() override;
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

    // Both overloads are overridden here; with just one of them, the other would be hidden from
    // calls through this class.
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
    void TrackAppLoaded() override;
    void TrackClick(Text screenName, Text buttonName) override;
    void TrackScreen(Text screenName) override;

    void RevokeGdprConsent() override {}
    bool ShowRateUsPopup() override { return false; }
    void ShowCustomRateUs() override {}

    // The default is repeated, so a key alone is enough through either type. The static type
    // decides which default is used, so keep it equal to the one in ApiService.
    std::string GetLocalizedString(Text key, const std::vector<std::string>& values = {}) override;
    // Takes effect with the next GetLocalizedString; nobody is notified.
    void ChangeLanguage(QorLanguage language) override { currentLanguage = language; }
    QorLanguage GetCurrentLanguage() const override { return currentLanguage; }
    void RequestConfigMigration(Text) override {}
    void OpenSupportPage() override {}

private:
    // A sheet of its own, read separately from the one that LocalizedTexts::Shipped gives.
    LocalizedTexts texts;
    QorLanguage currentLanguage;
    // Only their setters change these, and only their getters read them.
    bool isAdsEnabledInDebug = true, isFromNuviKit = true;
};

} // namespace QorCommon
