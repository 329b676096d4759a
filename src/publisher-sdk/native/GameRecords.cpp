/*
 * Decides which text of a setting the game may use. FindRecordFault compares a text with the
 * built-in copy, GetSoundRecord puts that copy in place of a faulty text, and FindRecordMistakes
 * finds lesser trouble by reading the text into its registered type. Shipped files pass through
 * these checks while the configuration is loaded.
 */
#include "publisher-sdk/native/GameRecords.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/scene/Content.h"
#include "foundation/Vocabulary.h"

GAME_RECORD(scalars, NuviKitGameConfig)

namespace Game {

namespace {

// A multimap, because one record can need several values. The pointer /levels/0/levelKey asks for
// at least one level, and for a key in it.
const std::multimap<std::string, Json::json_pointer>& GetRequiredValues() {
    static const std::multimap<std::string, Json::json_pointer> values = {
        {"levels_general_sequence", Json::json_pointer("/levels/0/levelKey")},
        {"player_upgrades_config", Json::json_pointer("/configs/0")},
        {"revives_remote_config", Json::json_pointer("/timerReviveInfo")},
        {"revives_remote_config", Json::json_pointer("/bombReviveInfo")}};
    return values;
}

bool IsSameKind(const Json& value, const Json& model) {
    // A number may stand for a boolean of the model, but not the reverse: 1 fits true, while true
    // doesn't fit 1.
    return value.is_number() ? model.is_number() || model.is_boolean() : value.type() == model.type();
}

/// Where a value is of another kind than in the model; empty when none is. The entries of a list are like the
/// first one of the model.
std::string FindWrongKind(const Json& value, const Json& model, const std::string& path = "") {
    if (value.is_null() && !path.empty()) return {}; // as if it were absent
    if (!IsSameKind(value, model)) return path.empty() ? "the whole" : path;
    for (const auto& [name, item] : value.items()) {
        if (!value.is_structured()) break;
        // An empty list in the model has no first entry, so the entries of the value go unchecked.
        // Fields unknown to the model are passed over too.
        const auto expected = value.is_array() ? model.begin() : model.find(name);
        if (expected == model.end()) continue;
        if (std::string fault = FindWrongKind(item, *expected, path + "/" + name); !fault.empty())
            return fault;
    }
    return {};
}

std::map<std::string, RecordTrial>& GetRecordTypes() {
    // Created on first use, because GAME_RECORD adds to it during static initialisation, whose
    // order across source files isn't fixed.
    static std::map<std::string, RecordTrial> types;
    return types;
}

std::string ReadShippedRecord(const std::string& key) {
    const std::string name = "config/game_settings/" + key;
    const auto file = ReadFile(Content::File(name + ".json"));
    if (!file) Content::ReportMissing("setting", name);
    std::string text = GetSoundRecord(key, file.value_or(""));
    for (const std::string& mistake : FindRecordMistakes(key, text))
        Content::ReportFault(name + ".json: " + mistake);
    return text;
}

} // namespace

std::string FindRecordFault(const std::string& key, const std::string& text) {
    const auto builtIn = GetBuiltInRecords().find(key);
    // Without a built-in copy there is no model and so no fault. GetSoundRecord relies on this:
    // whenever there is a fault, at(key) finds its copy.
    if (builtIn == GetBuiltInRecords().end()) return {};
    std::string fault, none;
    const Json record = ParseJson(text, fault);
    if (record.is_discarded()) return fault;
    if (const std::string path = FindWrongKind(record, ParseJson(builtIn->second, none)); !path.empty())
        return path + " is of the wrong kind";
    // The comparison of kinds passes over absent fields, so the indispensable ones are looked for
    // separately.
    const auto [first, last] = GetRequiredValues().equal_range(key);
    for (auto required = first; required != last; ++required)
        if (!record.contains(required->second)) return required->second.to_string() + " is missing";
    return {};
}

std::string GetSoundRecord(const std::string& key, const std::string& text) {
    const std::string fault = FindRecordFault(key, text);
    if (fault.empty()) return text;
    Content::ReportFault("The setting \"" + key + "\" is replaced by the built-in one: " + fault);
    return GetBuiltInRecords().at(key);
}

bool AddRecordType(const std::string& key, RecordTrial read) {
    // False when the key is already taken; the first reader then stays.
    return GetRecordTypes().emplace(key, read).second;
}

std::vector<std::string> FindRecordMistakes(const std::string& key, const std::string& text) {
    const auto type = GetRecordTypes().find(key);
    if (type == GetRecordTypes().end() || text.empty()) return {};
    std::string fault;
    RecordReading reading;
    reading.reportsUnknownFields = true;
    type->second(ParseJson(text, fault), reading);
    return reading.problems;
}

NuviKitGameConfig LoadShippedGameConfig() {
    NuviKitGameConfig config;
    ForEachField(config, [](const char* name, auto& field) {
        // Text fields are the records, each loaded from the file that bears the field's name.
        if constexpr (std::is_same_v<decltype(field), std::string&>) field = ReadShippedRecord(name);
    });
    std::string fault;
    RecordReading reading;
    // Problems of this reading are not reported here: ReadShippedRecord has already reported those
    // of the same text.
    FromJson(ParseJson(ReadShippedRecord("scalars"), fault), config, reading);
    return config;
}

NuviKitGameConfig& GetShippedGameConfig() {
    static NuviKitGameConfig config = LoadShippedGameConfig();
    return config;
}

} // namespace Game
