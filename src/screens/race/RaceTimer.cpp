/*
 * Writes the time left until a date into a label on each update and raises an event when it runs
 * out; without a clock, Update does nothing.
 */
#include "screens/race/RaceTimer.h"

#include "engine/scene/ComponentType.h"
#include "foundation/extensions/TimeConvertExtensions.h"

COMPONENT(View::RaceTimer)

namespace View {

void RaceTimer::Start(DateTime date, const ICurrentDateGetter& clock) {
    end = date;
    currentDateGetter = &clock;
    ShowTimeLeft();
}

void RaceTimer::Update(float) {
    if (!currentDateGetter || ShowTimeLeft() > TimeSpan()) return;
    // Cleared before the event, so that a handler may call Start again without its new clock being
    // wiped.
    currentDateGetter = nullptr;
    OnTimerZero.Raise();
}

TimeSpan RaceTimer::ShowTimeLeft() const {
    TimeFormat format;
    format.convertType = TimeConvert::Hours | TimeConvert::Minutes | TimeConvert::Seconds;
    format.useLetters = true;
    format.separator = ' ';
    format.allowZero = TimeConvert::Minutes;
    format.totalsValues = TimeConvert::Hours;
    // A date in the past counts as zero, so the label shows no negative time and the next Update
    // ends the countdown.
    const TimeSpan left = std::max(end - currentDateGetter->Now(), TimeSpan());
    format.depth = left.Days() > 0 ? 3 : 2; // days count, though they are shown as hours
    std::string text = ToTimeFormat(left, format);
    auto& label = *GetObject().Get<Label>();
    if (text != label.text) label.text = std::move(text);
    return left;
}

} // namespace View
