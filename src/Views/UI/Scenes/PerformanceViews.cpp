/*
 * Takes frame rate samples for the PerformanceMonitor and, separately, sets the graphics device's
 * sample count when a feature is toggled. The measuring routine starts in Initialize and runs in
 * windows of about a second, one after the other. Windows touched by loading, or by frames that
 * aren't drawn, give no sample.
 */
#include "Views/UI/Scenes/PerformanceViews.h"

#include "Engine/Graphics/Graphics.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Trackers/PerformanceListener.h"
#include "Model/Core/Trackers/PerformanceMonitor.h"
#include "Views/UI/Scenes/Loader.h"

namespace vtl {

void PerformanceMonitorView::Initialize(PerformanceMonitor& monitor, std::function<bool()> isLoading) {
    _performanceMonitor = &monitor;
    _isLoading = std::move(isLoading);
    StartRoutine(Measure());
}

void PerformanceMonitorView::OnDestroyed() {
    if (_performanceMonitor) {
        _performanceMonitor->ClearSamples();
    }
}

engine::Routine PerformanceMonitorView::Measure() {
    // A reference to the running time, while start below is a copy; the loop ends only because
    // this one moves on.
    const engine::FrameTime& now = engine::Application::Get().GetTime();
    while (true) {
        const engine::FrameTime start = now;
        bool counts = IsOrdinaryFrame();
        // Ends with the first frame that reaches a second, so the true length goes into the
        // sample: frames of 0.035 seconds give 29 frames in 1.015 seconds.
        while (now.scaled - start.scaled < 1) {
            co_yield engine::NextFrame();
            // One frame out of the ordinary spoils the whole window, which still runs to its end
            // before the next begins.
            counts = counts && IsOrdinaryFrame();
        }
        if (counts) {
            _performanceMonitor->CreateFrameRateSample(now.frame - start.frame, float(now.scaled - start.scaled));
        }
    }
}

bool PerformanceMonitorView::IsOrdinaryFrame() const {
    return engine::Application::Get().GetService<engine::Graphics>().DrawsFrames() && !Loader::IsLoading() &&
           !(_isLoading && _isLoading());
}

void AntiAliasingPerformanceView::Initialize(PerformanceListener& listener) {
    listener.FeatureToggledEvent.Subscribe(this, &AntiAliasingPerformanceView::OnFeatureToggled);
    // The event tells only of later toggles, so the present state is applied here.
    OnFeatureToggled(listener.IsFeatureActive());
}

void AntiAliasingPerformanceView::OnFeatureToggled(bool active) {
    engine::Application::Get().GetService<engine::Graphics>().GetDevice().SetSampleCount(active ? 2 : 0);
}

} // namespace vtl
