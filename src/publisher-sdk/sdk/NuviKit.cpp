/*
 * Joins the game to the native side: requests leave through Call and AskForJson, and news comes
 * back through Callbacks to the advertisements, texts and configuration. Both ways lead through
 * the thread service, so bridge calls and the handling of news happen on the main thread. init has
 * to come first, and the kit counts as ready once the native side reports the last state. Update
 * must run in every frame, because it moves the clock that other parts measure by and runs what
 * other threads have queued. Failures on the way end in the log and in an event.
 */
#include "publisher-sdk/sdk/NuviKit.h"

#include "engine/data/Files.h"
#include "engine/data/Records.h"
#include "foundation/logging/StackTrace.h"
#include "publisher-sdk/sdk/NuviKitDebug.h"

#include <algorithm>
#include <array>

using namespace NuviKitInternal;

namespace {
constexpr char EngineVersion[] = "1.0.0";
constexpr char FailureEvent[] = "nk_vorta_exception";
// Measured on the kit's own clock, as moved by Update.
constexpr double SecondsBetweenErrorReports = 6;
} // namespace

/// What the native side tells, brought to the main thread.
class NuviKit::Callbacks final : public INuviKitBridgeCallbacks {
public:
    explicit Callbacks(NuviKit& kit) : kit(kit) {}

    void OnInitStateChanged(int number, float progress) override {
        Log("OnInitStateChanged(" + std::to_string(number) + ", " + std::to_string(progress) + ")");
        Run([this, number, progress] { kit.UpdateInitState(number, progress); });
    }
    void OnRemoteConfigUpdated(Text path) override {
        Log("OnRemoteConfigUpdated(" + path + ")");
        // The path is captured by value: from another thread the action runs only after this call
        // has returned, when the caller's string may be gone.
        Run([this, path] {
            // The argument is either the configuration itself, known by its opening brace, or the
            // path of a file that holds it.
            const auto text = path.starts_with('{') ? path : Engine::ReadFile(path);
            if (text)
                kit.remoteConfigManager.ConfigInitialized(*text);
            else
                kit.HandleError("[OnRemoteConfigUpdated] file not found " + path);
        });
    }
    void OnLocalizationsUpdated(Text data) override {
        Log("OnLocalizationsUpdated(" + data + ")");
        if (!data.empty()) Run([this, data] { kit.localization.SetupRemoteMessages(data); });
    }
    void OnInterstitialClosed() override {
        Log("OnInterstitialClosed()");
        Run([this] { kit.adsManager.OnInterstitialClosed(); });
    }
    void OnRewardedClosed(bool rewarded) override {
        Log("OnRewardedClosed(" + std::to_string(rewarded) + ")");
        Run([this, rewarded] { kit.adsManager.OnRewardedClosed(rewarded); });
    }
    void OnBannerDisplayStarted() override {
        Log("OnBannerDisplayStarted()");
        Run([this] { kit.config.onBannerDisplayStarted.Raise(); });
    }

    // Of these the game uses nothing.
    void OnAdShown(Text, Text, Text, Text) override {}
    void OnAdRevenuePaid(Text, Text) override {}
    void OnAdDisplayed(Text, Text) override {}
    void OnNotificationTokenReceived(Text) override {}
    void OnNuviCatalogueShown(Text) override {}
    void OnDeepLinkReceived(Text) override {}
    void OnSupportRequestSubmitted(bool) override {}
    void OnOpenDebugMenu() override {}

private:
    static void Log(Text call) { NuviKitDebug::Log("[NuviKitBridgeCallbacks] " + call); }
    void Run(std::function<void()> action) { kit.threads.RunOnMainThread(std::move(action)); }

    NuviKit& kit;
};

// The callbacks are only made here; the bridge gets them in init, once the shipped texts are
// loaded.
NuviKit::NuviKit(NativeBridge& bridge)
    : bridge(bridge), threads([this](Text message) { HandleDispatchError(message); }),
      callbacks(std::make_unique<Callbacks>(*this)) {}

