#include "Engine/Platform/Clock.h"

#include <ctime>
#include <fstream>

namespace engine {
namespace {

double ReadSeconds(clockid_t clock) {
    std::timespec now{};
    clock_gettime(clock, &now);
    return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

} // namespace

SystemClock::SystemClock() : _start(ReadSeconds(CLOCK_MONOTONIC)) {}

DateTime SystemClock::GetUtcNow() const {
    std::timespec now{};
    clock_gettime(CLOCK_REALTIME, &now);
    return DateTime::FromUnixMilliseconds(now.tv_sec * 1000) + TimeSpan(now.tv_nsec / 100);
}

double SystemClock::GetSecondsSinceStart() const {
    return ReadSeconds(CLOCK_MONOTONIC) - _start;
}
double SystemClock::GetSecondsSinceBoot() const {
    return ReadSeconds(CLOCK_BOOTTIME);
}

std::string SystemClock::GetBootId() const {
    std::string id;
    std::getline(std::ifstream("/proc/sys/kernel/random/boot_id"), id);
    return id;
}

} // namespace engine
