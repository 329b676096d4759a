#pragma once

#include "engine/data/RecordCodec.h"

#include <compare>
#include <cstdint>

namespace QorCommon {

/// A length of time, in units of 100 ns; may be negative.
struct TimeSpan final {
    static constexpr std::int64_t TicksPerMillisecond = 10'000, TicksPerSecond = 10'000'000;

    std::int64_t ticks = 0;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : ticks(ticks) {}
    constexpr TimeSpan(int days, int hours, int minutes, int seconds)
        : ticks((((days * 24LL + hours) * 60 + minutes) * 60 + seconds) * TicksPerSecond) {}
    /// To the nearest millisecond, halves away from zero.
    static TimeSpan FromSeconds(double seconds);

    constexpr double TotalMilliseconds() const { return double(ticks) / TicksPerMillisecond; }
    constexpr double TotalSeconds() const { return double(ticks) / TicksPerSecond; }
    constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
    constexpr double TotalHours() const { return TotalSeconds() / 3600; }
    constexpr double TotalDays() const { return TotalSeconds() / 86400; }

    // The parts of which the span is made, each with the span's sign.
    constexpr int Days() const { return int(ticks / TicksPerSecond / 86400); }
    constexpr int Hours() const { return int(ticks / TicksPerSecond / 3600 % 24); }
    constexpr int Minutes() const { return int(ticks / TicksPerSecond / 60 % 60); }
    constexpr int Seconds() const { return int(ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return int(ticks / TicksPerMillisecond % 1000); }

    constexpr auto operator<=>(const TimeSpan&) const = default;
    constexpr TimeSpan operator-() const { return TimeSpan(-ticks); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return ticks += other.ticks, *this; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return ticks -= other.ticks, *this; }
    friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return a += b; }
    friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return a -= b; }
};

/// A date and time in 64 bits, from year 1 to 9999. Local ones are kept as the moment that they name: saved
/// in one time zone and read in another, they show the other zone's clock. Adding a span adds time that
/// really passes.
class DateTime final {
public:
    /// A plain one says nothing about its time zone; it compares with the others by what the clock shows.
    enum class Kind { Plain, Utc, Local };

    /// The first of January of year 1, plain.
    constexpr DateTime() = default;
    static bool IsDate(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    /// What a clock of that kind shows; what is no date gives the default.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             Kind kind = Kind::Plain);

    static DateTime Now();
    static DateTime UtcNow();

    /// The form in which dates are stored: bits 0 to 61 hold ticks of 100 ns, bits 62 and 63 the kind.
    constexpr std::int64_t ToBinary() const { return std::int64_t(packed); }
    static constexpr DateTime FromBinary(std::int64_t value) {
        DateTime result;
        result.packed = std::uint64_t(value);
        return result;
    }

    constexpr Kind GetKind() const {
        return packed >> 62 == 0 ? Kind::Plain : packed >> 62 == 1 ? Kind::Utc : Kind::Local;
    }

    struct Parts {
        int year, month, day, hour, minute, second, millisecond, dayOfYear;
    };
    /// What the clock shows; for a local time, this device's clock.
    Parts GetParts() const;
    int DayOfYear() const { return GetParts().dayOfYear; }
    /// The start of this day: midnight, or the first moment after it that the clock shows.
    DateTime Date() const;
    /// The same time of day, days later or earlier by the calendar: 24 hours later can be the same day.
    DateTime AddDays(int days) const;

    /// The same moment on the other clock; a plain time is taken for one of the other kind.
    DateTime ToLocal() const;
    DateTime ToUtc() const;

    friend DateTime operator+(DateTime time, TimeSpan span);
    friend DateTime operator-(DateTime time, TimeSpan span) { return time + -span; }
    friend TimeSpan operator-(DateTime a, DateTime b);
    friend bool operator==(DateTime a, DateTime b) { return a - b == TimeSpan(); }
    friend auto operator<=>(DateTime a, DateTime b) { return (a - b).ticks <=> std::int64_t(0); }

private:
    DateTime(std::int64_t ticks, Kind kind);
    static DateTime FromClock(std::int64_t ticks, Kind kind);
    std::int64_t Ticks() const;
    std::int64_t ClockTicks() const;

    std::uint64_t packed = 0;
};

} // namespace QorCommon

namespace Engine {

/// A date in a record is {"__type":"DateTime","iso":"…"} with its stored form, or 2024-01-31T23:59:59Z by
/// hand.
template <> struct RecordCodec<QorCommon::DateTime> {
    static Json Write(QorCommon::DateTime time);
    static void Read(const Json& json, QorCommon::DateTime& time, RecordReading& reading);
};

} // namespace Engine
