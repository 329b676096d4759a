/*
 * Computes dates on ticks of 100 ns since the start of year 1, packed into 64 bits with a kind.
 * UTC and local times store the UTC moment, plain ones the clock reading. ClockTicks turns the
 * stored number into what the clock shows; GetParts, Date and AddDays start from it, and FromClock
 * leads back to the stored form. Offsets are asked for anew at each conversion, so a local time
 * can show another reading after a change of zone.
 */
#include "foundation/types/DateTime.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

namespace QorCommon {

namespace {
constexpr std::int64_t TicksPerSecond = TimeSpan::TicksPerSecond;
constexpr std::int64_t TicksPerDay = 86400 * TicksPerSecond;
constexpr std::int64_t UnixEpoch = 719'162 * TicksPerDay;
constexpr std::int64_t LastTick = 3'652'059 * TicksPerDay - 1;
constexpr std::uint64_t TicksMask = (std::uint64_t(1) << 62) - 1;

// How far this device's clock is ahead of UTC at a moment.
std::int64_t OffsetAt(std::int64_t utcTicks) {
    tzset(); // the player may have travelled
    const std::time_t seconds = (utcTicks - UnixEpoch) / TicksPerSecond;
    std::tm local{};
    return localtime_r(&seconds, &local) ? local.tm_gmtoff * TicksPerSecond : 0;
}

// Of a time that the clock shows twice, the first; for one that it skips, as much later.
std::int64_t UtcFromLocalClock(std::int64_t clockTicks) {
    // Offsets are less than a day, so the two guesses use those in force before and after a change
    // nearby. Where the clock jumps from 2:00 at UTC+1 to 3:00 at UTC+2, 2:30 fits neither guess;
    // early gives 1:30 UTC, which shows as 3:30.
    const std::int64_t early = clockTicks - OffsetAt(clockTicks - TicksPerDay);
    const std::int64_t late = clockTicks - OffsetAt(clockTicks + TicksPerDay);
    const auto isShownAt = [&](std::int64_t utcTicks) { return utcTicks + OffsetAt(utcTicks) == clockTicks; };
    return !isShownAt(early) && isShownAt(late) ? late : early;
}

std::int64_t SystemTicks() {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TicksPerSecond>>;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return UnixEpoch + std::chrono::duration_cast<Ticks>(now).count();
}
} // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    constexpr double longest = 9.2e14; // milliseconds that fit
    // std::clamp lets NaN through, and the next line makes it a span of zero. The limit keeps the
    // product with 10'000 within 64 bits: 9.2e18 of about 9.22e18.
    const double milliseconds = std::clamp(std::round(seconds * 1000), -longest, longest);
    return TimeSpan(std::isnan(milliseconds) ? 0 : std::int64_t(milliseconds) * TicksPerMillisecond);
}

DateTime::DateTime(std::int64_t ticks, Kind kind)
    : packed((std::uint64_t(ticks) & TicksMask) | std::uint64_t(kind) << 62) {}

bool DateTime::IsDate(int year, int month, int day, int hour, int minute, int second) {
    using namespace std::chrono;
    // The ranges come first because chrono's narrow year, month and day could turn a number too
    // large into a valid one; ok() then refuses days such as 30 February.
    return year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 && day <= 31 && hour >= 0 &&
           hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60 &&
           year_month_day(std::chrono::year(year), std::chrono::month(unsigned(month)),
                          std::chrono::day(unsigned(day)))
               .ok();
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind) {
    if (!IsDate(year, month, day, hour, minute, second)) return;
    const std::chrono::sys_days date = std::chrono::year(year) / month / day;
    *this =
        FromClock(UnixEpoch + TimeSpan(date.time_since_epoch().count(), hour, minute, second).ticks, kind);
}

DateTime DateTime::FromClock(std::int64_t ticks, Kind kind) {
    return DateTime(kind == Kind::Local ? UtcFromLocalClock(ticks) : ticks, kind);
}

DateTime DateTime::Now() { return DateTime(SystemTicks(), Kind::Local); }
DateTime DateTime::UtcNow() { return DateTime(SystemTicks(), Kind::Utc); }

std::int64_t DateTime::Ticks() const {
    // A negative count was cut to 62 bits: -1 is stored as 2^62 - 1 and comes back as -1.
    const auto ticks = std::int64_t(packed & TicksMask);
    // A local time in the first hours of year 1 may lie before it in UTC.
    return ticks > LastTick + TicksPerDay ? ticks - std::int64_t(TicksMask) - 1 : ticks;
}

std::int64_t DateTime::ClockTicks() const {
    const std::int64_t ticks = Ticks();
    return std::clamp<std::int64_t>(GetKind() == Kind::Local ? ticks + OffsetAt(ticks) : ticks, 0, LastTick);
}

DateTime::Parts DateTime::GetParts() const {
    using namespace std::chrono;
    const std::int64_t ticks = ClockTicks();
    // Division cuts towards zero, so before 1970 a day that has begun needs one less: noon on 31
    // December 1969 gives 0 and must be -1.
    const sys_days day{days((ticks - UnixEpoch) / TicksPerDay - (ticks < UnixEpoch && ticks % TicksPerDay))};
    const year_month_day date(day);
    const TimeSpan time(ticks % TicksPerDay);
    return {int(date.year()),
            int(unsigned(date.month())),
            int(unsigned(date.day())),
            time.Hours(),
            time.Minutes(),
            time.Seconds(),
            time.Milliseconds(),
            int((day - sys_days(date.year() / January / 1)).count()) + 1};
}

DateTime DateTime::Date() const {
    const std::int64_t ticks = ClockTicks();
    return FromClock(ticks - ticks % TicksPerDay, GetKind());
}

DateTime DateTime::AddDays(int days) const {
    // Works on the clock reading, so 9:00 stays 9:00 across a change of offset.
    return FromClock(std::clamp<std::int64_t>(ClockTicks() + days * TicksPerDay, 0, LastTick), GetKind());
}

DateTime DateTime::ToLocal() const { return DateTime(Ticks(), Kind::Local); }

DateTime DateTime::ToUtc() const {
    return DateTime(GetKind() == Kind::Plain ? UtcFromLocalClock(Ticks()) : Ticks(), Kind::Utc);
}

DateTime operator+(DateTime time, TimeSpan span) {
    const std::int64_t ticks = time.Ticks();
    // Compared before adding, so that a huge span can't overflow past the last tick.
    return DateTime(span.ticks > LastTick - ticks ? LastTick : std::max<std::int64_t>(ticks + span.ticks, 0),
                    time.GetKind());
}

TimeSpan operator-(DateTime a, DateTime b) {
    // A plain noon therefore equals both a UTC noon and a local one, though those two may differ.
    const bool isByClock = a.GetKind() == DateTime::Kind::Plain || b.GetKind() == DateTime::Kind::Plain;
    return TimeSpan(isByClock ? a.ClockTicks() - b.ClockTicks() : a.Ticks() - b.Ticks());
}

} // namespace QorCommon
