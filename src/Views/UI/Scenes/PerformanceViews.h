#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"

#include <functional>

namespace vtl {

class PerformanceListener;
class PerformanceMonitor;

// Counts the frames of each second for the monitor. A second in which something was loading doesn't count, nor one in
// which nothing was drawn.
class PerformanceMonitorView : public engine::Component {
public:
    // The function tells of loading that is no switch of scenes.
    void Initialize(PerformanceMonitor& monitor, std::function<bool()> isLoading = {});

protected:
    void OnDestroyed() override;

private:
    engine::Routine Measure();
    bool IsOrdinaryFrame() const;

    PerformanceMonitor* _performanceMonitor = nullptr;
    std::function<bool()> _isLoading;
};

// Smooths the edges in its scene for as long as the device is fast enough.
class AntiAliasingPerformanceView : public engine::Component {
public:
    void Initialize(PerformanceListener& listener);

protected:
    void OnDestroyed() override { OnFeatureToggled(false); }

private:
    void OnFeatureToggled(bool active);
};

} // namespace vtl
