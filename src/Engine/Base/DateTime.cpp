/*
 * Converts dates between tick counts, calendar parts, Unix time, save file bits and text. Calendar
 * parts pass through ToTicks, which refuses impossible ones, and ToCalendar goes the other way.
 * The parsers move a Scanner over the text piece by piece and give back nothing as soon as a
 * needed piece is missing. Conversions between local time and UTC ask the system for the zone's
 * offset at an instant and clamp the result to the range that the constructor accepts, while
 * arithmetic beyond that range throws.
 */
#include "Engine/Base/DateTime.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <ctime>
#include <vector>

namespace engine {
namespace {

using std::chrono::day;
using std::chrono::days;
using std::chrono::month;
using std::chrono::sys_days;
using std::chrono::year;
using std::chrono::year_month_day;

constexpr std::int64_t UnixEpochTicks = 621'355'968'000'000'000;
// The low 62 bits hold ticks and the two above them the kind, so the ceiling is the first count
// that no longer fits.
constexpr std::int64_t TicksMask = 0x3FFF'FFFF'FFFF'FFFF;
constexpr std::int64_t TicksCeiling = 0x4000'0000'0000'0000;

// Division rounds toward zero, so a negative remainder takes off one more day. One tick before
// 1970 gives 0 - 1 = -1, which is 31 December 1969; without the correction it would be 1 January
// 1970.
year_month_day ToCalendar(std::int64_t ticks) {
    return sys_days(days((ticks - UnixEpochTicks) / TimeSpan::TicksPerDay -
                         ((ticks - UnixEpochTicks) % TimeSpan::TicksPerDay < 0)));
}

std::optional<std::int64_t> ToTicks(int y, int m, int d, int hour, int minute, int second) {
    const year_month_day date{year(y), month(unsigned(m)), day(unsigned(d))};
    // The calendar check catches days such as 30 February, and a leap second written as 60 is
    // refused.
    if (y < 1 || y > 9999 || m < 1 || d < 1 || !date.ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 ||
        second < 0 || second > 59) {
        return std::nullopt;
    }
    return UnixEpochTicks + std::int64_t(sys_days(date).time_since_epoch().count()) * TimeSpan::TicksPerDay +
           hour * TimeSpan::TicksPerHour + minute * TimeSpan::TicksPerMinute + second * TimeSpan::TicksPerSecond;
}

// How far the device's zone is ahead of UTC at an instant.
std::int64_t ZoneOffsetAt(std::int64_t utcTicks) {
    const auto seconds = std::time_t((utcTicks - UnixEpochTicks) / TimeSpan::TicksPerSecond);
    std::tm local{};
    // If the system can't convert the instant, the offset is 0 and local time reads as UTC.
    return localtime_r(&seconds, &local) ? local.tm_gmtoff * TimeSpan::TicksPerSecond : 0;
}

// Keeps a zone shift near either end of the range from making the constructor throw.
std::int64_t Clamp(std::int64_t ticks) {
    return std::min(std::max<std::int64_t>(ticks, 0), DateTime::MaxTicks);
}

std::int64_t LocalToUtc(std::int64_t ticks) {
    // The offset belongs to the instant that is looked for: a second look settles it around a change of the clocks.
    const std::int64_t guess = ticks - ZoneOffsetAt(ticks);
    // Say the zone goes from +1 to +2 hours at 01:00 UTC. Local 01:30 is first looked up as if it
    // were UTC, which finds +2 and guesses 23:30 of the day before; the offset there is +1, so the
    // answer is 00:30 UTC.
    return Clamp(ticks - ZoneOffsetAt(guess));
}

// Reads the parts of a date one after the other.
class Scanner {
public:
    explicit Scanner(std::string_view text) : _rest(text) {}

    // Takes as many digits as it may, up to maxDigits. With fewer than minDigits it takes nothing,
    // so the caller can still try something else at the same place.
    std::optional<int> Number(std::size_t minDigits, std::size_t maxDigits) {
        std::size_t digits = 0;
        while (digits < _rest.size() && digits < maxDigits && _rest[digits] >= '0' && _rest[digits] <= '9') {
            ++digits;
        }
        if (digits < minDigits) {
            return std::nullopt;
        }
        int value = 0;
        std::from_chars(_rest.data(), _rest.data() + digits, value);
        _rest.remove_prefix(digits);
        return value;
    }

    bool Accept(std::string_view text) {
        if (!_rest.starts_with(text)) {
            return false;
        }
        _rest.remove_prefix(text.size());
        return true;
    }

    // Near the end of the text the word comes out shorter, or empty, instead of failing.
    std::string_view Word(std::size_t length) {
        const auto word = _rest.substr(0, length);
        _rest.remove_prefix(word.size());
        return word;
    }

