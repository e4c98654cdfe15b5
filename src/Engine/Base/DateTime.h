#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/TimeSpan.h"

#include <compare>
#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

ENUM(DateTimeKind, Unspecified, Utc, Local)

// A moment between the years 1 and 9999 in steps of 100 ns. Comparing and subtracting look at the clock's reading
// only, whatever the kinds. The smallest value means "never".
class DateTime {
public:
    static constexpr std::int64_t MaxTicks = 3'155'378'975'999'999'999;

    constexpr DateTime() = default;
    explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified);
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);

    static DateTime FromUnixSeconds(double seconds); // as UTC
    static DateTime FromUnixMilliseconds(std::int64_t milliseconds);
    double GetUnixSeconds() const; // of the reading, which should be UTC
    std::int64_t GetUnixMilliseconds() const;

    // The 64 bits of save files: the kind above 62 bits of ticks. A local time is kept as its instant and comes back
    // in the zone the device is in by then.
    static DateTime FromBinary(std::int64_t binary);
    std::int64_t ToBinary() const;

    // ISO 8601 ("2024-05-01T10:00:00Z") or month/day/year texts; UTC if they name no zone.
    static std::optional<DateTime> Parse(std::string_view text);
    // The `Date` header of a web server: "Sun, 06 Nov 1994 08:49:37 GMT".
    static std::optional<DateTime> ParseHttp(std::string_view text);

    constexpr std::int64_t GetTicks() const { return _ticks; }
    constexpr DateTimeKind GetKind() const { return _kind; }
    constexpr bool IsNever() const { return _ticks == 0; }

    int GetYear() const;
    int GetMonth() const;
    int GetDay() const;
    int GetHour() const { return int(_ticks / TimeSpan::TicksPerHour % 24); }
    int GetMinute() const { return int(_ticks / TimeSpan::TicksPerMinute % 60); }
    int GetSecond() const { return int(_ticks / TimeSpan::TicksPerSecond % 60); }

    DateTime GetDate() const; // midnight of the day

    // Leaving the years 1 to 9999 raises an error.
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    constexpr TimeSpan operator-(DateTime other) const { return TimeSpan(_ticks - other._ticks); }

    // Converted with the device's time zone; a time of no kind is taken for the other kind.
    DateTime ToLocalTime() const;
    DateTime ToUtc() const;

    constexpr std::strong_ordering operator<=>(const DateTime& other) const { return _ticks <=> other._ticks; }
    constexpr bool operator==(const DateTime& other) const { return _ticks == other._ticks; }

private:
    std::int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

} // namespace engine
