#pragma once

#include "engine/core/Event.h"

#include <string>
#include <string_view>

namespace Engine {

enum class LogLevel { Info, Warning, Error };

/// The program's log: standard error, and whoever listens.
class Log final {
public:
    static void Info(std::string_view text) { Write(LogLevel::Info, text); }
    static void Warning(std::string_view text) { Write(LogLevel::Warning, text); }
    static void Error(std::string_view text) { Write(LogLevel::Error, text); }
    /// May be called from any thread; listeners hear it on the thread that writes.
    static void Write(LogLevel level, std::string_view text);

    static Event<LogLevel, const std::string&>& OnWritten();
    /// The lowest level that reaches standard error (everything by default).
    static void ShowFrom(LogLevel level);
    /// The lowest level that anybody hears of (everything by default). Errors always are.
    static void WriteFrom(LogLevel level);
};

} // namespace Engine
