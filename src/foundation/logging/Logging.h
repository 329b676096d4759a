#pragma once

#include "foundation/Vocabulary.h"

#include <exception>
#include <memory>
#include <string>
#include <string_view>

namespace QorCommon {

class IQorLogger;
using LoggerPtr = std::shared_ptr<IQorLogger>;

/// How everybody logs. Without a logger the default one takes the message: it is silent in release builds.
namespace Extensions {
void Log(const LoggerPtr& logger, std::string_view message);
void LogWarning(const LoggerPtr& logger, std::string_view message);
void LogError(const LoggerPtr& logger, std::string_view message);
/// Throws that very exception, whichever logger it is; nothing is logged.
[[noreturn]] inline void ThrowException(const LoggerPtr&, const std::exception_ptr& exception) {
    std::rethrow_exception(exception);
}
} // namespace Extensions

/// Where a manager's messages go. Log through `Extensions`.
class IQorLogger {
public:
    virtual ~IQorLogger() = default;

private:
    friend void Extensions::Log(const LoggerPtr&, std::string_view);
    friend void Extensions::LogWarning(const LoggerPtr&, std::string_view);
    friend void Extensions::LogError(const LoggerPtr&, std::string_view);

    virtual void Log(std::string_view message) = 0;
    virtual void LogWarning(std::string_view message) = 0;
    virtual void LogError(std::string_view message) = 0;
};

/// Messages for developers: release builds drop them.
class CustomDebug final {
public:
    static constexpr bool IsReleaseBuild =
#ifdef NDEBUG
        true;
#else
        false;
#endif
    static void Log(std::string_view message);
    static void LogWarning(std::string_view message);
    static void LogError(std::string_view message);
};

/// Logs for developers only.
class CustomDebugLogger final : public IQorLogger {
    void Log(std::string_view message) override { CustomDebug::Log(message); }
    void LogWarning(std::string_view message) override { CustomDebug::LogWarning(message); }
    void LogError(std::string_view message) override { CustomDebug::LogError(message); }
};

/// Logs in every build.
class DebugLogger final : public IQorLogger {
    void Log(std::string_view message) override;
    void LogWarning(std::string_view message) override;
    void LogError(std::string_view message) override;
};

/// Puts a fixed text such as "[TouchManager]" right before each message.
class PrefixLoggerDecorator : public IQorLogger {
public:
    PrefixLoggerDecorator(LoggerPtr logger, std::string prefix)
        : prefix(std::move(prefix)), logger(std::move(logger)) {}

private:
    void Log(std::string_view message) override { Extensions::Log(logger, prefix + std::string(message)); }
    void LogWarning(std::string_view message) override {
        Extensions::LogWarning(logger, prefix + std::string(message));
    }
    void LogError(std::string_view message) override {
        Extensions::LogError(logger, prefix + std::string(message));
    }

    std::string prefix;
    LoggerPtr logger;
};

} // namespace QorCommon
