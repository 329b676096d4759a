#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>

namespace Engine {

/// The whole file, or nothing when it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);
/// Replaces the whole file, and makes its folder where it is missing. Whoever kills the program meanwhile
/// leaves the old file or the new one.
std::error_code WriteFile(const std::filesystem::path& file, std::string_view text);

/// Where a program keeps what belongs to the user.
std::filesystem::path UserDataFolder(std::string_view program);
std::filesystem::path TemporaryFolder();

} // namespace Engine
