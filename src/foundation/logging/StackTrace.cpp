#define BOOST_STACKTRACE_USE_BACKTRACE
#include "foundation/logging/StackTrace.h"

#include <algorithm>
#include <array>
#include <boost/stacktrace.hpp>
#include <mutex>
#include <unordered_map>

namespace QorCommon {

namespace {

/// From the project's folder on, wherever it was compiled; empty for the files of others.
std::string GetOwnPath(const std::string& file) {
    if (file.starts_with("/usr/")) return {};
    for (const char* folder : {"src/", "samples/", "tests/", "benchmarks/"})
        if (const auto start = file.rfind(folder); start != file.npos) return file.substr(start);
    return {};
}

/// Without its parameters; what is written inside of a function counts as that function.
std::string Shorten(std::string function) {
    constexpr std::string_view nobody = "(anonymous namespace)::";
    for (auto at = function.find(nobody); at != function.npos; at = function.find(nobody))
        function.erase(at, nobody.size());
    return function.substr(0, function.find('('));
}

/// "Game::LevelManager::TryFail (src/app/level/LevelManager.cpp:120)"; empty for the functions of others.
std::string Describe(const void* address) {
    static std::mutex lock;
    static std::unordered_map<const void*, std::string> known; // finding one takes long
    const std::lock_guard guard(lock);
    const auto [line, isNew] = known.try_emplace(address);
    if (!isNew) return line->second;
    const boost::stacktrace::frame frame(address);
    if (const std::string path = GetOwnPath(frame.source_file()); !path.empty())
        line->second = Shorten(frame.name()) + " (" + path + ":" + std::to_string(frame.source_line()) + ")";
    return line->second;
}

bool IsLog(const std::string& line) { return line.find("(src/engine/core/Log.") != line.npos; }
bool OnlyLogs(const std::string& line) {
    return IsLog(line) || line.find("(src/foundation/logging/") != line.npos;
}

} // namespace

StackTrace StackTrace::Take() {
    std::array<const void*, 64> frames;
    const std::size_t count = boost::stacktrace::safe_dump_to(frames.data(), sizeof frames);
    return StackTrace(std::vector<const void*>(frames.begin(), frames.begin() + count));
}

std::string StackTrace::ToText() const {
    std::vector<std::string> lines;
    for (const void* frame : frames)
        if (std::string line = Describe(frame); !line.empty()) lines.push_back(std::move(line));
    // Whoever hears what is logged stands before the log.
    auto first = std::ranges::find_if(lines, IsLog);
    if (first == lines.end()) first = lines.begin();
    first = std::find_if_not(first, lines.end(), OnlyLogs);
    std::string text;
    for (auto line = first; line != lines.end(); ++line) text += (text.empty() ? "" : "\n") + *line;
    return text;
}

} // namespace QorCommon
