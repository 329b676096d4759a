/*
 * Translates the game's service calls into calls on the publisher's kit. Advertisements pass
 * through saved switches and a flag that lets one rewarded request run at a time; their results
 * come back through callbacks into the controller. Reports are packed as JSON fields, with small
 * private helpers building the payload that related methods share. The saved preferences also
 * remember the last started level, which keeps a repeated start from being reported twice.
 */
#include "publisher-sdk/NuviKitController.h"

#include "engine/data/RecordWriting.h"
#include "foundation/app/QorApp.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

using QorCommon::CustomPlayerPrefs, Engine::Json, Engine::WriteJson;

namespace {

/// Speaks as long as somebody wants to read of reports and advertisements.
class AnalyticsLogger final : public QorCommon::IQorLogger {
    // The setting is read for each message, so switching it takes effect at once. Errors below are
    // written whatever it says.
    void Log(std::string_view message) override {
        if (QorCommon::QorApp::IsAnalyticsLogsEnabled()) QorCommon::CustomDebug::Log(message);
    }
    void LogWarning(std::string_view message) override {
        if (QorCommon::QorApp::IsAnalyticsLogsEnabled()) QorCommon::CustomDebug::LogWarning(message);
    }
    void LogError(std::string_view message) override { QorCommon::CustomDebug::LogError(message); }
};

/// An empty text counts as none.
Json TextOrNone(const std::string& text) { return text.empty() ? Json() : Json(text); }

// Each value is a variant; the visit picks the conversion for the type it holds. Data without
// entries gives an empty object, not null.
Json ToJsonObject(const QorCommon::CustomData& data) {
    Json object = Json::object();
    for (const auto& [key, value] : data)
        std::visit([&](const auto& item) { object[key] = Engine::ToJson(item); }, value);
    return object;
}

// Data without entries skips the JSON writer, so no empty object is sent as text.
std::string WriteCustomData(const QorCommon::CustomData& data) {
    return data.empty() ? "" : WriteJson(ToJsonObject(data));
}

} // namespace

NuviKitController::NuviKitController(NuviKit& kit)
    : kit(kit), logger(std::make_shared<QorCommon::PrefixLoggerDecorator>(
                    std::make_shared<AnalyticsLogger>(), "<color=yellow>[NuviKitController]</color>\n")) {
    // The kit's switches say "disabled", hence the negation. Both are set here from the saved
    // choice, so it holds from the start.
    kit.InterstitialDisabled = kit.BannerDisabled = !IsAdsEnabledInDebug();
}

// Version "1.2" with segment 3 reads "1.2.3".
std::string NuviKitController::NuviKitVersion() const {
    return kit.runtimeInfo().version + '.' + std::to_string(kit.remoteConfig().runtime.segment);
}

// A device on which nothing was saved reads 1, so advertisements start out enabled.
bool NuviKitController::IsAdsEnabledInDebug() const {
    return CustomPlayerPrefs::GetStore().GetInt(IS_ADS_ENABLED_IN_DEBUG, 1) == 1;
}

void NuviKitController::SetAdsEnabledInDebug(bool isEnabled) {
    CustomPlayerPrefs::GetStore().SetInt(IS_ADS_ENABLED_IN_DEBUG, isEnabled);
    kit.InterstitialDisabled = kit.BannerDisabled = !isEnabled;
    // Switching off also takes the banner down. Switching on does not bring it back; that takes a
    // new ShowBanner.
    if (!isEnabled) HideBanner();
}

// Like the debug switch, this is true until something else has been saved.
bool NuviKitController::IsFromNuviKit() const {
    return CustomPlayerPrefs::GetStore().GetInt(IS_FROM_NUVI_KIT, 1) == 1;
}

void NuviKitController::SetFromNuviKit(bool isFromNuviKit) {
    QorCommon::Extensions::Log(logger, std::string("IsFromNuviKit: ") + (isFromNuviKit ? "True" : "False"));
    CustomPlayerPrefs::GetStore().SetInt(IS_FROM_NUVI_KIT, isFromNuviKit);
}

