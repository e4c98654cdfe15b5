/*
 * Averages the frame rate over a sliding window of samples and, outside the cooldown, switches at
 * most one feature per sample.
 */
#include "Model/Core/Trackers/PerformanceMonitor.h"

#include "Definitions/Features/DiagnosticsProperties.h"
#include "Model/Core/Trackers/PerformanceListener.h"

#include <algorithm>

namespace vtl {

void PerformanceMonitor::CreateFrameRateSample(std::int32_t frameCount, float seconds) {
    _samples.push_back({frameCount, seconds});
    _cooldown = std::max(_cooldown - 1, 0);
    // With a window of 5, the sixth sample is the first that can lead to a decision; the oldest
    // then drops out.
    if (std::ssize(_samples) <= _properties.rollingAverageFrameRateSeconds) {
        return;
    }
    _samples.pop_front();
    if (_cooldown > 0 || _samples.empty()) {
        return;
    }
    if (GetFrameRate() < _properties.minimumAcceptableFrameRate) {
        DisableOneFeature();
        // Twice the window, so that samples from before the change have left the average by the
        // next decision.
        _cooldown = 2 * _properties.rollingAverageFrameRateSeconds;
    } else {
        EnableOneFeature();
    }
}

// Total frames over total time, so longer samples weigh more: 60 frames in 1 second and 30 in 2
// give 30, not 37.5.
float PerformanceMonitor::GetFrameRate() const {
    FrameRateSample sum{0, 0};
    for (const FrameRateSample& sample : _samples) {
        sum.frameCount += sample.frameCount;
        sum.timeFrame += sample.timeFrame;
    }
    return float(sum.frameCount) / sum.timeFrame;
}

void PerformanceMonitor::DisableOneFeature() {
    const auto found = std::ranges::find_if(_performanceListeners, &PerformanceListener::IsFeatureActive);
    if (found != _performanceListeners.end()) {
        (*found)->DisableFeature(_properties.featureDisabledCooldownSeconds);
    }
}

void PerformanceMonitor::EnableOneFeature() {
    const auto found = std::ranges::find_if(_performanceListeners, [](const PerformanceListener* listener) {
        return !listener->IsFeatureActive() && !listener->IsOnCooldown();
    });
    if (found != _performanceListeners.end()) {
        (*found)->EnableFeature();
    }
}

} // namespace vtl
