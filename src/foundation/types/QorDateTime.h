#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"
#include "foundation/types/DateTime.h"

namespace QorCommon {

/// The house clock: that of the device. Developers can pretend to move it: its readings stay, but whoever
/// keeps times hears of the change and shifts them.
class QorDateTime final {
public:
    static DateTime Now() { return DateTime::Now(); }
    static DateTime Today() { return Now().Date(); }
    static DateTime UtcNow() { return DateTime::UtcNow(); }

    static Event<TimeSpan /*change*/>& OnDateTimeChanged();
    static void SetTime(DateTime dateTime);
    static void AddTime(TimeSpan addedTime);
};

} // namespace QorCommon
