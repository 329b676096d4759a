#pragma once

#include "engine/core/Log.h"
#include "foundation/app/QorApp.h"

#include <atomic>
#include <string>

namespace NuviKitInternal {

/// What the kit says of itself: only while a delivered configuration asks for it, except for `LogAlways`.
class NuviKitDebug final {
public:
    static inline std::atomic<bool> IsEnabled = false;

    static void Log(const std::string& text) { Write(Engine::LogLevel::Info, Tag + text); }
    static void LogWarning(const std::string& text) { Write(Engine::LogLevel::Warning, Tag + text); }
    static void LogError(const std::string& text) { Write(Engine::LogLevel::Error, ErrorTag + text); }
    static void LogAlways(const std::string& error) { Write(Engine::LogLevel::Error, error, true); }

    /// Whether the line that is just being written in this thread is the kit's own.
    static bool IsWriting() { return isWriting; }

private:
    static inline const std::string Tag = "[NuviKit Vorta]: ", ErrorTag = "[NuviKit Vorta][Error]: ";
    static inline thread_local bool isWriting = false;

    static void Write(Engine::LogLevel level, const std::string& line, bool always = false) {
        if (!IsEnabled && !always) return;
        if (level != Engine::LogLevel::Error && !QorCommon::QorApp::IsAnalyticsLogsEnabled()) return;
        isWriting = true;
        Engine::Log::Write(level, line);
        isWriting = false;
    }
};

} // namespace NuviKitInternal
