#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

namespace QorCommon {

/// "1.2.3.45". Versions are compared without their last number.
struct Version final {
    int major = 0, minor = 0, build = 0, config = 0;

    /// No version: what has fewer than three numbers.
    static const Version Null;
    /// A text that holds something else than numbers is logged and counts as no version.
    static Version Parse(std::string_view text);
    /// False for no version. Nothing is logged.
    static bool TryParse(std::string_view text, Version& result);
    std::string ToString() const;

    bool operator==(const Version& other) const { return (*this <=> other) == 0; }
    std::strong_ordering operator<=>(const Version& other) const {
        return std::tie(major, minor, build) <=> std::tie(other.major, other.minor, other.build);
    }
    bool operator==(std::string_view text) const { return *this == Parse(text); }
};

/// The versions that have run on this device.
namespace VersionParser {
struct Result {
    Version currentVersion;
    std::vector<Version> previousVersions;
    /// The history to store; nothing when the stored one holds.
    std::optional<std::string> updatedSave;
};
/// The saved history is a text such as "1.0.0.5;1.1.0.9"; pieces that are no version are dropped.
Result Parse(std::string_view savedVersions, std::string_view buildVersion);
} // namespace VersionParser

} // namespace QorCommon
