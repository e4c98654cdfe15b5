/*
 * Holds the settings for trouble reports and for the frame rate monitor, each struct filled from
 * the section passed to its constructor. The report switches are PersistentProperty objects made
 * from that section and a key, while the monitor's limits are copied out as plain numbers and keep
 * the values read at construction.
 */
#pragma once

#include "Storage/Properties/PersistentProperty.h"

#include <cstdint>

namespace vtl {

// Which troubles are reported besides errors and exceptions.
struct ExceptionReporterProperties {
    explicit ExceptionReporterProperties(const PropertyDictionary& section)
        : anrWatchdogEnabled(section, "anrWatchdogEnabled"),
          wsaNativeCrashEnabled(section, "wsaNativeCrashEnabled"),
          applicationExitInfoEnabled(section, "applicationExitInfoEnabled") {}

    PersistentProperty<bool> anrWatchdogEnabled;
    PersistentProperty<bool> wsaNativeCrashEnabled;
    PersistentProperty<bool> applicationExitInfoEnabled;
};

struct PerformanceMonitorProperties {
    // GetProperty is called without a fallback, so none of these limits has a default here.
    explicit PerformanceMonitorProperties(const PropertyDictionary& section)
        : minimumAcceptableFrameRate(section.GetProperty<float>("minimumAcceptableFrameRate")),
          rollingAverageFrameRateSeconds(section.GetProperty<std::int32_t>("rollingAverageFrameRateSeconds")),
          featureDisabledCooldownSeconds(section.GetProperty<double>("featureDisabledCooldownSeconds")) {}

    float minimumAcceptableFrameRate;
    std::int32_t rollingAverageFrameRateSeconds; // so many samples make a window
    double featureDisabledCooldownSeconds;
};

} // namespace vtl
