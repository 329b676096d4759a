#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"
#include "foundation/extensions/TimeConvertExtensions.h"

namespace View {

/// Writes a time such as "29:59". A second that has begun counts, so that it is over with "0:01". Where no
/// hours are shown the minutes go on beyond 59. The label changes only with its text.
inline void ShowLifeTime(Label& label, TimeSpan left, TimeFormat format) {
    constexpr std::int64_t second = TimeSpan::TicksPerSecond;
    left = TimeSpan((left.ticks + second - 1) / second * second);
    if (!(int(format.convertType) & int(TimeConvert::Hours))) format.totalsValues = TimeConvert::Minutes;
    std::string text = ToTimeFormat(left, format);
    if (text != label.text) label.text = std::move(text);
}

inline void ShowLifeTime(Label& label, TimeSpan left, TimeConvert units) {
    ShowLifeTime(label, left, {.convertType = units, .singleDigitTimes = TimeConvert::Minutes});
}

} // namespace View