NuviKit::~NuviKit() {
    // Comes first, since queued actions refer to this kit. It also frees threads that wait for an
    // answer, which then get the type's default.
    threads.End();
    bridge.SetCallback(nullptr);
    NuviKitDebug::IsEnabled = false;
    // Gives the place back to the kit that was there before, so kits that overlap must go in the
    // reverse order of their making.
    instance = outer;
}

void NuviKit::init(NuviKitConfig startConfig) {
    // Further calls change nothing but the count, which OnNuviKitInitialized reports.
    if (++initCount > 1) return NuviKitDebug::LogAlways("NuviKit Initialize method has already been called.");
    config = std::move(startConfig);
    log = Engine::Log::OnWritten().Subscribe([this](Engine::LogLevel level, Text line) {
        // HandleError logs and reports by itself, so a line written by the kit's own log is left
        // out here; it could be reported twice otherwise. The trace is taken while the lambda is
        // made, on the thread that logged: later it would show only the main thread running queued
        // work.
        if (level == Engine::LogLevel::Error && !NuviKitDebug::IsWriting())
            threads.RunOnMainThread(
                [this, line, trace = QorCommon::StackTrace::Take()] { ReportLoggedError(line, trace); });
    });
    // Must come before the bridge has the callbacks, because delivered texts are merged with these
    // tables.
    localization.InitializeLocalGameMessages();
    // Set before initIfNeeded is called, so that no state reported during that call is missed.
    bridge.SetCallback(callbacks.get());
    const std::string language =
        NuviKitLanguageConverter::ConvertFromNuviKitLanguage(config.overrideSystemLanguage);
    const Json start = {{"appKey", config.appKey},
                        {"attributionConfigUpdate", config.attributionConfigUpdate},
                        {"overrideSystemLanguage", language},
                        {"overrideAnalyticSegment", config.overrideAnalyticSegment},
                        {"disableAutoBanner", config.disableAutoBanner},
                        {"disableAutoBannerTimeouts", config.disableAutoBannerTimeouts},
                        {"disableInterstitial", config.disableInterstitial},
                        {"customNotificationRequest", config.customNotificationRequest},
                        {"disableBanner", false},
                        {"socialAutoLoggingEnabled", true},
                        {"playerId", config.playerId}};
    // The settings travel as JSON written into a string, not as a nested object.
    Call("initIfNeeded", {{"configJson", Engine::WriteJson(start)}, {"environmentParams", ""}});
}

// The native side counts its states from 1, the enum from 0: 6 becomes Gdpr and 7 becomes Done.
// The progress is kept even when the number is out of range. Once Done is reached, later states
// are ignored, so what belongs to it happens once.
void NuviKit::UpdateInitState(int number, float progress) {
    initializedProgress = progress;
    if (number < 1 || number > 7 || isInitialized()) return;
    const auto state = EInitState(number - 1);
    if (state == EInitState::Gdpr) {
        TrackEvent("vorta_engine", {.extra1 = EngineVersion});
        TrackEvent("nk_version_vorta", {.param1 = Version});
    }
    // Runs before initState is set, so isInitialized() is still false in there.
    if (state == EInitState::Done) OnNuviKitInitialized();
    initState = state;
    // Needs the new state and the remote settings; the kit's cross promotion starts only when no
    // inplay_id is configured.
    if (isInitialized() && remoteConfig().ads_settings.inplay_id.empty()) crossPromo.Init();
}

void NuviKit::OnNuviKitInitialized() {
    perfomanceManager.Start(remoteConfig().runtime);
    // Tells of repeated init calls made up to this moment; one that comes later is only logged.
    if (initCount >= 2)
        TrackEvent(FailureEvent,
                   {.extra1 = "NuviKit.init() method was called " + std::to_string(initCount) + " times."});
}

void NuviKit::Update(float seconds) {
    // The clock moves first, so queued work and whatever it asks of the advertisements see the
    // time of this frame.
    time += seconds;
    threads.RunPosted();
    perfomanceManager.Update(seconds);
    performanceTracker.Update(seconds);
}

