#pragma once

#include "engine/data/SavedValues.h"
#include "engine/scene/Clock.h"
#include "publisher-sdk/native/NativeBridge.h"
#include "publisher-sdk/native/NativeScreens.h"
#include "publisher-sdk/native/ServicesLog.h"
#include "publisher-sdk/sdk/RemoteConfig.h"

#include <vector>

namespace NuviKitInternal {

/// The publisher on this machine: delivers the shipped configuration and texts with what a tester has laid
/// beside the profile, writes every report into services.jsonl there, and shows advertisements. Nothing
/// leaves the machine.
class LocalNativeSide final : public NativeBridge {
public:
    /// All must outlive it. Without a folder nothing is read or written.
    LocalNativeSide(std::filesystem::path folder, Engine::SavedValues& savedValues,
                    const Engine::Clock& clock, NativeScreens& screens);

    /// How long the services take to be ready, for tests of whoever waits for them. Infinity: for ever.
    float secondsToStart = 0;

    Json Call(std::string_view method, const Json& arguments) override;
    void SetCallback(INuviKitBridgeCallbacks* newCallbacks) override { callbacks = newCallbacks; }
    /// To be called in each frame.
    void Update();

private:
    using Answer = Json (LocalNativeSide::*)(const Json& arguments);
    static const std::map<std::string_view, Answer>& Answers();

    Json InitIfNeeded(const Json&);
    void Start();
    void DeliverConfig();
    void DeliverTexts();

    Json GetRuntimeInfo(const Json&);
    Json GetFreeMemory(const Json&);
    std::vector<std::string> GetLanguages() const;
    Json GetPrioritizedLanguages(const Json&) { return GetLanguages(); }
    Json GetCurrentLanguage(const Json&) { return GetLanguages().front(); }
    Json OverrideSystemLanguage(const Json& arguments);

    Json RequestRemoteConfigUpdate(const Json&);
    Json RequestConfigMigration(const Json& arguments);
    Json IsGdprApplicable(const Json&);
    Json OpenSupportPage(const Json&);

    Json IsAdAvailable(const Json& arguments);
    Json ShowInterstitial(const Json& arguments);
    Json ShowRewarded(const Json& arguments);
    bool ShowAd(NativeScreens::AdKind kind, const std::string& place);
    Json ShowBanner(const Json&);
    Json HideBanner(const Json&);

    const std::filesystem::path folder;
    Engine::SavedValues& savedValues;
    const Engine::Clock& clock;
    NativeScreens& screens;
    ServicesLog log;
    INuviKitBridgeCallbacks* callbacks = nullptr;

    RemoteConfig config; // as it was delivered last
    std::optional<int> segment;
    bool isStarting = false, isAdShown = false;
    double startTime = 0;
    std::optional<double> lastInterstitial, lastRewarded; // when it closed
};

} // namespace NuviKitInternal