// ShowCustomRateUs writes the 1 that opens this gate for interstitials and the banner.
bool NuviKitController::IsAdsAvailable() {
    return CustomPlayerPrefs::GetStore().GetInt(IS_ADS_AVAILABLE) == 1;
}

// With the gate shut nothing is passed to the kit, and this call leads to no InterstitialClosed. A
// caller must not wait for that event without checking first.
void NuviKitController::ShowInterstitial(Text place) {
    if (IsAdsAvailable()) kit.showInterstitial(place, [this] { InterstitialClosed(); });
}

bool NuviKitController::IsInterstitialAvailable(Text place) {
    return IsAdsAvailable() && kit.isInterstitialAvailable(place);
}

// Neither the rating gate nor the debug switch is asked here. A request made while another is open
// is refused with a warning, and its callback is dropped without being called.
void NuviKitController::ShowRewarded(Text place, std::function<void(bool)> onCloseCallback) {
    if (isWaitingRewardedAds)
        return QorCommon::Extensions::LogWarning(
            logger, "Already waiting for rewarded ads to close. Please wait until the current ad "
                    "is closed before showing another one.");
    // Set before the kit is called: if the kit answered within showRewarded, setting it afterwards
    // would leave it true and block later requests.
    isWaitingRewardedAds = true;
    QorCommon::Extensions::Log(logger, "Show rewarded ad for place: <color=yellow>" + place + "</color>");
    kit.showRewarded(place, [this, onClose = std::move(onCloseCallback)](bool isRewarded) {
        // The caller's callback runs while the flag is still set, so a rewarded request made
        // inside it is refused. By the time RewardClosed is raised, a new one is accepted.
        if (onClose) onClose(isRewarded);
        isWaitingRewardedAds = false;
        RewardClosed(isRewarded);
    });
}

void NuviKitController::ShowBanner() {
    QorCommon::Extensions::Log(logger, "Show banner ad");
    if (IsAdsAvailable()) kit.showBanner();
}

// Hiding asks no gate, so a banner can be taken down whatever the switches say.
void NuviKitController::HideBanner() {
    kit.hideBanner();
    QorCommon::Extensions::Log(logger, "Hide banner ad");
}

std::string NuviKitController::AvailableStringForRewarded(Text place) {
    return IsRewardedAvailable(place) ? AVAILABLE : UNAVAILABLE;
}

// Shared by the three level reports. An empty context is sent as null, while the other texts go
// out as they are. The level is sent twice, as a number among the fields and as text, "7" for 7,
// to name the stretch.
void NuviKitController::TrackLevel(NuviKit::Step step, int level, Text tag, int score, Text extra1,
                                   int number, Text extra2, Text context) {
    kit.TrackStretch(NuviKit::Stretch::Level, step,
                     {{"level", level},
                      {"score", score},
                      {"number", number},
                      {"extra1", extra1},
                      {"extra2", extra2},
                      {"tag", tag},
                      {"context", TextOrNone(context)}},
                     std::to_string(level));
}

void NuviKitController::TrackLevelStarted(int levelNumber, bool canResend, Text tag, int score, Text extra1,
                                          int number, Text extra2, Text context) {
    auto& store = CustomPlayerPrefs::GetStore();
    const std::string level = std::to_string(levelNumber);
    // If 7 was the last level started, another start of 7 is sent only with canResend, while a
    // start of 8 is sent in either case. The number is saved, so this also holds after the game is
    // restarted.
    if (canResend || store.GetString(LAST_STARTED_LEVEL_KEY) != level)
        TrackLevel(NuviKit::Step::Started, levelNumber, tag, score, extra1, number, extra2, context);
    store.SetString(LAST_STARTED_LEVEL_KEY, level);
}