RuntimeInfo NuviKit::runtimeInfo() {
    std::string fault;
    const Json answer = Engine::ParseJson(Ask<std::string>("getRuntimeInfo"), fault);
    RuntimeInfo info;
    Engine::RecordReading reading;
    if (!answer.is_discarded()) FromJson(answer, info, reading);
    // A problem with the fields takes the place of any fault from parsing, and only the first is
    // logged. A single problem is enough to return an empty record rather than a half filled one.
    if (!reading.problems.empty()) fault = reading.problems.front();
    if (fault.empty()) return info;
    NuviKitDebug::LogError("RuntimeInfo message: " + fault +
                           ", stacktrace: " + QorCommon::StackTrace::Take().ToText());
    return {};
}

NuviKitLanguage NuviKit::getCurrentLanguage() {
    return NuviKitLanguageConverter::ConvertToNuviKitLanguage(Ask<std::string>("getCurrentLanguage"));
}

void NuviKit::changeLanguage(NuviKitLanguage language, const std::function<void(bool)>& onLanguageChanged) {
    localization.ChangeLanguage(NuviKitLanguageConverter::ConvertFromNuviKitLanguage(language),
                                onLanguageChanged);
}

void NuviKit::showBanner() {
    if (isInitialized() && !BannerDisabled) Call("showBanner");
}

// Doesn't look at BannerDisabled, so a banner that was shown before the switch was set can still
// be hidden.
void NuviKit::hideBanner() {
    if (isInitialized()) Call("hideBanner");
}

bool NuviKit::isInterstitialAvailable(Text place, int countdown) {
    return InterstitialDisabled || adsManager.IsInterstitialAvailable(place, countdown);
}

bool NuviKit::isRewardedAvailable(Text place) {
    return RewardedDisabled || adsManager.IsRewardedAvailable(place);
}

// Only a listed place with the status "off" is refused. A place that isn't listed counts as on,
// and so does every place before the configuration has arrived.
bool NuviKit::IsRewardedPlacementAvailable(Text place) const {
    const auto& places = remoteConfig().ads_places;
    const auto found = std::ranges::find(places, place, &RCAdsPlaceDTO::place);
    return !HasRemoteConfig() || found == places.end() || found->status != "off";
}

bool NuviKit::showInterstitial(Text place, std::function<void()> onCloseCallback) {
    if (!InterstitialDisabled) return adsManager.ShowInterstitial(place, std::move(onCloseCallback));
    // With interstitials disabled the callback runs before this returns, so the caller must be
    // ready for the close by then.
    if (onCloseCallback) onCloseCallback();
    return true;
}

bool NuviKit::showInterstitialWithPopup(Text place, int countdown,
                                        const std::function<void()>& onShowCallback,
                                        std::function<void()> onCloseCallback) {
    // There are three ways: with the popup when the configuration allows it, without it and its
    // countdown when it doesn't, and with both callbacks at once when interstitials are disabled.
    if (!InterstitialDisabled && remoteConfig().ads_settings.nk_interstitial_popup_enabled)
        return adsManager.ShowInterstitialWithTimerPopUp(place, countdown, onShowCallback,
                                                         std::move(onCloseCallback));
    if (!InterstitialDisabled)
        return adsManager.ShowInterstitial(place, std::move(onCloseCallback), onShowCallback);
    if (onShowCallback) onShowCallback();
    if (onCloseCallback) onCloseCallback();
    return true;
}

void NuviKit::showRewarded(Text place, std::function<void(bool)> onCloseCallback) {
    if (!RewardedDisabled) return adsManager.ShowRewarded(place, std::move(onCloseCallback));
    // A disabled rewarded advertisement counts as watched to the end, so the reward is granted.
    if (onCloseCallback) onCloseCallback(true);
}

void NuviKit::trackRewardedOffer(Text place) {
    if (isInitialized())
        Call("trackRewardedOffer", {{"place", place}, {"extra", ""}, {"eventLimit", 1}});
    else
        NuviKitDebug::LogError("Wait for NuviKit initialization.");
}

