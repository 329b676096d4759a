/*
 * Passes messages on to the engine's log. The functions of `Extensions` pick the given logger or
 * the shared default, whose messages go through `CustomDebug` and end there in release builds,
 * while `DebugLogger` goes straight to the engine.
 */
#include "foundation/logging/Logging.h"

#include "engine/core/Log.h"

namespace QorCommon {

namespace {
IQorLogger& OrDefault(const LoggerPtr& logger) {
    // Made at the first call and shared by all callers without a logger, so a reference to it can
    // be returned.
    static CustomDebugLogger defaultLogger;
    return logger ? *logger : defaultLogger;
}
} // namespace

void Extensions::Log(const LoggerPtr& logger, std::string_view message) { OrDefault(logger).Log(message); }
void Extensions::LogWarning(const LoggerPtr& logger, std::string_view message) {
    OrDefault(logger).LogWarning(message);
}
void Extensions::LogError(const LoggerPtr& logger, std::string_view message) {
    OrDefault(logger).LogError(message);
}
void CustomDebug::Log(std::string_view message) {
    // `IsReleaseBuild` follows `NDEBUG`, so it is fixed when compiling and can't be switched in a
    // running game.
    if (!IsReleaseBuild) Engine::Log::Info(message);
}
void CustomDebug::LogWarning(std::string_view message) {
    if (!IsReleaseBuild) Engine::Log::Warning(message);
}
void CustomDebug::LogError(std::string_view message) {
    if (!IsReleaseBuild) Engine::Log::Error(message);
}

void DebugLogger::Log(std::string_view message) { Engine::Log::Info(message); }
void DebugLogger::LogWarning(std::string_view message) { Engine::Log::Warning(message); }
void DebugLogger::LogError(std::string_view message) { Engine::Log::Error(message); }

} // namespace QorCommon
