#pragma once

#include "foundation/app/QorLanguage.h"

#include <string>

namespace QorCommon {

/// Settings of the application as a whole, kept from one run to the next.
class QorApp final {
public:
    static QorLanguage ApplicationLanguage();
    static void SetNewLanguage(QorLanguage language);

    /// The two switches below are read with the first question, and here; what others write into the saved
    /// values meanwhile doesn't count.
    static void ReadLogSwitches();
    // What is switched off is written nowhere, errors excepted. Any thread may ask.
    static bool IsAllLogsEnabled();
    static bool IsAnalyticsLogsEnabled();
    static void SetAllLogsEnabled(bool isEnabled);
    static void SetAnalyticsLogsEnabled(bool isEnabled);

    /// Saves, and starts the program anew.
    static void RestartApplication();
};

} // namespace QorCommon
