/*
 * Passes lines at or above the writing level to the listeners, and to standard error if they also
 * reach the shown level, one thread at a time.
 */
#include "engine/core/Log.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <mutex>

namespace Engine {

namespace {
std::atomic<LogLevel> shownFrom = LogLevel::Info, writtenFrom = LogLevel::Info;
// Recursive, since a listener may itself write to the log while Write still holds the lock on that
// thread.
std::recursive_mutex writing;
} // namespace

Event<LogLevel, const std::string&>& Log::OnWritten() {
    static auto& event = *new Event<LogLevel, const std::string&>; // may be written to until the very end
    return event;
}

void Log::ShowFrom(LogLevel level) { shownFrom = level; }
void Log::WriteFrom(LogLevel level) { writtenFrom = std::min(level, LogLevel::Error); }

void Log::Write(LogLevel level, std::string_view text) {
    if (level < writtenFrom) return;
    static constexpr const char* names[] = {"", "warning: ", "error: "};
    // The copy ends in a zero, which %s needs and a string_view does not promise.
    const std::string line(text);
    const std::lock_guard lock(writing);
    if (level >= shownFrom) std::fprintf(stderr, "%s%s\n", names[int(level)], line.c_str());
    OnWritten().Raise(level, line);
}

} // namespace Engine
