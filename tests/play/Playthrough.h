#pragma once

#include <sys/wait.h>

#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>

/// The program beside the tests, started as a player would, with a folder of its own that goes with it.
class Playthrough final {
public:
    const std::filesystem::path folder;

    Playthrough()
        : folder(std::filesystem::temp_directory_path() /
                 ("vorta-" + std::to_string(++count) + "-" + std::to_string(::getpid()))) {
        std::filesystem::create_directories(folder);
    }
    ~Playthrough() { std::filesystem::remove_all(folder); }
    Playthrough(const Playthrough&) = delete;

    std::string Path(const std::string& name) const { return (folder / name).string(); }

    /// Gives the exit code; what the program says is in `said`.
    int Start(const std::string& switches) {
        const std::string program =
            (std::filesystem::read_symlink("/proc/self/exe").parent_path() / "vorta").string();
        const int status = std::system((program + " " + switches + " > " + Path("said") + " 2>&1").c_str());
        said = Read("said");
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }
    std::string Read(const std::string& name) const {
        std::ifstream file(folder / name);
        std::ostringstream text;
        text << file.rdbuf();
        return text.str();
    }

    std::string said;

private:
    static inline int count = 0;
};
