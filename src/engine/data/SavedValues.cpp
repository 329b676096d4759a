/*
 * Keeps keyed values in memory and moves them to and from one JSON file with a checksum. Opening
 * tries the file and then what the write before left, strictly at first and then leniently, and
 * sets a damaged file aside. Setting and deleting only alter the map and mark it as changed; the
 * end of a frame, `Flush` or the destructor writes the whole map. That write puts the remembered
 * values of held keys in place of the current ones.
 */
#include "engine/data/SavedValues.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/RecordWriting.h"

#include <boost/crc.hpp>

namespace Engine {

namespace fs = std::filesystem;

namespace {
constexpr char ChecksumKey[] = "checksum";

/// Of the values, not of the text: whoever only lays the file out anew changes nothing.
std::uint32_t Checksum(const Json& values) {
    const std::string text = WriteJson(values);
    boost::crc_32_type sum;
    sum.process_bytes(text.data(), text.size());
    return sum.checksum();
}

/// The checksum is a list, which older versions of the game leave out: what they write has none.
std::string WithChecksum(const Json& values) {
    std::string text = WriteJson(values, 1);
    // Goes in right behind the opening brace. An empty object is just {}, so a line break has to
    // follow there instead of a comma.
    return text.insert(1, "\n \"" + std::string(ChecksumKey) + "\": [" + std::to_string(Checksum(values)) +
                              ", \"remove this line when you change something by hand\"]" +
                              (values.empty() ? "\n" : ","));
}

/// Takes the checksum out, and says whether it was right. Without one the values count as they stand.
bool TakeChecksum(Json& values) {
    const auto found = values.find(ChecksumKey);
    if (found == values.end()) return true;
    // Copied because erasing ends what `found` points to; the entry has to go before the sum is
    // taken, which covers the values alone.
    const Json checksum = *found;
    values.erase(found);
    return checksum.is_array() && !checksum.empty() && checksum[0] == Checksum(values);
}
} // namespace

void SavedValues::Open(const fs::path& folder) {
    file = folder / "values.json";
    previous = folder / "values.previous.json";
    std::error_code error;
    if (fs::exists(file, error)) {
        if (!Copy(folder)) Repair();
        return;
    }
    // Only people remove it: they want to start afresh.
    const fs::path kept = FindFreeName("values.removed-");
    // On a first run there is nothing to rename either: that fails, and nothing is logged.
    fs::rename(previous, kept, error);
    if (error) return;
    Log::Warning("There is no " + file.string() +
                 ": everything starts afresh. What was written before is kept as " +
                 kept.filename().string());
}

bool SavedValues::Copy(const fs::path& folder) {
    const fs::path last = folder / "values.json", before = folder / "values.previous.json";
    auto loaded = Load(last, /*mustBeSound*/ true);
    const bool isSound = loaded.has_value();
    // A sound older state comes before a damaged newer one. Only if neither is sound does a wrong
    // checksum no longer matter.
    if (!loaded) loaded = Load(before, true);
    if (!loaded) loaded = Load(last, false);
    if (!loaded) loaded = Load(before, false);
    values = std::move(loaded).value_or(Values());
    return isSound;
}

std::optional<SavedValues::Values> SavedValues::Load(const fs::path& file, bool mustBeSound) {
    const auto text = ReadFile(file);
    std::string error;
    Json json = ParseJson(text.value_or(""), error, /*ignoresRest*/ !mustBeSound);
    if (!json.is_object()) return std::nullopt;
    const bool isSound = TakeChecksum(json);
    if (mustBeSound && !isSound) return std::nullopt;
    Values values;
    for (const auto& [key, item] : json.items()) {
        // An integer must survive as an int: 3000000000 would wrap to -1294967296, which differs
        // from its double, so it becomes a float. Booleans become 1 or 0; null, lists and objects
        // are left out.
        if (item.is_string())
            values[key] = item.get<std::string>();
        else if (item.is_boolean())
            values[key] = int(item.get<bool>());
        else if (item.is_number_integer() && item.get<int>() == item.get<double>())
            values[key] = item.get<int>();
        else if (item.is_number())
            values[key] = item.get<float>();
    }
    return values;
}

void SavedValues::Repair() {
    const fs::path kept = FindFreeName("values.damaged-");
    // Needs the values that `Copy` has just loaded. The damaged file is kept under its own name,
    // not as `previous`, which still holds the older state.
    Write(kept);
    Log::Error("The saved values in " + file.string() + " are damaged. They are kept as " +
               kept.filename().string() + ", and " +
               (values.empty() ? "everything starts afresh." : "the last readable ones count again.") +
               " Whoever changed them by hand removes the line \"" + ChecksumKey + "\" there, and calls it " +
               file.filename().string() + " again.");
}

fs::path SavedValues::FindFreeName(const std::string& start) const {
    std::error_code error;
    for (int i = 1;; ++i) {
        const fs::path path = fs::path(file).replace_filename(start + std::to_string(i) + ".json");
        if (!fs::exists(path, error)) return path;
    }
}

// Setting an equal value again marks nothing as changed and so causes no write. The type counts,
// too: the int 1 and the float 1 differ.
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
    // An earlier hold stays: if 5 is held, 9 is set and the key is held again, the file still gets
    // 5.
    held.emplace(key, found == values.end() ? std::nullopt : std::optional(found->second));
}

void SavedValues::Release() {
    isChanged |= !held.empty();
    held.clear();
}

std::error_code SavedValues::Write(const fs::path& keepOldAs) const {
    Values written = values;
    for (const auto& [key, value] : held) {
        // Erased in any case, so that a key which was absent when it was held stays out of the
        // file.
        written.erase(key);
        if (value) written.emplace(key, *value);
    }
    Json json = Json::object();
    for (const auto& [key, value] : written)
        json[key] = std::visit([](const auto& item) { return ToJson(item); }, value);
    return WriteFile(file, WithChecksum(json), keepOldAs);
}

bool SavedValues::Flush() {
    // Reset even if the write fails: `isChanged` then stays set, and the next try comes after
    // another second instead of in the next frame.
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
    // Time counts only while a change waits: with frames of 0.4 seconds it is written after the
    // third, at 1.2.
    if (isChanged) secondsWaiting += seconds;
    if (isDue || secondsWaiting >= 1) Flush();
}

} // namespace Engine
