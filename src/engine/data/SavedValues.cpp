#include "engine/data/SavedValues.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/Records.h"

namespace Engine {

namespace fs = std::filesystem;

SavedValues::SavedValues(fs::path folder) : file(std::move(folder) / "values.json") {
    std::error_code error;
    if (!fs::exists(file, error)) return;
    if (const auto text = ReadFile(file); !text || !Load(*text)) PutAside();
}

bool SavedValues::Load(const std::string& text) {
    std::string error;
    const Json json = ParseJson(text, error);
    if (!json.is_object()) return false;
    for (const auto& [key, item] : json.items()) {
        if (item.is_string())
            values[key] = item.get<std::string>();
        else if (item.is_number_integer() && item.get<int>() == item.get<double>())
            values[key] = item.get<int>();
        else if (item.is_number())
            values[key] = item.get<float>();
    }
    return true;
}

void SavedValues::PutAside() {
    values.clear();
    std::error_code error;
    const auto numbered = [&](int i) {
        return fs::path(file).replace_filename("values.damaged-" + std::to_string(i) + ".json");
    };
    int i = 1;
    while (fs::exists(numbered(i), error)) ++i;
    const fs::path aside = numbered(i);
    fs::rename(file, aside, error);
    Log::Error("The saved values in " + file.string() + " can't be read. They are kept as " +
               aside.filename().string() + ", and everything starts afresh.");
}

void SavedValues::Set(std::string_view key, Value value) {
    const auto found = values.find(key);
    if (found == values.end())
        values.emplace(key, std::move(value));
    else if (found->second != value)
        found->second = std::move(value);
    else
        return;
    isChanged = true;
}

void SavedValues::Delete(std::string_view key) {
    const auto found = values.find(key);
    if (found == values.end()) return;
    values.erase(found);
    isChanged = true;
}

void SavedValues::DeleteAll() {
    isChanged |= !values.empty();
    values.clear();
}

void SavedValues::Flush() {
    secondsWaiting = 0;
    if (!isChanged || file.empty()) return;
    Json json = Json::object();
    for (const auto& [key, value] : values)
        json[key] = std::visit([](const auto& item) { return ToJson(item); }, value);
    const std::error_code error = WriteFile(file, WriteJson(json, 1));
    isChanged = bool(error);
    if (error && !hasFailed) Log::Error("Nothing can be saved to " + file.string() + ": " + error.message());
    hasFailed = bool(error);
}

void SavedValues::Tick(double seconds) {
    if (isChanged && (secondsWaiting += seconds) >= 1) Flush();
}

} // namespace Engine
