/*
 * Reads and writes a date in a record as an object with a type and a text. Write stores the form
 * that ToBinaryString gives; Read tries the form written by hand first, then the stored one. A
 * null or a bad value leaves the time as it was, and a bad one is also reported.
 */
#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "foundation/extensions/DateTimeExtensions.h"

namespace Engine {

using QorCommon::DateTime;

namespace {
bool ReadByHand(const std::string& text, DateTime& time) {
    static constexpr std::string_view pattern = "0000-00-00T00:00:00Z";
    int numbers[6]{}, part = 0;
    if (text.size() != pattern.size()) return false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isDigit = text[i] >= '0' && text[i] <= '9';
        // A 0 in the pattern stands for a digit. Other characters must match exactly, and each
        // moves on to the next of the six numbers.
        if (isDigit != (pattern[i] == '0') || (!isDigit && text[i] != pattern[i])) return false;
        if (isDigit)
            numbers[part] = numbers[part] * 10 + (text[i] - '0');
        else
            ++part;
    }
    const auto [year, month, day, hour, minute, second] = numbers;
    if (!DateTime::IsDate(year, month, day, hour, minute, second)) return false;
    time = DateTime(year, month, day, hour, minute, second);
    return true;
}
} // namespace

Json RecordCodec<DateTime>::Write(DateTime time) {
    return {{"__type", "DateTime"}, {"iso", QorCommon::ToBinaryString(time)}};
}

void RecordCodec<DateTime>::Read(const Json& json, DateTime& time, RecordReading& reading) {
    if (json.is_null()) return;
    // A missing field reads as null here, so it fails the test instead of throwing.
    if (!json.is_object() || json.value("__type", Json()) != "DateTime" ||
        !json.value("iso", Json()).is_string())
        return reading.Problem("expected a date");
    const std::string text = json["iso"];
    if (ReadByHand(text, time)) return;
    const auto stored = text.empty() ? std::nullopt : QorCommon::ToDateTime(text);
    if (stored)
        time = *stored;
    else
        reading.Problem("no date: " + json.dump());
}

} // namespace Engine
