/*
 * Holds the content folder, the fault count and the callbacks that empty the caches of Asset, all
 * in one state for the whole program. Clear only runs those callbacks; folder and count stay.
 */
#include "engine/scene/Content.h"

namespace Engine {

namespace {

namespace fs = std::filesystem;

/// Beside the folder that the program was built into, else where it was started.
fs::path FindFolder() {
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error);
    // A program at /a/build/game gets /a/content, as two names are cut off its path.
    const fs::path own = program.parent_path().parent_path() / "content";
    return fs::is_directory(own, error) ? own : "content";
}

struct State {
    fs::path folder = FindFolder();
    std::vector<std::function<void()>> forget;
    int faults = 0;
};

State& TheState() {
    // Never deleted, so that destructors of other statics may still use it while the program ends.
    static auto& state = *new State;
    return state;
}

} // namespace

void Content::SetFolder(std::filesystem::path folder) { TheState().folder = std::move(folder); }

std::filesystem::path Content::File(std::string_view name) { return TheState().folder / name; }

void Content::ReportMissing(std::string_view kind, const std::string& name) {
    ReportFault("no " + std::string(kind) + " \"" + name + "\"");
}

void Content::ReportFault(const std::string& text) {
    ++TheState().faults;
    Log::Error(text);
}

int Content::GetFaultCount() { return TheState().faults; }

void Content::OnClear(std::function<void()> forget) { TheState().forget.push_back(std::move(forget)); }

void Content::Clear() {
    for (const auto& forget : TheState().forget) forget();
}

} // namespace Engine