void NuviKitController::TrackLevelCompleted(int levelNumber, Text tag, int score, Text extra1, int number,
                                            Text extra2, Text context) {
    TrackLevel(NuviKit::Step::Completed, levelNumber, tag, score, extra1, number, extra2, context);
    // Completion replaces the remembered number, so playing the same level again is reported as a
    // new start.
    CustomPlayerPrefs::GetStore().SetString(LAST_STARTED_LEVEL_KEY, "");
}

void NuviKitController::TrackLevelFailed(int levelNumber, Text tag, Text extra1, int number, Text extra2,
                                         Text context) {
    // No score is passed in, so 0 is sent. The remembered level stays, so a retry of the same
    // level is reported as started only with canResend.
    TrackLevel(NuviKit::Step::Failed, levelNumber, tag, 0, extra1, number, extra2, context);
}

// Of these there is never more to tell.
void NuviKitController::TrackExtraLevelStarted() { kit.Call("trackLevelExtraStarted"); }
void NuviKitController::TrackLevelExtraCompleted() { kit.Call("trackLevelExtraCompleted"); }
void NuviKitController::TrackLevelExtraFailed() { kit.Call("trackLevelExtraFailed"); }

// Name and number together identify the stretch: "cave" and 3 give "cave|3". The reports of its
// end below pass no such name.
void NuviKitController::TrackChunkStarted(Text name, int sequenceNumber, const CustomData& customData) {
    kit.TrackStretch(NuviKit::Stretch::Chunk, NuviKit::Step::Started,
                     {{"name", name},
                      {"number", sequenceNumber},
                      {"paramsJson", WriteCustomData(customData)},
                      {"tag", ""},
                      {"context", nullptr}},
                     name + '|' + std::to_string(sequenceNumber));
}

// The fields do not say which chunk has failed; just its data and tag are sent.
void NuviKitController::TrackChunkFailed(const CustomData& customData, Text tag) {
    kit.TrackStretch(NuviKit::Stretch::Chunk, NuviKit::Step::Failed,
                     {{"paramsJson", WriteCustomData(customData)}, {"tag", tag}, {"context", nullptr}});
}

void NuviKitController::TrackChunkCompleted(const CustomData& customData, Text tag) {
    kit.TrackStretch(NuviKit::Stretch::Chunk, NuviKit::Step::Completed,
                     {{"paramsJson", WriteCustomData(customData)}, {"tag", tag}, {"context", nullptr}});
}

// Builds the one payload behind the four currency reports. Amounts go out as given, without a
// change of sign, so the method's name alone tells income from spending.
void NuviKitController::TrackCurrency(const char* method, int amount, int total, Text place) {
    kit.Call(method,
             {{"amount", amount}, {"total", total}, {"place", place}, {"extra", ""}, {"context", nullptr}});
}

void NuviKitController::SoftInCome(int amount, int total, Text place) {
    TrackCurrency("trackSoftIncome", amount, total, place);
}
void NuviKitController::SoftOutCome(int amount, int total, Text place) {
    TrackCurrency("trackSoftOutcome", amount, total, place);
}
void NuviKitController::HardInCome(int amount, int total, Text place) {
    TrackCurrency("trackHardIncome", amount, total, place);
}
void NuviKitController::HardOutCome(int amount, int total, Text place) {
    TrackCurrency("trackHardOutcome", amount, total, place);
}

// Tags started by hand and tags with a time limit are both marked "manual". Ending one needs the
// same name that started it.
void NuviKitController::StartFpsTag(Text tagName) { kit.GetPerfomanceManager().StartTag(tagName, "manual"); }
void NuviKitController::EndFpsTag(Text tagName) { kit.GetPerfomanceManager().EndTag(tagName); }
void NuviKitController::StartTimeFpsTag(Text tagName, int seconds) {
    kit.GetPerfomanceManager().StartTimeTag(tagName, seconds, "manual");
}

// All item reports end here, and differ in the kit's method and in the custom data. An empty
// object, or the bare braces of UnlockItem, skips the JSON writer.
void NuviKitController::TrackItem(const char* method, Text item, int ownedItems, int source,
                                  const Json& customData) {
    kit.Call(method, {{"name", item},
                      {"ownedItems", ownedItems},
                      {"sourceType", source},
                      {"paramsJson", customData.empty() ? "" : WriteJson(customData)},
                      {"context", nullptr}});
}

