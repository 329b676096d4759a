#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"
#include "foundation/extensions/TimeConvertExtensions.h"

namespace View {

/// Up to an hour "60:00", above it "1h 5m". The label changes only with its text.
inline void ShowLifeTime(Label& label, TimeSpan left, bool canBeHours = true) {
    const bool isLong = canBeHours && left.ticks / TimeSpan::TicksPerSecond > 3600;
    const TimeFormat format = isLong
                                  ? TimeFormat{TimeConvert::Days | TimeConvert::Hours | TimeConvert::Minutes,
                                               true,
                                               ' ',
                                               TimeConvert::None,
                                               2,
                                               TimeConvert::None,
                                               TimeConvert::All}
                                  : TimeFormat{.convertType = TimeConvert::Minutes | TimeConvert::Seconds,
                                               .totalsValues = TimeConvert::Minutes,
                                               .singleDigitTimes = TimeConvert::Minutes};
    std::string text = ToTimeFormat(left, format);
    if (text != label.text) label.text = std::move(text);
}

} // namespace View
