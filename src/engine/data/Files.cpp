#include "engine/data/Files.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>

namespace Engine {

namespace fs = std::filesystem;

namespace {
std::error_code LastError() { return {errno, std::generic_category()}; }

class OpenFile final {
public:
    OpenFile(const fs::path& path, int flags) : handle(open(path.c_str(), flags | O_CLOEXEC, 0644)) {}
    ~OpenFile() {
        if (handle >= 0) close(handle);
    }
    OpenFile(const OpenFile&) = delete;

    bool Write(std::string_view text) {
        while (handle >= 0 && !text.empty()) {
            const ssize_t written = write(handle, text.data(), text.size());
            if (written >= 0)
                text.remove_prefix(std::size_t(written));
            else if (errno != EINTR)
                return false;
        }
        return handle >= 0;
    }
    bool Read(std::string& text) {
        char part[65536];
        for (;;) {
            const ssize_t count = handle >= 0 ? read(handle, part, sizeof part) : -1;
            if (count > 0)
                text.append(part, std::size_t(count));
            else if (count == 0)
                return true;
            else if (errno != EINTR)
                return false;
        }
    }
    /// Waits until the disk holds it.
    bool Sync() { return handle >= 0 && fsync(handle) == 0; }

private:
    int handle;
};
} // namespace

std::optional<std::string> ReadFile(const fs::path& file) {
    std::string text;
    return OpenFile(file, O_RDONLY).Read(text) ? std::optional(std::move(text)) : std::nullopt;
}

std::error_code WriteFile(const fs::path& file, std::string_view text, const fs::path& keepOldAs) {
    const fs::path folder = fs::absolute(file).parent_path();
    std::error_code error;
    fs::create_directories(folder, error);
    if (error) return error;

    const fs::path unfinished = file.string() + ".new";
    fs::remove(unfinished, error);
    {
        // What has come there since may be a link to somebody else's file.
        OpenFile written(unfinished, O_WRONLY | O_CREAT | O_EXCL | O_NOFOLLOW);
        if (!written.Write(text) || !written.Sync()) return LastError();
    }
    if (!keepOldAs.empty()) { // a second name for it, so that there is a file at every moment
        fs::remove(keepOldAs, error);
        fs::create_hard_link(file, keepOldAs, error);
        if (error) fs::copy_file(file, keepOldAs, error); // not every file system knows second names
        if (error) fs::rename(file, keepOldAs, error);    // what can't be read can still be kept
    }
    fs::rename(unfinished, file, error);
    if (error) return error;
    // Some file systems can't; the file is there all the same.
    OpenFile(folder, O_RDONLY | O_DIRECTORY).Sync();
    return {};
}

FolderLock::~FolderLock() {
    if (handle >= 0) close(handle);
}

bool FolderLock::Take(const fs::path& folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    // A program that is started in place of this one closes it, and can take it anew.
    handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    return handle < 0 || flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

fs::path UserDataFolder(std::string_view program) {
    const auto get = [](const char* name) {
        const char* value = std::getenv(name);
        return fs::path(value ? value : "");
    };
    // A relative path there counts as none.
    if (const fs::path data = get("XDG_DATA_HOME"); data.is_absolute()) return data / program;
    fs::path home = get("HOME");
    if (const passwd* user = home.is_absolute() ? nullptr : getpwuid(getuid())) home = user->pw_dir;
    return home / ".local/share" / program;
}

fs::path TemporaryFolder() {
    std::error_code error;
    const fs::path folder = fs::temp_directory_path(error);
    return error ? fs::path("/tmp") : folder;
}

} // namespace Engine
