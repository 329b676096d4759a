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
/// leaves the old file or the new one. `keepOldAs`, where it is given, is what the old file is called from
/// then on.
std::error_code WriteFile(const std::filesystem::path& file, std::string_view text,
                          const std::filesystem::path& keepOldAs = {});

/// Keeps a folder for one program at a time. It ends with its owner, and however the program ends.
class FolderLock final {
public:
    FolderLock() = default;
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    /// False while another one has the folder. Where nothing can be locked, everybody gets it.
    bool Take(const std::filesystem::path& folder);

private:
    int handle = -1;
};

/// Where a program keeps what belongs to the user.
std::filesystem::path UserDataFolder(std::string_view program);
std::filesystem::path TemporaryFolder();

} // namespace Engine
