/*
 * Builds what is delivered by laying the files of a folder over what ships. PackConfig returns the
 * merged configuration as a value, while PackTexts writes each merged table through Put and
 * returns the paths. A file that can't be used is logged and the shipped content stands.
 */
#include "publisher-sdk/native/Delivery.h"

#include "engine/data/Files.h"
#include "engine/scene/RecordFile.h"
#include "foundation/service/LocalizedTexts.h"
#include "publisher-sdk/native/GameRecords.h"

#include <algorithm>

namespace NuviKitInternal::Delivery {

using Engine::Json, Engine::WriteJson;
namespace fs = std::filesystem;

namespace {

/// An object; anything else is logged.
Json ReadObject(const fs::path& file) {
    // Preset for a text that parses but is no object, such as a list, where the parser has no
    // error to tell.
    std::string fault = "no {…}";
    Json json = Engine::ParseJson(Engine::ReadFile(file).value_or(""), fault);
    if (json.is_object()) return json;
    Engine::Log::Error(file.filename().string() + " is left out: " + fault);
    return Json::object();
}

// Takes its own copy of the JSON, because records in it are rewritten as texts before FromJson
// reads the whole.
void LayOver(RemoteConfig& config, Json own) {
    // Records are delivered as texts, and only those that the game can use.
    if (const auto settings = own.find("game_settings"); settings != own.end() && settings->is_object())
        Engine::ForEachField(config.game_settings, [&](const char* name, const auto& field) {
            if constexpr (std::is_same_v<decltype(field), const std::string&>) {
                const auto record = settings->find(name);
                if (record == settings->end() || record->is_null()) return;
                std::string text = record->is_string() ? record->get<std::string>() : WriteJson(*record);
                // A faulty record gives way to the built-in copy, not to the shipped file.
                // Mistakes are then sought in the text that will really be used.
                text = Game::GetSoundRecord(name, text);
                for (const std::string& mistake : Game::FindRecordMistakes(name, text))
                    Engine::Log::Error(std::string("remote_config.json: ") + name + "." + mistake);
                *record = std::move(text);
            }
        });
    Engine::RecordReading reading;
    reading.reportsUnknownFields = true;
    for (const auto& [name, section] : own.items())
        if (section.is_null()) reading.Problem(name + " is null");
    FromJson(own, config, reading);
    for (const std::string& problem : reading.problems) Engine::Log::Error("remote_config.json: " + problem);
}

} // namespace

RemoteConfig PackConfig(const fs::path& folder, bool withOwnConfig) {
    RemoteConfig config;
    if (const auto shipped = Engine::LoadRecord<RemoteConfig>("configuration", "config/services"))
        config = *shipped;
    // Replaces any game settings from the services record. It is a copy, so what LayOver changes
    // stays out of the shared shipped settings.
    config.game_settings = Game::GetShippedGameConfig();
    const fs::path own = folder / "remote_config.json";
    std::error_code error;
    if (withOwnConfig && !folder.empty() && fs::exists(own, error)) LayOver(config, ReadObject(own));
    return config;
}

std::vector<std::string> PackTexts(const fs::path& folder) {
    constexpr std::string_view prefix = "nuvikit_localization_";
    const auto& shipped = QorCommon::LocalizedTexts::Shipped();
    std::vector<std::string> files;
    std::error_code error;
    if (folder.empty()) return files;
    // With the error code, a folder that can't be opened gives an empty range instead of an
    // exception.
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error)) {
        const std::string name = entry.path().stem().string();
        if (!name.starts_with(prefix) || entry.path().extension() != ".json") continue;
        Json table = ReadObject(entry.path());
        const auto language = shipped.FindLanguage(name.substr(prefix.size()));
        // A missing "strings" becomes null and fails the same test as one of a wrong type.
        if (!language || !table.value("strings", Json()).is_object()) {
            Engine::Log::Error(name + ".json is left out: it needs the code of a language of the game, and "
                                      "an object \"strings\"");
            continue;
        }
        Json strings = Json::object();
        // The shipped translations go in first and the file's strings over them, so a file with a
        // single key still yields a full table.
        for (const auto& [key, translations] : shipped.GetTexts()) strings[key] = translations[*language];
        strings.update(table["strings"]);
        table["strings"] = strings;
        if (auto path = Put(folder, name + ".json", WriteJson(table))) files.push_back(std::move(*path));
    }
    // The order of a directory is unspecified; sorting gives the same list each time.
    std::ranges::sort(files);
    return files;
}

std::optional<std::string> Put(const fs::path& folder, const std::string& name, const std::string& text) {
    if (folder.empty()) return std::nullopt;
    const fs::path file = folder / "cache" / name;
    // A file that can't be read gives no value, which never equals the text, so it is written.
    if (Engine::ReadFile(file) == text) return file.string(); // mostly, and writing takes long
    if (const std::error_code error = Engine::WriteFile(file, text)) {
        Engine::Log::Error(file.string() + " can't be written: " + error.message());
        return std::nullopt;
    }
    return file.string();
}

} // namespace NuviKitInternal::Delivery
