/*
 * Reads versions of three or four numbers and keeps the history of those that a save has seen.
 * Read does the work for both Parse, which logs a part that is no number, and TryParse, which just
 * returns false. VersionParser::Parse uses the two to compare the saved list with the running
 * build.
 */
#include "foundation/types/Version.h"

#include "engine/core/Log.h"
#include "foundation/extensions/StringExtensions.h"

#include <algorithm>
#include <charconv>

namespace QorCommon {

const Version Version::Null{-1, -1, -1, 0};

namespace {
// Nothing where a part is no number.
std::optional<Version> Read(std::string_view text) {
    const auto parts = Split(text, ".");
    // Too few parts give Null instead of nothing, so Parse logs no error for them, while TryParse
    // still fails.
    if (parts.size() < 3) return Version::Null;
    int numbers[4]{};
    // A fourth part is optional and stays 0; further ones are ignored.
    for (std::size_t i = 0; i < std::min<std::size_t>(parts.size(), 4); ++i) {
        const std::string_view part = Trimmed(parts[i]);
        const auto read = std::from_chars(part.begin(), part.end(), numbers[i]);
        if (read.ec != std::errc() || read.ptr != part.end()) return std::nullopt;
    }
    return Version{numbers[0], numbers[1], numbers[2], numbers[3]};
}
} // namespace

Version Version::Parse(std::string_view text) {
    const auto version = Read(text);
    if (!version) Engine::Log::Error("This is no version: \"" + std::string(text) + '"');
    return version.value_or(Null);
}

bool Version::TryParse(std::string_view text, Version& result) {
    const auto version = Read(text);
    result = version.value_or(Version());
    return version && result != Null;
}

std::string Version::ToString() const {
    return std::to_string(major) + '.' + std::to_string(minor) + '.' + std::to_string(build) + '.' +
           std::to_string(std::max(config, 0));
}

VersionParser::Result VersionParser::Parse(std::string_view savedVersions, std::string_view buildVersion) {
    Result result{Version::Parse(buildVersion), {}, {}};
    std::optional<Version> last;
    std::string history;
    for (const std::string_view piece : Split(savedVersions, ";")) {
        Version version;
        if (!Version::TryParse(Trimmed(piece), version)) continue;
        last = version;
        // Skipped here because it is appended last, wherever it stood in the list.
        if (version == result.currentVersion) continue;
        result.previousVersions.push_back(version);
        history += version.ToString() + ';';
    }
    if (last != result.currentVersion) result.updatedSave = history + result.currentVersion.ToString();
    return result;
}

} // namespace QorCommon
