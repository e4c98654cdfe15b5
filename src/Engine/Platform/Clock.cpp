#include "Engine/Platform/Clock.h"

#include <ctime>
#include <fstream>

namespace engine {
namespace {

// Unlike the monotonic clock this one goes on while the device sleeps, as a phone does in a pocket.
double ReadSecondsSinceBoot() {
    std::timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

} // namespace

SystemClock::SystemClock() : _start(ReadSecondsSinceBoot()) {}

DateTime SystemClock::GetUtcNow() const {
    std::timespec now{};
    clock_gettime(CLOCK_REALTIME, &now);
    return DateTime::FromUnixMilliseconds(now.tv_sec * 1000) + TimeSpan(now.tv_nsec / 100);
}

double SystemClock::GetSecondsSinceStart() const {
    return ReadSecondsSinceBoot() - _start;
}
double SystemClock::GetSecondsSinceBoot() const {
    return ReadSecondsSinceBoot();
}

std::string SystemClock::GetBootId() const {
    std::string id;
    std::getline(std::ifstream("/proc/sys/kernel/random/boot_id"), id);
    return id;
}

} // namespace engine
