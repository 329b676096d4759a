/*
 * Keeps the language and two log switches in CustomPlayerPrefs. The switches also live in atomics,
 * so that asking for them needs no look into the store; the first call of Cached() fills them. A
 * setter changes the cached value first and then the saved one, while the language is read from
 * the store each time.
 */
#include "foundation/app/QorApp.h"

#include "engine/core/Log.h"
#include "engine/core/Process.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <atomic>

namespace QorCommon {

namespace {
constexpr char APP_LANGUAGE[] = "qor_app_language";
constexpr char IS_ANALYTICS_LOGS_ENABLED_APP[] = "qor_is_analitics_logs_enabled_app";
constexpr char IS_ALL_LOG_ENABLED_APP[] = "qor_is_all_log_enabled_app";

struct LogSwitches {
    std::atomic<bool> all, analytics;

    LogSwitches() { Read(); }
    void Read() {
        SetAll(CustomPlayerPrefs::GetBool(IS_ALL_LOG_ENABLED_APP, true));
        analytics = CustomPlayerPrefs::GetBool(IS_ANALYTICS_LOGS_ENABLED_APP, true);
    }
    // Also moves the threshold of the engine's log: true lets lines through from Info up, false
    // from Error up. Read() goes through here too, so a saved switch takes effect as soon as it is
    // read.
    void SetAll(bool isEnabled) {
        all = isEnabled;
        Log::WriteFrom(isEnabled ? LogLevel::Info : LogLevel::Error);
    }
};
LogSwitches& Cached() {
    static LogSwitches switches;
    return switches;
}
} // namespace

QorLanguage QorApp::ApplicationLanguage() {
    return QorLanguage(CustomPlayerPrefs::GetInt(APP_LANGUAGE, int(QorLanguage::English)));
}
void QorApp::SetNewLanguage(QorLanguage language) { CustomPlayerPrefs::SetInt(APP_LANGUAGE, int(language)); }

void QorApp::ReadLogSwitches() { Cached().Read(); }
bool QorApp::IsAllLogsEnabled() { return Cached().all; }
bool QorApp::IsAnalyticsLogsEnabled() { return Cached().analytics; }

void QorApp::SetAllLogsEnabled(bool isEnabled) {
    Cached().SetAll(isEnabled);
    CustomPlayerPrefs::SetBool(IS_ALL_LOG_ENABLED_APP, isEnabled);
}
void QorApp::SetAnalyticsLogsEnabled(bool isEnabled) {
    Cached().analytics = isEnabled;
    CustomPlayerPrefs::SetBool(IS_ANALYTICS_LOGS_ENABLED_APP, isEnabled);
}

void QorApp::RestartApplication() {
    // What was set just now must reach the store before the new run reads it.
    CustomPlayerPrefs::GetStore().Flush();
    Log::Error("The game can't be started anew: " + RestartProgram().message());
}

} // namespace QorCommon
