/*
 * Loads the saved lives once, answers from memory, and writes the whole object back when a field
 * changes. Dates are stored as text and converted on the way in and out.
 */
#include "meta/lives/LivesSavings.h"

#include "foundation/extensions/DateTimeExtensions.h"
#include "foundation/prefs/SavedObjects.h"

namespace Game::Savings {

LivesSavings::LivesSavings()
    : data(CustomPlayerPrefs::GetObjectValue<LivesSavedData>(LIVES_SAVINGS_KEY, {}, HasSoundDates)) {
    // Unreadable dates are emptied one by one, so the life count and the other dates survive.
    for (std::string* date : {&data.lastRecoveryStartTime, &data.exitTime, &data.loseInfiniteLivesDate})
        if (!ToDateTime(*date)) date->clear();
}

bool LivesSavings::HasSoundDates(const LivesSavedData& data) {
    return ToDateTime(data.lastRecoveryStartTime) && ToDateTime(data.exitTime) &&
           ToDateTime(data.loseInfiniteLivesDate);
}

std::optional<DateTime> LivesSavings::ExitTime() const {
    // Empty text means that no exit was noted, and is told apart before any parsing.
    return data.exitTime.empty() ? std::nullopt : ToDateTime(data.exitTime);
}

void LivesSavings::SetExitTime(std::optional<DateTime> time) {
    Set(data.exitTime, time ? ToBinaryString(*time) : std::string());
}

// Text that can't be read gives a default date instead of failing.
DateTime LivesSavings::GetDate(const std::string& text) { return ToDateTime(text).value_or(DateTime()); }
void LivesSavings::SetDate(std::string& field, DateTime time) { Set(field, ToBinaryString(time)); }

void LivesSavings::Save() const {
    CustomPlayerPrefs::SetObjectValue(LIVES_SAVINGS_KEY, data, false, /*shouldUseEngineJson*/ true);
}

} // namespace Game::Savings
