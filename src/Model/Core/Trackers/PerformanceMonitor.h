#pragma once

#include <cstdint>
#include <deque>
#include <vector>

namespace vtl {

class PerformanceListener;
struct PerformanceMonitorProperties;

// Switches costly features off while the game is too slow, and on again when it runs well: one at a time, in the order
// of their registration.
class PerformanceMonitor {
public:
    explicit PerformanceMonitor(const PerformanceMonitorProperties& properties) : _properties(properties) {}

    void RegisterPerformanceListener(PerformanceListener& listener) { _performanceListeners.push_back(&listener); }

    void CreateFrameRateSample(std::int32_t frameCount, float seconds); // about once a second
    void ClearSamples() { _samples.clear(); }

private:
    struct FrameRateSample {
        std::int32_t frameCount;
        float timeFrame;
    };

    float GetFrameRate() const;
    void DisableOneFeature();
    void EnableOneFeature();

    const PerformanceMonitorProperties& _properties;
    std::deque<FrameRateSample> _samples;
    std::vector<PerformanceListener*> _performanceListeners;
    std::int32_t _cooldown = 0; // in samples
};

} // namespace vtl
