#pragma once

#include "publisher-sdk/native/NativeBridge.h"
#include "publisher-sdk/promotion/CrossPromoService.h"
#include "publisher-sdk/sdk/AdsManager.h"
#include "publisher-sdk/sdk/NKLocalizationService.h"
#include "publisher-sdk/sdk/NKThreadService.h"
#include "publisher-sdk/sdk/NuviKitConfig.h"
#include "publisher-sdk/sdk/PerfomanceManager.h"
#include "publisher-sdk/sdk/RemoteConfigManager.h"

#include <cstdint>
#include <limits>
#include <memory>

namespace QorCommon {
class StackTrace;
}

namespace NuviKitInternal {
enum class EInitState { None, Platform, RemoteConfig, Consent, IDFA, Gdpr, Done };

struct EventData {
    std::int64_t param1 = 0, param2 = 0, param3 = 0;
    std::string extra1, extra2, tag;
    Json context; // a missing one differs from an empty one
};

/// What the native side knows of the application and its device.
struct RuntimeInfo {
    std::string version, idfa, idfv, deviceOs, deviceModel, language;
    BOOST_DESCRIBE_CLASS(RuntimeInfo, (), (version, idfa, idfv, deviceOs, deviceModel, language), (), ())
};
} // namespace NuviKitInternal

/// The publisher's kit inside the game: configuration, texts, reports and advertisements. There is one for as
/// long as the program runs. What the publisher knows by a name has that name here, too.
class NuviKit final {
public:
    using Text = const std::string&;
    using Json = Engine::Json;

    static constexpr int Version = 2026060100;

    /// The native side must outlive it.
    explicit NuviKit(NuviKitInternal::NativeBridge& bridge);
    ~NuviKit();
    NuviKit(const NuviKit&) = delete;

    /// For those who can't be given it. Null where there is none, as in commands and most tests.
    static NuviKit* Instance() { return instance; }

    NuviKitConfig config;
    NuviKitInternal::CrossPromoService crossPromo{*this};

    /// Starts it, once. It is ready when the native side says so.
    void init(NuviKitConfig startConfig);
    bool isInitialized() const { return initState == NuviKitInternal::EInitState::Done; }
    /// From 0 to 1, as the native side told it last.
    float InitializedProgress() const { return initializedProgress; }
    /// Asked for anew each time; empty when the answer can't be read.
    NuviKitInternal::RuntimeInfo runtimeInfo();
    /// To be called in each frame, with the real time that it took, also while an advertisement is shown.
    void Update(float seconds);
    /// Real seconds since the start.
    double GetTime() const { return time; }
    /// What the game should run at.
    int GetFrameRate() const { return remoteConfig().runtime.fps_optimisation_enable == 1 ? 30 : 60; }

    // Configuration
    const NuviKitInternal::RemoteConfig& remoteConfig() const { return remoteConfigManager.Config; }
    /// The live record: what is changed here holds for everybody.
    NuviKitGameConfig& gameConfig() { return remoteConfigManager.Config.game_settings; }
    bool HasRemoteConfig() const { return remoteConfigManager.Initialized; }
    /// `remoteConfigUpdated` tells when it is there. False when it isn't even asked for.
    bool RequestRemoteConfigUpdate() { return Ask<bool>("requestRemoteConfigUpdate"); }

    // Texts
    std::string getLocalizedString(Text key, const std::vector<std::string>& values = {}) const {
        return localization.GetLocalizedMessage(key, values).first;
    }
    NuviKitLanguage getCurrentLanguage();
    void changeLanguage(NuviKitLanguage language, const std::function<void(bool)>& onLanguageChanged = {});
    /// The saved choice has gone: texts are in the device's language again.
    void ForgetLanguage() { localization.InitializeLocalGameMessages(); }

    // Advertisements
    /// Switches for testers: what is disabled counts as watched at once.
    bool RewardedDisabled = false, InterstitialDisabled = false, BannerDisabled = false;

