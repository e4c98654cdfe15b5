#pragma once

#include <cstdlib>
#include <ctime>

namespace tests {

// The player's device is in this zone until the scope ends.
class TimeZone {
public:
    // Zones as POSIX writes them, with the days on which the clocks change.
    static constexpr char NewYork[] = "EST5EDT,M3.2.0,M11.1.0";
    static constexpr char Berlin[] = "CET-1CEST,M3.5.0,M10.5.0/3";
    static constexpr char Tokyo[] = "JST-9";

    explicit TimeZone(const char* zone) { Set(zone); }
    ~TimeZone() { Set("UTC"); }
    TimeZone(const TimeZone&) = delete;
    TimeZone& operator=(const TimeZone&) = delete;

private:
    static void Set(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
};

} // namespace tests
