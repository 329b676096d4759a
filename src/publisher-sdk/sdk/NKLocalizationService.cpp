/*
 * Keeps a list of text tables, one per language in order of preference, and answers a key from the
 * first table that has a text for it. The list is first filled from the shipped texts, and can
 * later be rebuilt from files that the native side delivers. A rebuild goes from ReadPaths to
 * Merge, which lets ChooseTable pick the delivered or the current table for each preferred
 * language. Along the way eventExtra collects a short history, which SetupRemoteMessages sends as
 * an event.
 */
#include "publisher-sdk/sdk/NKLocalizationService.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "foundation/extensions/StringExtensions.h"
#include "foundation/service/LocalizedTexts.h"
#include "publisher-sdk/sdk/NuviKit.h"
#include "publisher-sdk/sdk/NuviKitDebug.h"

#include <algorithm>

namespace NuviKitInternal {

using QorCommon::Join, QorCommon::LocalizedTexts, QorCommon::PlainLanguageCode;

namespace {

constexpr std::string_view FilePrefix = "nuvikit_localization_";

void LogOfTexts(const std::string& text) { NuviKitDebug::Log("[NKLocalizationService] " + text); }
void WarnOfTexts(const std::string& text) { NuviKitDebug::LogWarning("[NKLocalizationService] " + text); }

void Replace(std::string& text, std::string_view what, std::string_view with) {
    // The search goes on behind the inserted text, so a value that contains the placeholder itself
    // can't cause an endless loop.
    for (auto at = text.find(what); at != text.npos; at = text.find(what, at + with.size()))
        text.replace(at, what.size(), with);
}

} // namespace

// Starts over from the shipped texts, so tables delivered earlier are dropped. It asks the native
// side for the languages, and takes English when none come back.
void NKLocalizationService::InitializeLocalGameMessages() {
    LocalizedMessages.clear();
    std::vector<std::string> codes = GetPrioritizedLanguages();
    if (codes.empty()) {
        LogOfTexts("No prioritized languages provided.");
        codes = {"en"};
    } else {
        LogOfTexts("Priority languages: " + Join(codes, ", "));
        eventExtra = "priority: " + Join(codes, ", ") + " / ";
    }
    // The order of the codes becomes the order of the search in GetLocalizedMessage.
    for (const std::string& code : codes) AddLang(code);
    LogOfTexts("Setup local finished: " + JoinTableKeys());
    eventExtra += "local: " + JoinTableKeys() + " / ";
}

void NKLocalizationService::AddLang(const std::string& code) {
    const LocalizedTexts& shipped = LocalizedTexts::Shipped();
    // The column is the place of this language in each row of translations. A language that isn't
    // shipped adds no table, and the others still serve.
    const auto column = shipped.FindLanguage(code);
    if (!column) return WarnOfTexts("Resource for '" + code + "' not found at 'content/texts/texts.csv'");
    // The language is stored in its plain form because ChooseTable compares it with plain codes.
    Table table{PlainLanguageCode(shipped.GetLanguageCodes()[*column]), "", {}};
    std::string all;
    // The assignment on the right is done first: each translation goes into the table and is then
    // appended to the text that is hashed.
    for (const auto& [key, translations] : shipped.GetTexts())
        all += table.strings[key] = translations[*column];
    // std::hash may give other numbers with another standard library, so this one doesn't identify
    // the texts across platforms.
    table.hash = std::to_string(std::hash<std::string>()(all));
    LogOfTexts("Loaded from resources: " + table.Key());
    LocalizedMessages.push_back(std::move(table));
}

std::vector<std::string> NKLocalizationService::GetPrioritizedLanguages() const {
    std::vector<std::string> codes;
    // A failed question gives a null Json, over which the loop runs zero times. Entries that
    // aren't strings are skipped.
    for (const Json& code : kit.AskForJson("getPrioritizedLanguages"))
        if (code.is_string()) codes.push_back(code.get<std::string>());
    return codes;
}

std::string NKLocalizationService::JoinTableKeys() const {
    std::vector<std::string> keys;
    for (const Table& table : LocalizedMessages) keys.push_back(table.Key());
    return Join(keys, ", ");
}

// A key with an empty text counts as present here, while GetLocalizedMessage passes over it.
bool NKLocalizationService::HasLocalizedMessage(const std::string& key) const {
    return std::ranges::any_of(LocalizedMessages,
                               [&](const Table& table) { return table.strings.contains(key); });
}

std::pair<std::string, bool>
NKLocalizationService::GetLocalizedMessage(const std::string& key,
                                           const std::vector<std::string>& values) const {
    for (const Table& table : LocalizedMessages) {
        const auto found = table.strings.find(key);
        // An empty translation is treated like a missing one, so the next language gets its turn.
        if (found == table.strings.end() || found->second.empty()) continue;
        std::string text = found->second;
        // Placeholders count from 1: with the values {"5"}, "{1} coins" becomes "5 coins". One
        // without a value stays in the text as it is.
        for (std::size_t i = 0; i < values.size(); ++i)
            Replace(text, '{' + std::to_string(i + 1) + '}', values[i]);
        return {text, table.language.starts_with("en")};
    }
    // Known here means that the key is in some table but every text for it is empty; an unknown
    // key is in none. The two cases are logged differently, and both give the key back as the
    // text.
    const bool isKnown = HasLocalizedMessage(key);
    if (isKnown)
        WarnOfTexts("GetLocalizedMessage Key '" + key +
                    "' not found in any localization. Returning original code.");
    else if (QorCommon::QorApp::IsAnalyticsLogsEnabled())
        // Also without the kit's own log: nobody would look for it otherwise.
        Engine::Log::Warning("[NKLocalizationService] Key '" + key + "' not found. Returning code.");
    return {key, isKnown};
}

// Replaces all tables with the shipped ones for this language, and English behind it for keys that
// it lacks. An empty code leaves the tables as they are.
void NKLocalizationService::ChangeLanguage(const std::string& languageCode,
                                           const std::function<void(bool)>& onLanguageChanged) {
    if (languageCode.empty())
        WarnOfTexts("Empty language code passed to ChangeLanguage method.");
    else {
        LocalizedMessages.clear();
        AddLang(languageCode);
        AddLang("en");
        LogOfTexts("Setup local finished: " + JoinTableKeys());
        eventExtra += "local: " + JoinTableKeys() + " / ";
        // Last, since the native side may have newer tables for that language and bring them at once.
        kit.Call("overrideSystemLanguage", {{"code", languageCode}});
    }
    // True only says that the code wasn't empty: a language without shipped texts gets it, too.
    if (onLanguageChanged) onLanguageChanged(!languageCode.empty());
}

// The event is sent even when the list was unusable and the tables stayed as they were, so the
// history is reported either way.
void NKLocalizationService::SetupRemoteMessages(const std::string& data) {
    LogOfTexts("Remote localization data: " + data);
    if (const Paths delivered = ReadPaths(data); !delivered.empty()) Merge(delivered);
    kit.TrackEvent("nk_localization_vorta", {.extra1 = eventExtra});
}

// Maps each language to its file, by the file name without folder and extension:
// "a/nuvikit_localization_de.json" leaves "de" to be made plain. Bad entries are logged and
// skipped. When two files come down to the same language, the later one in the list wins.
NKLocalizationService::Paths NKLocalizationService::ReadPaths(const std::string& data) {
    std::string fault;
    const Json list = Engine::ParseJson(data, fault);
    if (!list.is_array()) return LogOfTexts("Failed to parse remote data JSON: " + fault), Paths();
    if (list.empty()) return WarnOfTexts("Remote localization paths are empty."), Paths();
    Paths paths;
    for (const Json& item : list) {
        const std::string path = item.is_string() ? item.get<std::string>() : "";
        const std::string name = std::filesystem::path(path).stem();
        // A name that is just the prefix is refused, since it names no language.
        if (name.starts_with(FilePrefix) && name.size() > FilePrefix.size())
            paths[PlainLanguageCode(name.substr(FilePrefix.size()))] = path;
        else
            LogOfTexts("Invalid filename format: " + path);
    }
    if (paths.empty()) LogOfTexts("No valid remote localization paths found.");
    return paths;
}

// Reads one delivered file, which must hold a text "hash" and an object "strings" with nothing but
// texts in it. One wrong entry rejects the whole file, so a table is never half filled;
// ChooseTable then logs it and falls back.
std::optional<NKLocalizationService::Table> NKLocalizationService::ReadTable(const std::string& path) {
    const auto text = Engine::ReadFile(path);
    if (!text) return LogOfTexts("File not exist: " + path), std::nullopt;
    std::string fault;
    const Json json = Engine::ParseJson(*text, fault);
    const Json strings = json.is_object() ? json.value("strings", Json()) : Json();
    if (!strings.is_object() || !json.value("hash", Json()).is_string() ||
        !std::ranges::all_of(strings, [](const Json& string) { return string.is_string(); }))
        return std::nullopt;
    // The language isn't taken from the file: ChooseTable fills it in from the code that it looked
    // up.
    return Table{"", json["hash"].get<std::string>(), strings.get<std::map<std::string, std::string>>()};
}

// Prefers a readable delivered table, then the current one, then none. The code must be in plain
// form, as both the tables and the paths are kept by it. The current table is handed out as a
// copy, because Merge still searches the old list for the languages that follow.
std::optional<NKLocalizationService::Table> NKLocalizationService::ChooseTable(const std::string& code,
                                                                               const Paths& delivered) {
    const auto current = std::ranges::find(LocalizedMessages, code, &Table::language);
    if (const auto path = delivered.find(code); path != delivered.end()) {
        if (auto table = ReadTable(path->second)) {
            // Equal hashes mean that the delivered texts are already in use.
            if (current != LocalizedMessages.end() && current->hash == table->hash) {
                LogOfTexts("Localization '" + code + "' with hash '" + table->hash + "' is relevant.");
                eventExtra += "loc " + code + " relevant / ";
                return *current;
            }
            LogOfTexts("Localization '" + code + "' updated to hash '" + table->hash + "'");
            eventExtra += "loc " + code + " updated / ";
            table->language = code;
            return table;
        }
        LogOfTexts("Can't parse remote '" + code + "'");
    }
    if (current != LocalizedMessages.end()) {
        LogOfTexts("Fallback keep existing '" + code + "' (no remote).");
        return *current;
    }
    LogOfTexts("No localization for '" + code + "' in remote or local.");
    eventExtra += "no loc '" + code + "' / ";
    return std::nullopt;
}

// Rebuilds the list in the order that the native side prefers now. Languages outside that order
// are dropped, delivered or not: with {"de", "en"} preferred, a delivered "fr" isn't even read.
// Without any preferred language the current tables stay.
void NKLocalizationService::Merge(const Paths& delivered) {
    const std::vector<std::string> codes = GetPrioritizedLanguages();
    if (codes.empty()) return LogOfTexts("Priority languages is empty.");
    std::vector<Table> merged;
    for (const std::string& code : codes)
        if (auto table = ChooseTable(PlainLanguageCode(code), delivered)) merged.push_back(std::move(*table));
    // Replaced only after the loop, since ChooseTable reads the current tables until then.
    LocalizedMessages = std::move(merged);
    LogOfTexts("Setup remote finished: " + JoinTableKeys());
    eventExtra += "remote: " + JoinTableKeys() + " / ";
}

} // namespace NuviKitInternal
