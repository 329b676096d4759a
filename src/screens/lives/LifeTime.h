#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"
#include "foundation/extensions/TimeConvertExtensions.h"

namespace View {

/// Up to an hour "60:00", where hours are wanted above it "1h 5m". A second that has begun counts, so that
/// the time is over with "0:01". The label changes only with its text.
inline void ShowLifeTime(Label& label, TimeSpan left, bool isWithHours = true) {
    constexpr std::int64_t second = TimeSpan::TicksPerSecond;
    left = TimeSpan((left.ticks + second - 1) / second * second);
    TimeFormat format;
    if (isWithHours && left > TimeSpan(0, 1, 0, 0)) {
        format.convertType = TimeConvert::Days | TimeConvert::Hours | TimeConvert::Minutes;
        format.allowZero = TimeConvert::None;
        format.useLetters = true;
        format.separator = ' ';
        format.depth = 2;
        format.singleDigitTimes = TimeConvert::All;
    } else {
        format.convertType = TimeConvert::Minutes | TimeConvert::Seconds;
        format.totalsValues = format.singleDigitTimes = TimeConvert::Minutes;
    }
    std::string text = ToTimeFormat(left, format);
    if (text != label.text) label.text = std::move(text);
}

} // namespace View
