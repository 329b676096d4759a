/*
 * Maps two switches of QorApp to one dropdown and back: GetCurrentLogType gives the option to
 * start with, and a choice sets both switches.
 */
#include "devtools/debug/ChangeLogType.h"

#include "devtools/debug/EnumNames.h"
#include "foundation/app/QorApp.h"

COMPONENT(DebugElements::ChangeLogType)

namespace DebugElements {

void ChangeLogType::Created() {
    Dropdown& dropdown = *GetObject().Get<Dropdown>();
    dropdown.SetOptions(NamesOf<LogType>(), int(GetCurrentLogType()));
    changes = dropdown.OnChanged.Subscribe(LogsDropDown_OnValueChanged);
}

ChangeLogType::LogType ChangeLogType::GetCurrentLogType() {
    // Tested first: with all logs off, the analytics switch doesn't change the option shown.
    if (!QorApp::IsAllLogsEnabled()) return LogType::DisableAllLogs;
    return QorApp::IsAnalyticsLogsEnabled() ? LogType::EnableAllLogs : LogType::DisableAnalyticsLogs;
}

void ChangeLogType::LogsDropDown_OnValueChanged(int index) {
    // Option 0 turns both switches on, 1 just the second, 2 neither.
    QorApp::SetAnalyticsLogsEnabled(LogType(index) == LogType::EnableAllLogs);
    QorApp::SetAllLogsEnabled(LogType(index) != LogType::DisableAllLogs);
}

} // namespace DebugElements
