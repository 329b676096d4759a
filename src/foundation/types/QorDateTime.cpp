/*
 * Keeps the pretended shift of the clock in the player prefs and tells listeners by how much it
 * moved. SetTime replaces the shift, and AddTime adds to it. Both save before they raise the
 * event, so listeners already read the new shift.
 */
#include "foundation/types/QorDateTime.h"

#include "foundation/prefs/CommonPlayerPrefs.h"

namespace QorCommon {

Event<TimeSpan>& QorDateTime::OnDateTimeChanged() {
    static Event<TimeSpan> event;
    return event;
}

void QorDateTime::SetTime(DateTime dateTime) {
    const TimeSpan added = dateTime - Now();
    // The old shift must be read before the new one is saved. With 60 s saved and a time 100 s
    // ahead of Now(), the change is 40 s.
    const TimeSpan change = added - TimeSpan::FromSeconds(CommonPlayerPrefs::AddedDateTimeSeconds());
    CommonPlayerPrefs::SetAddedDateTimeSeconds(added.TotalSeconds());
    OnDateTimeChanged().Raise(change);
}

void QorDateTime::AddTime(TimeSpan addedTime) {
    const double added = CommonPlayerPrefs::AddedDateTimeSeconds() + addedTime.TotalSeconds();
    CommonPlayerPrefs::SetAddedDateTimeSeconds(added);
    OnDateTimeChanged().Raise(addedTime);
}

} // namespace QorCommon
