/*
 * Collects log messages into two bounded queues under one lock.
 * Application_OnLogMessageReceivedThreaded fills both: logs, where repeats are merged, feeds the
 * screen through Logs, and notCollapsedLogs, which keeps repeats and times, feeds the file of
 * ShareLogs. Nothing arrives from the engine's log before Initialize has subscribed. ClearLogs
 * empties both queues, so what was cleared can't be shared either.
 */
#include "devtools/console/QorConsole.h"

#include "engine/core/Log.h"
#include "engine/core/Utf8.h"
#include "engine/data/Files.h"
#include "engine/run/Desktop.h"
#include "foundation/app/QorCommonProjectSettings.h"
#include "foundation/service/ApiService.h"
#include "foundation/types/DateTime.h"
#include "publisher-sdk/sdk/NuviKit.h"

#include <deque>
#include <mutex>

namespace QorCommon::QorApplication::Console {

namespace {

struct ReceivedLog {
    Log log;
    DateTime time;
};

/// Nobody may log while he holds the lock: the message would come here.
struct Store {
    std::mutex lock;
    std::deque<Log> logs;
    std::deque<ReceivedLog> notCollapsedLogs;
};
Store& TheStore() {
    static auto& store = *new Store; // may be written to until the very end
    return store;
}

/// Between two letters, not between two bytes of one.
std::string Truncate(const std::string& text) {
    // UTF-8 takes at least one byte a letter, so a text this short in bytes needs no decoding.
    if (text.size() <= Log::MAX_MESSAGE_LENGTH) return text;
    const std::u32string letters = Engine::FromUtf8(text);
    return letters.size() <= Log::MAX_MESSAGE_LENGTH
               ? text
               : Engine::ToUtf8(letters.substr(0, Log::MAX_MESSAGE_LENGTH));
}

LogType GetType(Engine::LogLevel level) {
    return level == Engine::LogLevel::Error     ? LogType::Error
           : level == Engine::LogLevel::Warning ? LogType::Warning
                                                : LogType::Log;
}

std::string WriteHead(const ReceivedLog& received) {
    // Indexed by LogType, so the order must follow that enum.
    constexpr const char* names[] = {"ERROR", "ASSERT", "WARNING", "LOG", "EXCEPTION"};
    const DateTime::Parts time = received.time.GetParts();
    char text[64];
    std::snprintf(text, sizeof text, "%s %02d:%02d:%02d.%03d)", names[int(received.log.type)], time.hour,
                  time.minute, time.second, time.millisecond);
    return text;
}

} // namespace

std::string Log::GetTruncatedMessage() const { return Truncate(message); }
std::string Log::GetTruncatedStackTrace() const { return Truncate(stackTrace.ToText()); }

void QorConsole::Initialize() {
    // A local static is set up once, so a second call doesn't subscribe again and store each
    // message twice.
    static const Engine::Subscription listening =
        Engine::Log::OnWritten().Subscribe([](Engine::LogLevel level, const std::string& text) {
            Application_OnLogMessageReceivedThreaded(text, StackTrace::Take(), GetType(level));
        });
}

void QorConsole::Application_OnLogMessageReceivedThreaded(const std::string& condition,
                                                          const StackTrace& stacktrace, LogType type) {
    Log log{condition, stacktrace, type};
    // Taken before waiting for the lock, so that a delay there doesn't shift the time.
    const DateTime now = DateTime::Now();
    Store& store = TheStore();
    const std::lock_guard guard(store.lock);
    // Only the newest entry is compared: A, A, B, A gives three entries counted 2, 1 and 1, but
    // four in notCollapsedLogs.
    if (!store.logs.empty() && store.logs.back().Equals(log))
        ++store.logs.back().duplicateCount;
    else
        store.logs.push_back(log);
    if (store.logs.size() > MAX_LOG_COUNT) store.logs.pop_front();
    // log is moved only now, after the comparison and the copy into logs have used it.
    store.notCollapsedLogs.push_back({std::move(log), now});
    if (store.notCollapsedLogs.size() > MAX_SHARED_COUNT) store.notCollapsedLogs.pop_front();
}

std::vector<Log> QorConsole::Logs() {
    Store& store = TheStore();
    const std::lock_guard guard(store.lock);
    return {store.logs.begin(), store.logs.end()};
}

void QorConsole::ClearLogs() {
    Store& store = TheStore();
    const std::lock_guard guard(store.lock);
    store.logs.clear();
    store.notCollapsedLogs.clear();
}

void QorConsole::ShareLogs() {
    std::unique_lock guard(TheStore().lock);
    // The copy lets the lock go before the slow work. The calls to Engine::Log below come back to
    // the listener, which would wait forever for a mutex that this thread still holds.
    const auto logs = TheStore().notCollapsedLogs;
    guard.unlock();

    const bool isFromNuviKit = ApiService::Instance()->IsFromNuviKit();
    std::string text = "Version: " + QorCommonProjectSettings::BuildVersion() +
                       "\nIs from NuviKit: " + (isFromNuviKit ? "True" : "False") + "\n\n\n\n";
    for (const ReceivedLog& received : logs)
        text += WriteHead(received) + '\n' + received.log.message + '\n' + received.log.stackTrace.ToText() +
                "\n\n\n\n";

    const NuviKit* kit = NuviKit::Instance();
    const std::filesystem::path folder = kit ? kit->config.dataFolder : std::filesystem::path();
    // Without a kit, or with no data folder set, the temporary folder is used.
    const auto file = (folder.empty() ? Engine::TemporaryFolder() : absolute(folder) / "cache") / "logs.txt";
    if (const std::error_code error = Engine::WriteFile(file, text))
        return Engine::Log::Error(file.string() + " can't be written: " + error.message());
    Engine::Log::Info("All that was logged is in " + file.string());
    Engine::Desktop::OpenAddress(file.string());
}

} // namespace QorCommon::QorApplication::Console
