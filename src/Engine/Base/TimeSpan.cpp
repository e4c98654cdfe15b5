/*
 * Converts counts of days, hours, minutes or seconds to ticks and writes spans as text. The
 * factories share one conversion, which multiplies as double, refuses not-a-number and clamps what
 * 64 bits can't hold. The text is made from the span's unsigned size, with the sign put in front.
 */
#include "Engine/Base/TimeSpan.h"

#include "Engine/Base/Error.h"

#include <fmt/format.h>

#include <cmath>
#include <limits>

namespace engine {
namespace {

TimeSpan FromUnits(double count, std::int64_t ticksPerUnit) {
    const double ticks = count * double(ticksPerUnit);
    if (std::isnan(ticks)) {
        throw Error("A time span can't be made of a value that is not a number.");
    }
    // The largest 64-bit integer has no exact double, so the check is against 2^63 itself; casting
    // that or more would be undefined.
    constexpr double Limit = 9223372036854775808.0; // 2^63
    if (ticks >= Limit) {
        return TimeSpan(std::numeric_limits<std::int64_t>::max());
    }
    // Exactly -2^63 still fits, hence the strict comparison. The cast drops parts of a tick toward
    // zero.
    return TimeSpan(ticks < -Limit ? std::numeric_limits<std::int64_t>::min() : std::int64_t(ticks));
}

} // namespace

TimeSpan TimeSpan::FromDays(double days) {
    return FromUnits(days, TicksPerDay);
}
TimeSpan TimeSpan::FromHours(double hours) {
    return FromUnits(hours, TicksPerHour);
}
TimeSpan TimeSpan::FromMinutes(double minutes) {
    return FromUnits(minutes, TicksPerMinute);
}
TimeSpan TimeSpan::FromSeconds(double seconds) {
    return FromUnits(seconds, TicksPerSecond);
}

std::string ToText(TimeSpan span) {
    // The smallest span has no positive counterpart, so the parts are taken from an unsigned count.
    const bool negative = span.GetTicks() < 0;
    const std::uint64_t ticks = negative ? -std::uint64_t(span.GetTicks()) : std::uint64_t(span.GetTicks());
    const std::uint64_t days = ticks / TimeSpan::TicksPerDay;
    const std::uint64_t fraction = ticks % TimeSpan::TicksPerSecond;
    std::string text = negative ? "-" : "";
    if (days > 0) {
        text += fmt::format("{}.", days);
    }
    // 900,000,000,000 ticks are 25 hours: the day went out above as "1.", and 25 % 24 leaves
    // "01:00:00".
    text += fmt::format("{:02}:{:02}:{:02}", ticks / TimeSpan::TicksPerHour % 24, ticks / TimeSpan::TicksPerMinute % 60,
                        ticks / TimeSpan::TicksPerSecond % 60);
    return fraction ? text + fmt::format(".{:07}", fraction) : text;
}

} // namespace engine
