#include "engine/data/SavedValues.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/RecordWriting.h"

namespace Engine {

namespace fs = std::filesystem;

void SavedValues::Open(const fs::path& folder) {
    file = folder / "values.json";
    previous = folder / "values.previous.json";
    std::error_code error;
    if (fs::exists(file, error) && !Load(file)) Repair();
}

bool SavedValues::Load(const fs::path& from) {
    const auto text = ReadFile(from);
    std::string error;
    const Json json = ParseJson(text.value_or(""), error, /*ignoresRest*/ true);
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

void SavedValues::Repair() {
    const bool hasPrevious = Load(previous);
    fs::path aside;
    std::error_code error;
    for (int i = 1; aside.empty() || fs::exists(aside, error); ++i)
        aside = fs::path(file).replace_filename("values.damaged-" + std::to_string(i) + ".json");
    Write(aside);
    Log::Error("The saved values in " + file.string() + " can't be read. They are kept as " +
               aside.filename().string() + ", and " +
               (hasPrevious ? "those written before them count again." : "everything starts afresh."));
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

std::error_code SavedValues::Write(const fs::path& keepOldAs) const {
    Json json = Json::object();
    for (const auto& [key, value] : values)
        json[key] = std::visit([](const auto& item) { return ToJson(item); }, value);
    return WriteFile(file, WriteJson(json, 1), keepOldAs);
}

bool SavedValues::Flush() {
    isDue = false;
    secondsWaiting = 0;
    if (!isChanged || file.empty()) return true;
    const std::error_code error = Write(previous);
    isChanged = bool(error);
    if (error && !hasFailed) Log::Error("Nothing can be saved to " + file.string() + ": " + error.message());
    hasFailed = bool(error);
    return !error;
}

void SavedValues::EndFrame(double seconds) {
    if (isChanged) secondsWaiting += seconds;
    if (isDue || secondsWaiting >= 1) Flush();
}

} // namespace Engine