    void showBanner();
    void hideBanner();
    bool isInterstitialAvailable(Text place, int countdown = 0);
    bool isRewardedAvailable(Text place);
    /// Whether the delivered configuration leaves that place on, be there an advertisement or not.
    bool IsRewardedPlacementAvailable(Text place) const;
    /// False when there is none; nobody hears of a close then.
    bool showInterstitial(Text place, std::function<void()> onCloseCallback = {});
    /// The same after a countdown, of so many seconds or as long as the configuration says. False also while
    /// another one is announced.
    bool showInterstitialWithPopup(Text place, int countdown,
                                   const std::function<void()>& onShowCallback = {},
                                   std::function<void()> onCloseCallback = {});
    void showRewarded(Text place, std::function<void(bool)> onCloseCallback);
    void trackRewardedOffer(Text place);
    /// The game is about to be loaded anew: nobody hears of a close any more.
    void ForgetAdCallbacks() { adsManager.ForgetCallbacks(); }

    // Reports
    void TrackEvent(Text name, const NuviKitInternal::EventData& data = {});

    enum class Stretch { Level, Chunk };
    enum class Step { Started, Completed, Failed };
    /// The start or end of a level or a part of one; `name` tells which one starts.
    void TrackStretch(Stretch stretch, Step step, const Json& arguments, Text name = "");
    void trackScreen(Text screen);
    NuviKitInternal::PerfomanceManager& GetPerfomanceManager() { return perfomanceManager; }
    /// Errors in the log are reported, at most one in six seconds, with the scene that is open and this text
    /// in front, if there is one.
    void SetScene(Text name) { scene = name; }
    void SetExceptionContext(Text context) { exceptionContext = context; }

    // The native side, by the names that it knows. All calls leave from the main thread: from another one
    // they wait for the next frame. What fails there is reported.
    void Call(std::string method, Json arguments = Json::object());
    /// The answer, or the type's default where there is none.
    template <class T> T Ask(const std::string& method, const Json& arguments = Json::object()) {
        const Json answer = AskForJson(method, arguments);
        if constexpr (std::is_same_v<T, bool>)
            return answer.is_boolean() && answer.template get<bool>();
        else if constexpr (std::is_integral_v<T>)
            return answer.is_number_integer() ? answer.template get<T>() : T();
        else
            return answer.is_string() ? answer.template get<T>() : T();
    }
    Json AskForJson(const std::string& method, const Json& arguments = Json::object());
    /// Logs a failure of the kit, and reports it.
    void HandleError(Text message);

private:
    class Callbacks;

    void UpdateInitState(int number, float progress);
    void OnNuviKitInitialized();
    /// Something on its way to or from the native side went wrong.
    void HandleDispatchError(Text message);
    void SendFailure(Text message);
    void ReportLoggedError(Text line, const QorCommon::StackTrace& trace);

    inline static NuviKit* instance = nullptr;
    NuviKit* const outer = std::exchange(instance, this); // a sample may have a kit of its own
    NuviKitInternal::NativeBridge& bridge;
    NuviKitInternal::NKThreadService threads;
    NuviKitInternal::RemoteConfigManager remoteConfigManager{*this};
    NuviKitInternal::AdsManager adsManager{*this};
    NuviKitInternal::NKLocalizationService localization{*this};
    NuviKitInternal::PerfomanceManager perfomanceManager{*this};
    NuviKitInternal::NKPerformanceTrackerService performanceTracker{*this};
    std::unique_ptr<Callbacks> callbacks;
    Engine::Subscription log;

    NuviKitInternal::EInitState initState = NuviKitInternal::EInitState::None;
    float initializedProgress = 0;
    int initCount = 0;
    double time = 0, lastErrorReport = -std::numeric_limits<double>::infinity();
    bool isSendingFailure = false;
    std::string scene, exceptionContext;
};
