#pragma once

#include "foundation/logging/StackTrace.h"

namespace QorCommon::QorApplication::Console {

enum class LogType { Error, Assert, Warning, Log, Exception };

struct Log {
    static constexpr std::size_t MAX_MESSAGE_LENGTH = 16382; // of letters, on the screen

    std::string message;
    StackTrace stackTrace;
    LogType type = LogType::Log;
    int duplicateCount = 1;

    bool Equals(const Log& log) const {
        return message == log.message && stackTrace == log.stackTrace && type == log.type;
    }
    std::string GetTruncatedMessage() const;
    std::string GetTruncatedStackTrace() const;
};

/// Keeps what is logged, for the screen and for a file that can be sent. Any thread may log.
class QorConsole final {
public:
    static constexpr std::size_t MAX_LOG_COUNT = 1000;
    static constexpr std::size_t MAX_SHARED_COUNT = 20000;

    /// From here on everything that is logged comes here.
    static void Initialize();
    static void Application_OnLogMessageReceivedThreaded(const std::string& condition,
                                                         const StackTrace& stacktrace, LogType type);

    /// The oldest first. A message that came again right after itself is there once, and counted.
    static std::vector<Log> Logs();
    static void ClearLogs();
    /// All messages, with the times at which they came, go into a file, which is then opened.
    static void ShareLogs();
};

} // namespace QorCommon::QorApplication::Console
