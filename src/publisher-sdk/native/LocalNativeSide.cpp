/*
 * Answers calls by looking their name up in a table of member functions, and sends news back
 * through the callbacks. InitIfNeeded notes the time, Update waits until secondsToStart have
 * passed, and Start reports the states and delivers configuration and texts in between. The
 * configuration delivered last is shared: the answers about advertisements, the banner and GDPR
 * read it. Callbacks have to be set before Start runs, as it uses them unchecked.
 */
#include "publisher-sdk/native/LocalNativeSide.h"

#include "engine/data/RecordWriting.h"
#include "engine/run/Desktop.h"
#include "engine/scene/Content.h"
#include "foundation/service/LocalizedTexts.h"
#include "publisher-sdk/native/Delivery.h"
#include "publisher-sdk/sdk/NKLocalizationService.h"

#include <unistd.h>

#include <algorithm>
#include <map>

namespace NuviKitInternal {

namespace {

constexpr char IsFromNuviKit[] = "is_from_nuvikit";
// Compared exactly with the configured country, which therefore has to be a two-letter code in
// capitals.
constexpr std::string_view EuropeanEconomicArea[] = {
    "AT", "BE", "BG", "CY", "CZ", "DE", "DK", "EE", "ES", "FI", "FR", "GR", "HR", "HU", "IE",
    "IS", "IT", "LI", "LT", "LU", "LV", "MT", "NL", "NO", "PL", "PT", "RO", "SE", "SI", "SK"};

/// Whether something is asked, which is nothing to report.
bool IsQuestion(std::string_view method) { return method.starts_with("is") || method.starts_with("get"); }

} // namespace

const std::map<std::string_view, LocalNativeSide::Answer>& LocalNativeSide::Answers() {
    using Side = LocalNativeSide;
    // The keys are views of literals, which live as long as the program. Both questions about
    // availability share one answer, so the kind of advertisement makes no difference to it.
    static const std::map<std::string_view, Answer> answers = {
        {"initIfNeeded", &Side::InitIfNeeded},
        {"getRuntimeInfo", &Side::GetRuntimeInfo},
        {"getFreeMemory", &Side::GetFreeMemory},
        {"getPrioritizedLanguages", &Side::GetPrioritizedLanguages},
        {"getCurrentLanguage", &Side::GetCurrentLanguage},
        {"overrideSystemLanguage", &Side::OverrideSystemLanguage},
        {"requestRemoteConfigUpdate", &Side::RequestRemoteConfigUpdate},
        {"requestConfigMigration", &Side::RequestConfigMigration},
        {"isGdprApplicable", &Side::IsGdprApplicable},
        {"revokeGdprConsent", &Side::OpenSupportPage},
        {"openSupportPage", &Side::OpenSupportPage},
        {"isInterstitialAvailable", &Side::IsAdAvailable},
        {"isRewardedAvailable", &Side::IsAdAvailable},
        {"showInterstitial", &Side::ShowInterstitial},
        {"showRewarded", &Side::ShowRewarded},
        {"showBanner", &Side::ShowBanner},
        {"hideBanner", &Side::HideBanner}};
    return answers;
}

// The parameter has been moved from by the time the log is made, hence this->folder. That member
// is declared before log, so it is initialised first.
LocalNativeSide::LocalNativeSide(std::filesystem::path folder, Engine::SavedValues& savedValues,
                                 const Engine::Clock& clock, NativeScreens& screens)
    : folder(std::move(folder)), savedValues(savedValues), clock(clock), screens(screens),
      log(this->folder, clock) {}

Json LocalNativeSide::Call(std::string_view method, const Json& arguments) {
    // Written before the lookup, so a method that the table lacks is logged as well; its answer is
    // null.
    if (!IsQuestion(method)) log.Write("call", method, arguments);
    const auto answer = Answers().find(method);
    return answer == Answers().end() ? Json() : (this->*answer->second)(arguments);
}

void LocalNativeSide::Update() {
    // With infinity for secondsToStart the comparison never holds, and the start never comes.
    if (isStarting && clock.UnscaledTime() >= startTime + secondsToStart) Start();
}

Json LocalNativeSide::InitIfNeeded(const Json&) {
    isStarting = true;
    // IsAdAvailable counts skip_after_start from this moment too, not from the end of the start.
    startTime = clock.UnscaledTime();
    Update(); // mostly at once: the game is ready before its first frame
    return {};
}

void LocalNativeSide::Start() {
    // Cleared first, so that an Update from within a callback doesn't start again.
    isStarting = false;
    for (int state = 1; state <= 7; ++state) {
        log.Write("callback", "onInitStateChanged", {{"number", state}});
        callbacks->OnInitStateChanged(state, float(state) / 7);
        // Configuration and texts go out after state 3, at a progress of 3/7, and before state 4
        // is reported.
        if (state != 3) continue;
        DeliverConfig();
        DeliverTexts();
    }
}

void LocalNativeSide::DeliverConfig() {
    // Unless another value has been saved, 1 is assumed and the tester's file takes part.
    config = Delivery::PackConfig(folder, savedValues.GetInt(IsFromNuviKit, 1) == 1);
    // The configuration is packed afresh each time, so a segment asked for earlier has to be put
    // in again.
    if (segment) config.runtime.segment = *segment;
    const std::string text = WriteJson(Engine::ToJson(config));
    const auto path = Delivery::Put(folder, "delivered_config.json", text);
    log.Write("callback", "onRemoteConfigUpdated", {{"path", path.value_or("")}});
    // The receiver gets the path of the written file or, when none could be written, the JSON
    // itself. The log has an empty path in that case.
    callbacks->OnRemoteConfigUpdated(path.value_or(text));
}

void LocalNativeSide::DeliverTexts() {
    const std::vector<std::string> files = Delivery::PackTexts(folder);
    // Without files of a tester there is nothing to add to the shipped texts, so no report is
    // made.
    if (files.empty() || !callbacks) return;
    const std::string data = WriteJson(files);
    log.Write("callback", "onLocalizationsUpdated", {{"data", data}});
    callbacks->OnLocalizationsUpdated(data);
}

Json LocalNativeSide::GetRuntimeInfo(const Json&) {
    // The answer is JSON written out as one text, not an object.
    return WriteJson({{"version", "1.0.0"},
                      {"idfa", ""},
                      {"idfv", ""},
                      {"deviceOs", "Linux"},
                      {"deviceModel", ""},
                      {"language", GetLanguages().front()}});
}

Json LocalNativeSide::GetFreeMemory(const Json&) {
    // Free pages divided by the pages in a megabyte: with pages of 4096 bytes that is 256, so
    // 262144 free pages give 1024.
    return sysconf(_SC_AVPHYS_PAGES) / (1024 * 1024 / sysconf(_SC_PAGESIZE)); // MB
}

// The saved override comes first, then the languages of the desktop, then English. With "fr" saved
// and a desktop of "de" and "fr", the result is fr, de, en if the game has all three. Callers take
// the front unchecked, so they count on the shipped texts knowing "en".
std::vector<std::string> LocalNativeSide::GetLanguages() const {
    std::vector<std::string> wanted = Engine::Desktop::GetLanguages(), languages;
    wanted.insert(wanted.begin(), savedValues.GetString(NKLocalizationService::OVERRIDE_LANGUAGE));
    wanted.push_back("en");
    const auto& texts = QorCommon::LocalizedTexts::Shipped();
    for (const std::string& code : wanted) {
        const auto found = texts.FindLanguage(code);
        // The game's own code is kept rather than the wanted one, so two codes that lead to the
        // same language count once.
        const std::string language = found ? texts.GetLanguageCodes()[*found] : "";
        if (found && !std::ranges::count(languages, language)) languages.push_back(language);
    }
    return languages;
}

Json LocalNativeSide::OverrideSystemLanguage(const Json& arguments) {
    savedValues.SetString(NKLocalizationService::OVERRIDE_LANGUAGE, arguments.value("code", ""));
    DeliverTexts();
    return {};
}

Json LocalNativeSide::RequestRemoteConfigUpdate(const Json&) {
    // The callback runs inside this call, before the caller has its answer.
    DeliverConfig();
    return true;
}

/// "1.0.0.3" asks for segment 3.
Json LocalNativeSide::RequestConfigMigration(const Json& arguments) {
    const std::string version = arguments.value("sourceVersion", "");
    // Three dots mean a fourth part, which is the segment. "1.0.0" has none and gives 0, as does
    // "1.0.0.x", because atoi finds no number there.
    const bool hasSegment = std::ranges::count(version, '.') == 3;
    segment = hasSegment ? std::atoi(version.c_str() + version.rfind('.') + 1) : 0;
    DeliverConfig();
    return {};
}

Json LocalNativeSide::IsGdprApplicable(const Json&) {
    return std::ranges::count(EuropeanEconomicArea, config.runtime.country) > 0;
}

Json LocalNativeSide::OpenSupportPage(const Json&) {
    // Made absolute so that it doesn't depend on the working directory of whatever opens it.
    Engine::Desktop::OpenAddress(absolute(Engine::Content::File("support.html")).string());
    return "";
}

/// A place that isn't listed is on, and has no pauses. Of a group's pauses those count that the game ships.
Json LocalNativeSide::IsAdAvailable(const Json& arguments) {
    if (isAdShown) return false;
    const auto place =
        std::ranges::find(config.ads_places, arguments.value("place", ""), &RCAdsPlaceDTO::place);
    if (place == config.ads_places.end()) return true;
    if (place->status == "off") return false;
    const auto group = std::ranges::find(config.ads_groups, place->group, &RCAdsGroupDTO::group);
    if (group == config.ads_groups.end()) return true;
    // An advertisement that has never closed imposes no pause. One closed at 100 with a pause of
    // 30 blocks until 130.
    const auto isOver = [&](std::optional<double> since, int seconds) {
        return !since || clock.UnscaledTime() >= *since + seconds;
    };
    // All three pauses must be over, so a rewarded advertisement can hold back an interstitial and
    // the other way round.
    return isOver(startTime, group->skip_after_start) &&
           isOver(lastInterstitial, group->skip_after_interstitial) &&
           isOver(lastRewarded, group->skip_after_rewarded);
}

Json LocalNativeSide::ShowInterstitial(const Json& arguments) {
    return ShowAd(NativeScreens::AdKind::Interstitial, arguments.value("place", ""));
}

Json LocalNativeSide::ShowRewarded(const Json& arguments) {
    return ShowAd(NativeScreens::AdKind::Rewarded, arguments.value("place", ""));
}

bool LocalNativeSide::ShowAd(NativeScreens::AdKind kind, const std::string& place) {
    // Tests and sets the flag in one step. It is set before the screen opens, and only the closing
    // callback clears it, so until that comes each further advertisement is refused.
    if (std::exchange(isAdShown, true)) return false;
    screens.ShowAd(kind, place, [this, kind](bool isRewarded) {
        // The flag and the closing time are set before the callbacks, so that a game which asks
        // for the next advertisement from within one gets an answer that counts this one.
        isAdShown = false;
        const bool isInterstitial = kind == NativeScreens::AdKind::Interstitial;
        (isInterstitial ? lastInterstitial : lastRewarded) = clock.UnscaledTime();
        if (isInterstitial) {
            log.Write("callback", "onInterstitialClosed", {});
            callbacks->OnInterstitialClosed();
        } else {
            log.Write("callback", "onRewardedClosed", {{"rewarded", isRewarded}});
            callbacks->OnRewardedClosed(isRewarded);
        }
    });
    return true;
}

Json LocalNativeSide::ShowBanner(const Json&) {
    // A banner that the configuration disables is neither shown nor reported.
    if (config.ads_settings.banner_disabled) return {};
    screens.ShowBanner();
    log.Write("callback", "onBannerShown", {});
    callbacks->OnBannerDisplayStarted();
    return {};
}

Json LocalNativeSide::HideBanner(const Json&) {
    screens.HideBanner();
    return {};
}

} // namespace NuviKitInternal
