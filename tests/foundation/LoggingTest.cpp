/*
 * Sends messages through nested loggers and collects what arrives at the engine's log, level and
 * text together. It also covers what happens without a logger and how a stored exception is thrown
 * again.
 */
#include "foundation/logging/Logging.h"

#include "engine/core/Log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

using namespace QorCommon;
using testing::ElementsAre;

namespace {

TEST(Logging, PrefixesNestAndReachTheLogAtTheirLevel) {
    std::vector<std::pair<LogLevel, std::string>> lines;
    const Subscription log = Engine::Log::OnWritten().Subscribe(
        [&](LogLevel level, const std::string& text) { lines.emplace_back(level, text); });
    const auto inner =
        std::make_shared<PrefixLoggerDecorator>(std::make_shared<DebugLogger>(), "[TouchManager]");
    // The outer prefix is put on first and the inner one in front of it: "a" becomes "> a", then
    // "[TouchManager]> a".
    const LoggerPtr logger = std::make_shared<PrefixLoggerDecorator>(inner, "> ");
    Extensions::Log(logger, "a");
    Extensions::LogWarning(logger, "b");
    Extensions::LogError(inner, "c");
    EXPECT_THAT(lines, ElementsAre(std::pair(LogLevel::Info, "[TouchManager]> a"),
                                   std::pair(LogLevel::Warning, "[TouchManager]> b"),
                                   std::pair(LogLevel::Error, "[TouchManager]c")));

    // Without a logger the default one takes the message, which release builds drop.
    lines.clear();
    Extensions::Log(nullptr, "d");
    // A decorator around no logger falls back in the same way, so a debug build sees two lines.
    Extensions::Log(std::make_shared<PrefixLoggerDecorator>(nullptr, "> "), "e");
    EXPECT_EQ(lines.size(), CustomDebug::IsReleaseBuild ? 0u : 2u);
}

TEST(Logging, ThrowsTheVeryException) {
    const auto exception = std::make_exception_ptr(std::runtime_error("no saw"));
    // The exception comes out with its own type and message, even though no logger is given.
    EXPECT_THAT([&] { Extensions::ThrowException(nullptr, exception); },
                testing::ThrowsMessage<std::runtime_error>("no saw"));
}

} // namespace