    bool IsAtEnd() const { return _rest.empty(); }

private:
    std::string_view _rest;
};

struct Clock {
    int hour = 0, minute = 0, second = 0;
    std::int64_t fraction = 0; // in ticks
};

// Each digit is worth a tenth of the one before: "25" gives 2,000,000 + 500,000 = 2,500,000 ticks.
// After the seventh digit the scale is 0, so further digits are read but add nothing. No digit at
// all is a failure.
std::optional<std::int64_t> ScanFraction(Scanner& scanner) {
    std::int64_t ticks = 0;
    std::int64_t scale = TimeSpan::TicksPerSecond;
    bool any = false;
    while (const auto digit = scanner.Number(1, 1)) {
        scale /= 10;
        ticks += *digit * scale;
        any = true;
    }
    return any ? std::optional(ticks) : std::nullopt;
}

// Seconds may be left out, and a fraction can only follow seconds. Ranges aren't checked here:
// "99:99" passes and is refused later by ToTicks.
std::optional<Clock> ScanClock(Scanner& scanner) {
    Clock clock;
    const auto hour = scanner.Number(1, 2);
    if (!hour || !scanner.Accept(":")) {
        return std::nullopt;
    }
    const auto minute = scanner.Number(2, 2);
    if (!minute) {
        return std::nullopt;
    }
    clock.hour = *hour;
    clock.minute = *minute;
    if (scanner.Accept(":")) {
        const auto second = scanner.Number(2, 2);
        if (!second) {
            return std::nullopt;
        }
        clock.second = *second;
        if (scanner.Accept(".")) {
            const auto fraction = ScanFraction(scanner);
            if (!fraction) {
                return std::nullopt;
            }
            clock.fraction = *fraction;
        }
    }
    return clock;
}

// "Z", "+02:00", "-0330" or nothing: how far the text's zone is ahead of UTC.
std::optional<std::int64_t> ScanZone(Scanner& scanner) {
    if (scanner.IsAtEnd() || scanner.Accept("Z") || scanner.Accept(" GMT")) {
        return 0;
    }
    const bool ahead = scanner.Accept("+");
    if (!ahead && !scanner.Accept("-")) {
        return std::nullopt;
    }
    const auto hours = scanner.Number(2, 2);
    // The colon is optional, so the result is ignored. Minutes may be absent too: "+02" counts as
    // two hours.
    scanner.Accept(":");
    const auto minutes = scanner.Number(2, 2);
    if (!hours || *hours > 14 || (minutes && *minutes > 59)) {
        return std::nullopt;
    }
    const std::int64_t offset = *hours * TimeSpan::TicksPerHour + minutes.value_or(0) * TimeSpan::TicksPerMinute;
    return ahead ? offset : -offset;
}

} // namespace

DateTime::DateTime(std::int64_t ticks, DateTimeKind kind) : _ticks(ticks), _kind(kind) {
    if (ticks < 0 || ticks > MaxTicks) {
        throw Error("A date lies outside the years 1 to 9999.");
    }
}

DateTime::DateTime(int y, int m, int d, int hour, int minute, int second, DateTimeKind kind) : _kind(kind) {
    const auto ticks = ToTicks(y, m, d, hour, minute, second);
    if (!ticks) {
        throw Error("There is no such date.");
    }
    _ticks = *ticks;
}

DateTime DateTime::FromUnixSeconds(double seconds) {
    return DateTime(UnixEpochTicks, DateTimeKind::Utc) + TimeSpan::FromSeconds(seconds);
}

DateTime DateTime::FromUnixMilliseconds(std::int64_t milliseconds) {
    // The limits are compared in milliseconds because the multiplication below could overflow
    // before the constructor gets to check the ticks.
    if (milliseconds < -UnixEpochTicks / TimeSpan::TicksPerMillisecond ||
        milliseconds > (MaxTicks - UnixEpochTicks) / TimeSpan::TicksPerMillisecond) {
        throw Error("A date lies outside the years 1 to 9999.");
    }
    return DateTime(UnixEpochTicks + milliseconds * TimeSpan::TicksPerMillisecond, DateTimeKind::Utc);
}

double DateTime::GetUnixSeconds() const {
    return TimeSpan(_ticks - UnixEpochTicks).GetTotalSeconds();
}

std::int64_t DateTime::GetUnixMilliseconds() const {
    // Both counts are divided before subtracting, which rounds down on either side of 1970: one
    // tick before it gives -1, where dividing the difference would give 0.
    return _ticks / TimeSpan::TicksPerMillisecond - UnixEpochTicks / TimeSpan::TicksPerMillisecond;
}

DateTime DateTime::FromBinary(std::int64_t binary) {
    const auto kind = std::uint64_t(binary) >> 62;
    std::int64_t ticks = binary & TicksMask;
    // Kinds 0 and 1 store the reading as it is. Both 2 and 3 are read as a local time, whose ticks
    // are a UTC instant.
    if (kind < 2) {
        return DateTime(ticks, DateTimeKind(kind));
    }
    // An instant a little before the first year is kept as a negative count.
    if (ticks > TicksCeiling - TimeSpan::TicksPerDay) {
        ticks -= TicksCeiling;
    }
    return DateTime(Clamp(ticks + ZoneOffsetAt(ticks)), DateTimeKind::Local);
}

std::int64_t DateTime::ToBinary() const {
    if (_kind != DateTimeKind::Local) {
        return std::int64_t(std::uint64_t(_ticks) | std::uint64_t(_kind) << 62);
    }
    const std::int64_t guess = _ticks - ZoneOffsetAt(_ticks);
    // The instant is deliberately not clamped. Half past midnight on the first day in a zone one
    // hour ahead is minus 30 minutes, which the mask turns into the ceiling minus 30 minutes;
    // FromBinary recognises that by its place in the last day below the ceiling.
    return std::int64_t((std::uint64_t(_ticks - ZoneOffsetAt(guess)) & TicksMask) | std::uint64_t(2) << 62);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    Scanner scanner(Trim(text));
    const auto first = scanner.Number(1, 4);
    // The first separator decides the order of the parts: "2024-5-1" is year, month, day and
    // "5/1/2024" is month, day, year.
    const bool iso = first && scanner.Accept("-");
    if (!first || (!iso && !scanner.Accept("/"))) {
        return std::nullopt;
    }
    const auto second = scanner.Number(1, 2);
    if (!second || !scanner.Accept(iso ? "-" : "/")) {
        return std::nullopt;
    }
    const auto third = iso ? scanner.Number(1, 2) : scanner.Number(4, 4);
    if (!third) {
        return std::nullopt;
    }
    Clock clock;
    if (scanner.Accept("T") || scanner.Accept(" ")) {
        const auto scanned = ScanClock(scanner);
        if (!scanned) {
            return std::nullopt;
        }
        clock = *scanned;
    }
    const auto zone = ScanZone(scanner);
    const auto ticks = iso ? ToTicks(*first, *second, *third, clock.hour, clock.minute, clock.second)
                           : ToTicks(*third, *first, *second, clock.hour, clock.minute, clock.second);
    if (!zone || !ticks || !scanner.IsAtEnd()) {
        return std::nullopt;
    }
    // The zone is taken off to reach UTC: 10:00 at +02:00 becomes 08:00. The fraction joins here
    // because ToTicks takes whole seconds.
    return DateTime(Clamp(*ticks + clock.fraction - *zone), DateTimeKind::Utc);
}

std::optional<DateTime> DateTime::ParseHttp(std::string_view text) {
    static constexpr std::array<std::string_view, 12> Months = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                                "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
    Scanner scanner(Trim(text));
    // The weekday is skipped without comparing it to the date.
    scanner.Word(3);
    const auto comma = scanner.Accept(", ");
    const auto dayOfMonth = scanner.Number(1, 2);
    const auto space = scanner.Accept(" ");
    const auto* const monthName = std::ranges::find(Months, scanner.Word(3));
    // The pieces were read in a row before this check, which does no harm, as a failed read leaves
    // the text where it was.
    if (!comma || !dayOfMonth || !space || monthName == Months.end() || !scanner.Accept(" ")) {
        return std::nullopt;
    }
    const auto yearNumber = scanner.Number(4, 4);
    if (!yearNumber || !scanner.Accept(" ")) {
        return std::nullopt;
    }
    const auto clock = ScanClock(scanner);
    if (!clock || !scanner.Accept(" GMT") || !scanner.IsAtEnd()) {
        return std::nullopt;
    }
    const auto ticks = ToTicks(*yearNumber, int(monthName - Months.begin()) + 1, *dayOfMonth, clock->hour,
                               clock->minute, clock->second);
    return ticks ? std::optional(DateTime(*ticks, DateTimeKind::Utc)) : std::nullopt;
}

int DateTime::GetYear() const {
    return int(ToCalendar(_ticks).year());
}
int DateTime::GetMonth() const {
    return int(unsigned(ToCalendar(_ticks).month()));
}
int DateTime::GetDay() const {
    return int(unsigned(ToCalendar(_ticks).day()));
}

DateTime DateTime::GetDate() const {
    return DateTime(_ticks - _ticks % TimeSpan::TicksPerDay, _kind);
}

DateTime DateTime::operator+(TimeSpan span) const {
    std::int64_t ticks = 0;
    // The sum is checked for 64-bit overflow first, since a huge span could otherwise wrap round
    // into the valid range.
    if (__builtin_add_overflow(_ticks, span.GetTicks(), &ticks)) {
        throw Error("A date lies outside the years 1 to 9999.");
    }
    return DateTime(ticks, _kind);
}

DateTime DateTime::ToLocalTime() const {
    return _kind == DateTimeKind::Local ? *this : DateTime(Clamp(_ticks + ZoneOffsetAt(_ticks)), DateTimeKind::Local);
}

DateTime DateTime::ToUtc() const {
    return _kind == DateTimeKind::Utc ? *this : DateTime(LocalToUtc(_ticks), DateTimeKind::Utc);
}

} // namespace engine
