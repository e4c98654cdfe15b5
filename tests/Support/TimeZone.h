#pragma once

#include <cstdlib>
#include <ctime>

namespace tests {

// The player's device is in this zone, written as in "EST5EDT,M3.2.0,M11.1.0", until the scope ends.
class TimeZone {
public:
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
