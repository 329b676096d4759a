/*
 * Appends each event as one JSON line to services.jsonl, which is opened once in the constructor
 * and stays open. Write does nothing as long as no file is open.
 */
#include "publisher-sdk/native/ServicesLog.h"

#include "engine/core/Log.h"

#include <cmath>

namespace NuviKitInternal {

using Engine::Json, Engine::WriteJson;
namespace fs = std::filesystem;

static constexpr std::uintmax_t Largest = 5'000'000; // bytes

ServicesLog::ServicesLog(const fs::path& folder, const Engine::Clock& clock)
    : clock(clock), folder((folder / "").string()) {
    // The file stays closed here, so the loop in Write never searches for an empty folder text,
    // which would match forever.
    if (folder.empty()) return;
    const fs::path path = folder / "services.jsonl";
    std::error_code error;
    // For a missing file the size comes back as the largest number, hence the look at the error as
    // well.
    if (fs::file_size(path, error) > Largest && !error)
        fs::rename(path, folder / "services.old.jsonl", error);
    if (fs::is_symlink(path, error)) fs::remove(path, error); // it would write into somebody else's file
    file.open(path, std::ios::app);
    if (!file) Engine::Log::Error(path.string() + " can't be written");
}

void ServicesLog::Write(std::string_view kind, std::string_view name, const Json& arguments) {
    if (!file.is_open()) return;
    Json line = {{"t", std::round(clock.UnscaledTime() * 100) / 100}, {kind, name}};
    for (const auto& [key, value] : arguments.items()) {
        if (value.is_null() || value == 0 || value == "" || value == false) continue;
        line[key] = value;
        if (!value.is_string()) continue;
        auto& text = line[key].get_ref<std::string&>();
        // The search goes on where it erased, since the text has moved up.
        for (auto at = text.find(folder); at != text.npos; at = text.find(folder, at))
            text.erase(at, folder.size());
    }
    file << WriteJson(line) << std::endl; // a killed game has told all that happened
}

} // namespace NuviKitInternal
