#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"
#include "foundation/types/DateTime.h"

#include <functional>

namespace QorCommon {

/// The house clock: that of the device, or one that takes its place. Developers can pretend to move it: its
/// readings stay, but whoever keeps times hears of the change and shifts them.
class QorDateTime final {
public:
    /// Gives the local time; where time is virtual, so is the calendar.
    static inline std::function<DateTime()> Clock = DateTime::Now;

    static DateTime Now() { return Clock(); }
    static DateTime Today() { return Now().Date(); }
    static DateTime UtcNow() { return Now().ToUtc(); }

    static Event<TimeSpan /*change*/>& OnDateTimeChanged();
    static void SetTime(DateTime dateTime);
    static void AddTime(TimeSpan addedTime);
};

} // namespace QorCommon
