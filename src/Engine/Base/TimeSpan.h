#pragma once

#include <compare>
#include <cstdint>
#include <string>

namespace engine {

// A length of time in steps of 100 ns; may be negative.
class TimeSpan {
public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1'000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}

    // Fractions are kept to the tick; what doesn't fit becomes the longest span of its sign, not-a-number raises an
    // error.
    static TimeSpan FromDays(double days);
    static TimeSpan FromHours(double hours);
    static TimeSpan FromMinutes(double minutes);
    static TimeSpan FromSeconds(double seconds);

    constexpr std::int64_t GetTicks() const { return _ticks; }

    constexpr double GetTotalDays() const { return double(_ticks) / TicksPerDay; }
    constexpr double GetTotalHours() const { return double(_ticks) / TicksPerHour; }
    constexpr double GetTotalMinutes() const { return double(_ticks) / TicksPerMinute; }
    constexpr double GetTotalSeconds() const { return double(_ticks) / TicksPerSecond; }
    constexpr double GetTotalMilliseconds() const { return double(_ticks) / TicksPerMillisecond; }

    // The parts of the span, each cut toward zero and with the span's sign.
    constexpr int GetDays() const { return int(_ticks / TicksPerDay); }
    constexpr int GetHours() const { return int(_ticks / TicksPerHour % 24); }
    constexpr int GetMinutes() const { return int(_ticks / TicksPerMinute % 60); }
    constexpr int GetSeconds() const { return int(_ticks / TicksPerSecond % 60); }

    constexpr auto operator<=>(const TimeSpan&) const = default;
    constexpr TimeSpan operator-() const { return TimeSpan(-_ticks); }
    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(_ticks + other._ticks); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(_ticks - other._ticks); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }

private:
    std::int64_t _ticks = 0;
};

// "[-][d.]hh:mm:ss[.fffffff]"
std::string ToText(TimeSpan span);

} // namespace engine
