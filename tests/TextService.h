/*
 * Answers the whole service interface with fixed, harmless values, so that a test's subclass
 * overrides just the calls it watches. The one working part is the language: ChangeLanguage stores
 * it, and each text lookup then uses it. Reports are dropped, no ad is ever available, and the
 * setters for flags change nothing.
 */
#pragma once

#include "foundation/service/ApiService.h"
#include "foundation/service/LocalizedTexts.h"

/// Publisher's services that only know the game's texts. Tests override what they ask for.
class TextService : public QorCommon::ApiService {
public:
    using QorLanguage = QorCommon::QorLanguage;
    using Source = QorCommon::UsualSourceType;
    using Data = QorCommon::CustomData;
    using ItemInfo = QorCommon::ItemNuviKitAnalyticInfo;

    // The list of values is ignored, so a text comes back with its placeholders as they were
    // shipped.
    std::string GetLocalizedString(Text key, const std::vector<std::string>& = {}) override {
        return QorCommon::LocalizedTexts::Shipped().Get(key, GetLanguageCode(language));
    }
    // Only the field changes and nobody is told; the next lookup simply uses the new language.
    void ChangeLanguage(QorLanguage newLanguage) override { language = newLanguage; }
    QorLanguage GetCurrentLanguage() const override { return language; }

    std::string NuviKitVersion() const override { return "1.0.0"; }
    // Fixed, whatever the setter below was given; a test that switches ads off and reads the flag
    // back must override both.
    bool IsAdsEnabledInDebug() const override { return true; }
    void SetAdsEnabledInDebug(bool) override {}
    bool IsFromNuviKit() const override { return true; }
    void SetFromNuviKit(bool) override {}
    bool IsInitialized() const override { return true; }
    bool IsNeedShowGdpr() const override { return false; }
    bool IsInterstitialsEnabled() const override { return false; }

    std::vector<std::string> GetAllAdsPlaces() override { return {}; }
    void TrackRewardedOffer(Text) override {}
    void ShowInterstitial(Text) override {}
    bool IsInterstitialAvailable(Text) override { return false; }
    // The callback is dropped without a call, so code that waits for the outcome of an ad waits
    // forever unless a test overrides this.
    void ShowRewarded(Text, std::function<void(bool)>) override {}
    void ShowBanner() override {}
    void HideBanner() override {}
    bool IsRewardedAvailable(Text) override { return false; }
    std::string AvailableStringForRewarded(Text) override { return "unavailable"; }

    void TrackLevelStarted(int, bool, Text, int, Text, int, Text, Text) override {}
    void TrackLevelCompleted(int, Text, int, Text, int, Text, Text) override {}
    void TrackLevelFailed(int, Text, Text, int, Text, Text) override {}
    void TrackExtraLevelStarted() override {}
    void TrackLevelExtraCompleted() override {}
    void TrackLevelExtraFailed() override {}
    void TrackChunkStarted(Text, int, const Data&) override {}
    void TrackChunkFailed(const Data&, Text) override {}
    void TrackChunkCompleted(const Data&, Text) override {}
    void SoftInCome(int, int, Text) override {}
    void SoftOutCome(int, int, Text) override {}
    void HardInCome(int, int, Text) override {}
    void HardOutCome(int, int, Text) override {}
    void StartFpsTag(Text) override {}
    void EndFpsTag(Text) override {}
    void StartTimeFpsTag(Text, int) override {}
    // Overriding one of these overloads in a subclass hides the other from calls made through that
    // subclass; calls through ApiService still reach both.
    void TrackItem(Text, int, Source, const Data&) override {}
    void TrackItem(Text, int, Source, const ItemInfo&) override {}
    void TrackItemLoss(Text, int, Source, const Data&) override {}
    void TrackItemLoss(Text, int, Source, const ItemInfo&) override {}
    void UnlockItem(Text) override {}
    void TrackTutorialStep(Text, Text) override {}
    void TrackEvent(Text, int, int, int, Text, Text) override {}
    void TrackTagEvent(Text, Text, int, int, int, Text, Text) override {}
    void TrackAppLoaded() override {}
    void TrackClick(Text, Text) override {}
    void TrackScreen(Text) override {}

    void RevokeGdprConsent() override {}
    // Reports that no popup was shown, so a caller that has its own way of asking takes it.
    bool ShowRateUsPopup() override { return false; }
    void ShowCustomRateUs() override {}
    void RequestConfigMigration(Text) override {}
    void OpenSupportPage() override {}

private:
    // English until ChangeLanguage is called, so texts don't depend on the machine the tests run
    // on.
    QorLanguage language = QorLanguage::English;
};
