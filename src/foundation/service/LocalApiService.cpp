/*
 * Serves the game from local content: tracked events become lines in the log, texts come from a
 * sheet, and a rewarded advertisement closes at once. The tracking functions pass their arguments
 * to LogEvent, which turns each into text through the AsText overloads and joins them behind the
 * event's name. GetLocalizedString takes its text from the sheet that the constructor has read,
 * and fills in the values with Replace.
 */
#include "foundation/service/LocalApiService.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "engine/data/Files.h"
#include "engine/scene/Content.h"
#include "foundation/app/QorApp.h"

namespace QorCommon {

namespace {

// The overloads for texts, numbers and bool must stand before the one for CustomData and before
// LogEvent. Their argument types bring no lookup into this namespace, so one declared later would
// not be found there.
std::string AsText(const std::string& text) { return text; }
std::string AsText(int number) { return std::to_string(number); }
std::string AsText(float number) { return NumberText(number); }
// Without this overload a bool would be promoted to int and logged as 1 or 0.
std::string AsText(bool value) { return value ? "true" : "false"; }
std::string AsText(UsualSourceType source) { return std::to_string(int(source)); }
// The result is never empty, so LogEvent writes "type= source=" even when both fields are empty.
std::string AsText(const ItemNuviKitAnalyticInfo& info) {
    return "type=" + info.type + " source=" + info.source;
}
// The pairs come in the order of their keys, because the map is sorted: b = true and a = 3 give
// "a=3 b=true". An empty map gives an empty text, which LogEvent leaves out.
std::string AsText(const CustomData& data) {
    std::string text;
    for (const auto& [key, value] : data)
        text += (text.empty() ? "" : " ") + key + '=' +
                std::visit([](const auto& item) { return AsText(item); }, value);
    return text;
}

/// A line in the log; empty values are left out.
template <class... Values> void LogEvent(const std::string& name, const Values&... values) {
    // Both switches must be on. They are asked before any value is turned into text, so a silent
    // log costs little.
    if (!QorApp::IsAllLogsEnabled() || !QorApp::IsAnalyticsLogsEnabled()) return;
    std::string line = "event " + name;
    // The empty string in front keeps the list valid for events without values, and the test below
    // drops it. As empty texts vanish, a value's place in the line doesn't tell which parameter it
    // was.
    for (const std::string& value : {std::string(), AsText(values)...})
        if (!value.empty()) line += ' ' + value;
    Log::Info(line);
}

// Goes on behind what was put in, so a replacement that contains the sought text is not replaced
// again and the loop ends. The sought text must not be empty, since that would be found
// everywhere.
void Replace(std::string& text, std::string_view what, std::string_view with) {
    for (auto at = text.find(what); at != text.npos; at = text.find(what, at + with.size()))
        text.replace(at, what.size(), with);
}

} // namespace

// A sheet that can't be read counts as an empty one; each text is then its own key.
LocalApiService::LocalApiService()
    : texts(ReadFile(Content::File("texts/texts.csv")).value_or("")),
      currentLanguage(QorApp::ApplicationLanguage()) {}

std::string LocalApiService::GetLocalizedString(Text key, const std::vector<std::string>& values) {
    std::string text = texts.Get(key, GetLanguageCode(currentLanguage));
    // The first value belongs to {1}: "{1} of {2}" with 3 and 5 becomes "3 of 5". A mark without a
    // value stays in the text, and a value without a mark is ignored.
    for (std::size_t i = 0; i < values.size(); ++i)
        Replace(text, '{' + std::to_string(i + 1) + '}', values[i]);
    // The sheet writes a line break as a backslash and an n. It is turned last, so it works inside
    // the values too.
    Replace(text, "\\n", "\n");
    return text;
}

// Both notices arrive before this returns, the caller's callback ahead of the event. An empty
// callback is allowed.
void LocalApiService::ShowRewarded(Text, std::function<void(bool)> onCloseCallback) {
    if (onCloseCallback) onCloseCallback(false);
    RewardClosed(false);
}

void LocalApiService::TrackRewardedOffer(Text place) { LogEvent("rewarded_offer", place); }
// The unnamed flag is canResend; it has no effect here and is not logged.
void LocalApiService::TrackLevelStarted(int levelNumber, bool, Text tag, int score, Text extra1, int number,
                                        Text extra2, Text context) {
    LogEvent("level_started", levelNumber, tag, score, extra1, number, extra2, context);
}
void LocalApiService::TrackLevelCompleted(int levelNumber, Text tag, int score, Text extra1, int number,
                                          Text extra2, Text context) {
    LogEvent("level_completed", levelNumber, tag, score, extra1, number, extra2, context);
}
void LocalApiService::TrackLevelFailed(int levelNumber, Text tag, Text extra1, int number, Text extra2,
                                       Text context) {
    LogEvent("level_failed", levelNumber, tag, extra1, number, extra2, context);
}
void LocalApiService::TrackExtraLevelStarted() { LogEvent("extra_level_started"); }
void LocalApiService::TrackLevelExtraCompleted() { LogEvent("extra_level_completed"); }
void LocalApiService::TrackLevelExtraFailed() { LogEvent("extra_level_failed"); }
void LocalApiService::TrackChunkStarted(Text name, int sequenceNumber, const CustomData& customData) {
    LogEvent("chunk_started", name, sequenceNumber, customData);
}
void LocalApiService::TrackChunkFailed(const CustomData& customData, Text tag) {
    LogEvent("chunk_failed", customData, tag);
}
void LocalApiService::TrackChunkCompleted(const CustomData& customData, Text tag) {
    LogEvent("chunk_completed", customData, tag);
}
void LocalApiService::SoftInCome(int amount, int total, Text place) {
    LogEvent("soft_income", amount, total, place);
}
void LocalApiService::SoftOutCome(int amount, int total, Text place) {
    LogEvent("soft_outcome", amount, total, place);
}
void LocalApiService::HardInCome(int amount, int total, Text place) {
    LogEvent("hard_income", amount, total, place);
}
void LocalApiService::HardOutCome(int amount, int total, Text place) {
    LogEvent("hard_outcome", amount, total, place);
}
void LocalApiService::StartFpsTag(Text tagName) { LogEvent("fps_tag_started", tagName); }
void LocalApiService::EndFpsTag(Text tagName) { LogEvent("fps_tag_ended", tagName); }
// Logged under the same name as StartFpsTag; the seconds behind the tag tell the two apart.
void LocalApiService::StartTimeFpsTag(Text tagName, int seconds) {
    LogEvent("fps_tag_started", tagName, seconds);
}
// The source is logged as its number: "saw" with 2 owned, from Ads and without custom data, gives
// "event item saw 2 2".
void LocalApiService::TrackItem(Text item, int ownedItems, UsualSourceType source,
                                const CustomData& customData) {
    LogEvent("item", item, ownedItems, source, customData);
}
void LocalApiService::TrackItem(Text item, int ownedItems, UsualSourceType source,
                                const ItemNuviKitAnalyticInfo& info) {
    LogEvent("item", item, ownedItems, source, info);
}
void LocalApiService::TrackItemLoss(Text item, int ownedItems, UsualSourceType source,
                                    const CustomData& customData) {
    LogEvent("item_loss", item, ownedItems, source, customData);
}
void LocalApiService::TrackItemLoss(Text item, int ownedItems, UsualSourceType source,
                                    const ItemNuviKitAnalyticInfo& info) {
    LogEvent("item_loss", item, ownedItems, source, info);
}
void LocalApiService::UnlockItem(Text item) { LogEvent("item_unlocked", item); }
void LocalApiService::TrackTutorialStep(Text tutorialName, Text stepName) {
    LogEvent("tutorial_step", tutorialName, stepName);
}
void LocalApiService::TrackEvent(Text eventName, int param1Int, int param2Int, int param3Int, Text param1Str,
                                 Text param2Str) {
    // Zeros are not empty and stay in the line: the name "tap" with nothing else gives "event tap
    // 0 0 0".
    LogEvent(eventName, param1Int, param2Int, param3Int, param1Str, param2Str);
}
void LocalApiService::TrackTagEvent(Text eventName, Text tag, int param1Int, int param2Int, int param3Int,
                                    Text param1Str, Text param2Str) {
    // With an empty tag the line is the same as that of TrackEvent with equal values.
    LogEvent(eventName, tag, param1Int, param2Int, param3Int, param1Str, param2Str);
}
void LocalApiService::TrackAppLoaded() { LogEvent("app_loaded"); }
void LocalApiService::TrackClick(Text screenName, Text buttonName) {
    LogEvent("click", screenName, buttonName);
}
void LocalApiService::TrackScreen(Text screenName) { LogEvent("screen", screenName); }

} // namespace QorCommon
