#pragma once

#include <cstdint>

namespace engine {
class IClock;
class Preferences;
} // namespace engine

namespace vtl {

// The time since the device was switched on, in seconds, which nobody can set.
class IDeviceTime {
public:
    virtual ~IDeviceTime() = default;
    virtual std::int64_t GetTimeSinceBoot() const = 0;
    virtual bool SupportsRestartCheck() const = 0;
    // After a restart the time above says nothing about the time before.
    virtual bool HasRestartedSinceLastCheck(std::int64_t lastDeviceUptime) = 0;
};

class DeviceTime : public IDeviceTime {
public:
    DeviceTime(const engine::IClock& clock, engine::Preferences& preferences);
    std::int64_t GetTimeSinceBoot() const override;
    bool SupportsRestartCheck() const override;
    bool HasRestartedSinceLastCheck(std::int64_t lastDeviceUptime) override;

private:
    const engine::IClock& _clock;
    engine::Preferences& _preferences;
};

// For devices that can't tell their restarts apart: counts from the start of the application.
class FallbackDeviceTime : public IDeviceTime {
public:
    explicit FallbackDeviceTime(const engine::IClock& clock) : _clock(clock) {}
    std::int64_t GetTimeSinceBoot() const override;
    bool SupportsRestartCheck() const override { return true; }
    bool HasRestartedSinceLastCheck(std::int64_t lastDeviceUptime) override;

private:
    const engine::IClock& _clock;
    bool _hasRestarted = true;
};

} // namespace vtl