void NuviKitController::TrackItem(Text item, int ownedItems, UsualSourceType source,
                                  const CustomData& customData) {
    TrackItem("trackItem", item, ownedItems, int(source), ToJsonObject(customData));
}
void NuviKitController::TrackItem(Text item, int ownedItems, UsualSourceType source,
                                  const ItemNuviKitAnalyticInfo& info) {
    // The braces build an object with two fields, so this form always sends custom data, even if
    // both texts are empty.
    TrackItem("trackItem", item, ownedItems, int(source), {{"type", info.type}, {"source", info.source}});
}
void NuviKitController::TrackItemLoss(Text item, int ownedItems, UsualSourceType source,
                                      const CustomData& customData) {
    TrackItem("trackItemLoss", item, ownedItems, int(source), ToJsonObject(customData));
}
void NuviKitController::TrackItemLoss(Text item, int ownedItems, UsualSourceType source,
                                      const ItemNuviKitAnalyticInfo& info) {
    TrackItem("trackItemLoss", item, ownedItems, int(source), {{"type", info.type}, {"source", info.source}});
}
// An unlock goes out under the same method as a gained item, with nothing owned and source 0.
void NuviKitController::UnlockItem(Text item) { TrackItem("trackItem", item, 0, 0, {}); }

void NuviKitController::TrackTutorialStep(Text tutorialName, Text stepName) {
    kit.Call("trackTutorialStep", {{"name", tutorialName}, {"step", stepName}, {"context", nullptr}});
}

// The designated initialisers leave the fields not named here at their defaults. The second text
// is sent as the context.
void NuviKitController::TrackEvent(Text eventName, int param1Int, int param2Int, int param3Int,
                                   Text param1Str, Text param2Str) {
    kit.TrackEvent(eventName, {.param1 = param1Int,
                               .param2 = param2Int,
                               .param3 = param3Int,
                               .extra1 = param1Str,
                               .context = param2Str});
}

// Differs from TrackEvent in more than the tag: the second text goes out as extra2, and the
// context keeps its default.
void NuviKitController::TrackTagEvent(Text eventName, Text tag, int param1Int, int param2Int, int param3Int,
                                      Text param1Str, Text param2Str) {
    kit.TrackEvent(eventName, {.param1 = param1Int,
                               .param2 = param2Int,
                               .param3 = param3Int,
                               .extra1 = param1Str,
                               .extra2 = param2Str,
                               .tag = tag});
}

void NuviKitController::TrackClick(Text screenName, Text buttonName) {
    kit.Call("trackClick", {{"screen", screenName}, {"element", buttonName}, {"context", nullptr}});
}

// The request goes to the kit, and the result is false whatever becomes of it.
bool NuviKitController::ShowRateUsPopup() {
    ShowCustomRateUs();
    return false;
}

void NuviKitController::ShowCustomRateUs() {
    // Saved before the popup is asked for, so the gate opens at the request, not at the player's
    // answer.
    CustomPlayerPrefs::GetStore().SetInt(IS_ADS_AVAILABLE, 1);
    kit.Call("showCustomRateAppPopup", {{"rate", 0}});
}

std::string NuviKitController::GetLocalizedString(Text key, const std::vector<std::string>& values) {
    std::string text = kit.getLocalizedString(key, values);
    // Texts may hold a backslash and an n as two characters, which become one line break: seven
    // characters of "Hi\nyou" turn into six. The search goes on from the replaced spot, and as a
    // line break cannot match again, the loop ends.
    for (auto at = text.find("\\n"); at != text.npos; at = text.find("\\n", at)) text.replace(at, 2, "\n");
    return text;
}

void NuviKitController::RequestConfigMigration(Text newConfigVersion) {
    kit.Call("requestConfigMigration", {{"sourceVersion", newConfigVersion}});
}
