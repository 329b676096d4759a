#include "engine/data/SavedValues.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/RecordWriting.h"

#include <algorithm>
#include <functional>
#include <numeric>

namespace Engine {

namespace fs = std::filesystem;

void SavedValues::Open(const fs::path& folder) {
    file = folder / "values.json";
    previous = folder / "values.previous.json";
    std::error_code error;
    if (!fs::exists(file, error)) return;
    before = Load(previous).value_or(Values());
    if (auto loaded = Load(file, before)) {
        values = std::move(*loaded);
        if (RestoreNames()) Write({}); // else `previous` would have the damaged ones from now on
    } else
        Repair();
}

void SavedValues::Copy(const fs::path& folder) {
    before = Load(folder / "values.previous.json").value_or(Values());
    values = Load(folder / "values.json", before).value_or(before);
}

std::optional<SavedValues::Values> SavedValues::Load(const fs::path& file, const Values& before) {
    const auto text = ReadFile(file);
    std::string error;
    const Json json = ParseJson(text.value_or(""), error, /*ignoresRest*/ true);
    if (!json.is_object()) return std::nullopt;
    Values values;
    for (const auto& [key, item] : json.items()) {
        if (item.is_string())
            values[key] = item.get<std::string>();
        else if (item.is_boolean())
            values[key] = int(item.get<bool>());
        else if (item.is_number_integer() && item.get<int>() == item.get<double>())
            values[key] = item.get<int>();
        else if (item.is_number())
            values[key] = item.get<float>();
        else if (const auto older = before.find(key); older != before.end()) // nothing that is ever written
            values[key] = older->second;
    }
    return values;
}

/// A name that was damaged differs in one letter from one that has gone. Numbers don't count: of numbered
/// names, one may well have taken the place of another.
bool SavedValues::RestoreNames() {
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    const auto differ = [&](char a, char b) { return a == b ? 0 : isDigit(a) && isDigit(b) ? 2 : 1; };
    bool isMended = false;
    for (const auto& [key, value] : before) {
        if (values.contains(key)) continue;
        const auto isDamagedKey = [&](const Values::value_type& item) {
            const std::string& name = item.first;
            return name.size() == key.size() && !before.contains(name) &&
                   std::inner_product(name.begin(), name.end(), key.begin(), 0, std::plus(), differ) == 1;
        };
        const auto found = std::ranges::find_if(values, isDamagedKey);
        if (found == values.end()) continue;
        Log::Error("The saved value \"" + found->first + "\" is \"" + key + "\" with a damaged name");
        auto item = values.extract(found);
        item.key() = key;
        values.insert(std::move(item));
        isMended = true;
    }
    return isMended;
}

void SavedValues::Repair() {
    values = before;
    fs::path aside;
    std::error_code error;
    for (int i = 1; aside.empty() || fs::exists(aside, error); ++i)
        aside = fs::path(file).replace_filename("values.damaged-" + std::to_string(i) + ".json");
    Write(aside);
    Log::Error("The saved values in " + file.string() + " can't be read. They are kept as " +
               aside.filename().string() + ", and " +
               (before.empty() ? "everything starts afresh." : "those written before them count again."));
}

const SavedValues::Value* SavedValues::Find(std::string_view key, std::size_t type) const {
    const auto found = values.find(key);
    if (found == values.end()) return nullptr;
    if (found->second.index() == type) return &found->second;
    const auto older = before.find(key);
    if (older == before.end() || older->second.index() != type) return nullptr;
    Log::Error("The saved value \"" + found->first + "\" is damaged; the one before it counts again");
    found->second = older->second;
    isChanged = true;
    return &found->second;
}

std::string SavedValues::GetPreviousString(std::string_view key) const {
    const auto found = before.find(key);
    const auto* text = found == before.end() ? nullptr : std::get_if<std::string>(&found->second);
    return text ? *text : "";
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
    held.clear();
}

void SavedValues::Hold(const std::string& key) {
    const auto found = values.find(key);
    held.emplace(key, found == values.end() ? std::nullopt : std::optional(found->second));
}

void SavedValues::Release() {
    isChanged |= !held.empty();
    held.clear();
}

std::error_code SavedValues::Write(const fs::path& keepOldAs) const {
    Values written = values;
    for (const auto& [key, value] : held) {
        written.erase(key);
        if (value) written.emplace(key, *value);
    }
    Json json = Json::object();
    for (const auto& [key, value] : written)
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
