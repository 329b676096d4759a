#pragma once

#include "ui/controls/Dropdown.h"

namespace DebugElements {

using namespace QorCommon;

/// Chooses what is logged, in the dropdown beside it. Errors always are.
class ChangeLogType final : public Component {
public:
    enum class LogType { EnableAllLogs, DisableAnalyticsLogs, DisableAllLogs };
    BOOST_DESCRIBE_NESTED_ENUM(LogType, EnableAllLogs, DisableAnalyticsLogs, DisableAllLogs)

    static LogType GetCurrentLogType();
    static void LogsDropDown_OnValueChanged(int index);
    void Created() override;

private:
    Subscription changes;
    BOOST_DESCRIBE_CLASS(ChangeLogType, (), (), (), ())
};

} // namespace DebugElements