void NuviKit::TrackEvent(Text name, const EventData& data) {
    Call("trackEvent", {{"name", name},
                        {"param1", data.param1},
                        {"param2", data.param2},
                        {"param3", data.param3},
                        {"param4", 0},
                        {"extra1", data.extra1},
                        {"extra2", data.extra2},
                        {"tag", data.tag},
                        {"context", data.context}});
}

// Reports one step to the native side and to both performance services. Only the start uses the
// name; Completed and Failed both end what was started for the segment.
void NuviKit::TrackStretch(Stretch stretch, Step step, const Json& arguments, Text name) {
    // The rows follow Stretch and the columns follow Step, so the order must change together with
    // those enums. Chunk and Failed give [1][2], "trackChunkFailed", and the tag "chunk_failed".
    static constexpr std::array<std::array<const char*, 3>, 2> calls{
        {{"trackLevelStarted", "trackLevelCompleted", "trackLevelFailed"},
         {"trackChunkStarted", "trackChunkCompleted", "trackChunkFailed"}}};
    static constexpr std::array steps{"_started", "_completed", "_failed"};
    Call(calls[std::size_t(stretch)][std::size_t(step)], arguments);

    const std::string segment = stretch == Stretch::Level ? "level" : "chunk";
    const std::string tag = segment + steps[std::size_t(step)];
    if (step == Step::Started) {
        perfomanceManager.StartTag(segment, name);
        performanceTracker.Open(segment, tag);
    } else {
        perfomanceManager.EndTag(segment);
        performanceTracker.Close(segment, tag);
    }
}

void NuviKit::trackScreen(Text screen) {
    Call("trackScreen", {{"screen", screen}, {"context", nullptr}});
    perfomanceManager.SetScreen(screen);
}

// Method and arguments are taken by value and moved into the action, since from another thread it
// runs after the caller has gone on.
void NuviKit::Call(std::string method, Json arguments) {
    threads.RunOnMainThread([this, method = std::move(method), arguments = std::move(arguments)] {
        bridge.Call(method, arguments);
    });
}

NuviKit::Json NuviKit::AskForJson(const std::string& method, const Json& arguments) {
    // References are enough here because the caller waits for the answer. From another thread that
    // wait lasts until the next Update, so the main thread must not be waiting for that thread
    // meanwhile, or neither goes on.
    return threads.RunOnMainThreadWithResult<Json>([&] { return bridge.Call(method, arguments); });
}

void NuviKit::HandleError(Text message) {
    NuviKitDebug::LogError(message);
    SendFailure(message);
}

// Hears of exceptions that the thread service caught, among them those thrown by bridge calls.
void NuviKit::HandleDispatchError(Text message) {
    NuviKitDebug::LogAlways("[NKThreadService]" + message);
    SendFailure(message);
}

// A report is itself a bridge call. If it throws on the main thread, the thread service catches
// that and calls HandleDispatchError, which comes back here; the flag ends the circle after one
// round.
void NuviKit::SendFailure(Text message) {
    if (isSendingFailure) return; // this very report has failed: the log is all there is left
    isSendingFailure = true;
    TrackEvent(FailureEvent, {.extra1 = message});
    isSendingFailure = false;
}

// Sends an error line with its scene and trace, at most once in the set time. After a report at
// 10.0 s, an error at 15.9 s is dropped, not kept for later, and one at 16.0 s is sent. The first
// always passes, as lastErrorReport starts at minus infinity.
void NuviKit::ReportLoggedError(Text line, const QorCommon::StackTrace& trace) {
    if (time - lastErrorReport < SecondsBetweenErrorReports) return;
    lastErrorReport = time;
    const std::string context =
        exceptionContext.empty() ? "" : "VortaExceptionContext: " + exceptionContext + " \n";
    TrackEvent(FailureEvent, {.extra1 = context + "[DebugService]: exception: " +
                                        Engine::WriteJson({{"Scene", scene}, {"Exception", line}}),
                              .extra2 = trace.ToText()});
}
