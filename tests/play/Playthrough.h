#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <functional>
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

    /// Begins a profile in which no lesson is left that is given only once.
    void BeginTaught(const std::string& profile = "profile", int level = 1) const {
        std::filesystem::create_directories(folder / profile);
        std::ifstream taught("content/samples/taught_player.json");
        std::ofstream(folder / profile / "values.json")
            << R"({"sequence_saving_general": "{\"currentLevelNumber\":)" << level << R"(}",)"
            << taught.ignore(1).rdbuf();
    }
    /// Gives the exit code; what the program says is in `said`.
    int Start(const std::string& switches, const std::string& program = "vorta") {
        const int status = std::system(Command(switches, program).c_str());
        said = Read("said");
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }
    /// Starts it, and kills it when `isDue` returns.
    void StartAndKill(const std::string& switches, const std::function<void()>& isDue) {
        const std::string command = "exec " + Command(switches, "vorta");
        const pid_t process = fork();
        if (process == 0) {
            execl("/bin/sh", "sh", "-c", command.c_str(), nullptr);
            _exit(127);
        }
        isDue();
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
    }
    std::string Read(const std::string& name) const {
        std::ifstream file(folder / name);
        std::ostringstream text;
        text << file.rdbuf();
        return text.str();
    }

    std::string said;

private:
    std::string Command(const std::string& switches, const std::string& program) const {
        const auto file = std::filesystem::read_symlink("/proc/self/exe").parent_path() / program;
        return file.string() + " " + switches + " > " + Path("said") + " 2>&1";
    }

    static inline std::atomic<int> count = 0;
};
