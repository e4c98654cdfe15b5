#pragma once

#include "Engine/Base/DateTime.h"

#include <string>

namespace engine {

// What the device knows of time. The game never asks the system directly, so that a test can set every clock.
class IClock {
public:
    virtual ~IClock() = default;

    // The device's own clock, which the player can set.
    virtual DateTime GetUtcNow() const = 0;
    // Seconds since the application started; nobody can set them. They go on while it is paused and the device sleeps.
    virtual double GetSecondsSinceStart() const = 0;
    // Seconds since the device was switched on, sleep included.
    virtual double GetSecondsSinceBoot() const = 0;
    // Another text after every restart of the device; empty if the device can't tell.
    virtual std::string GetBootId() const = 0;
};

class SystemClock : public IClock {
public:
    SystemClock();

    DateTime GetUtcNow() const override;
    double GetSecondsSinceStart() const override;
    double GetSecondsSinceBoot() const override;
    std::string GetBootId() const override;

private:
    double _start;
};

} // namespace engine
