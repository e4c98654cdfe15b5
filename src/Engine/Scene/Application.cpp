/*
 * Drives the game one frame at a time. RunFrame reads the clock, makes the calls that were queued
 * for this thread, then steps routines and scenes and raises the event of each phase in turn.
 * _phase tells whether a frame is running, on which Quit depends. The queue of calls has a mutex
 * because any thread may add to it.
 */
#include "Engine/Scene/Application.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/LogListener.h"
#include "Engine/Scene/SceneManager.h"

#include <algorithm>
#include <atomic>
#include <utility>

namespace engine {
namespace {

// After a long stop the game goes on as if little had happened.
constexpr double LongestFrame = 1.0 / 3;

std::atomic<Application*> current = nullptr;

} // namespace

Application::Application(Platform platform)
    : _platform(std::move(platform)),
      _preferences(*_platform.files, _platform.files->GetPersistentFolder() + "/preferences.json"),
      _content(_platform.contentFolder),
      _random(_platform.randomSeed),
      _lastFrameStart(_platform.clock->GetSecondsSinceStart()),
      _scenes(std::make_unique<SceneManager>(_routines)) {
    Application* none = nullptr;
    // Succeeds only while no application is registered. If this throws, the destructor doesn't
    // run, so the first one stays registered.
    if (!current.compare_exchange_strong(none, this)) {
        throw Error("Only one application can run at a time.");
    }
}

Application::~Application() {
    // Objects end first, while their hooks can still reach services and preferences.
    _scenes->DestroyAll();
    while (!_services.empty()) {
        const void* gone = _services.back().get();
        _services.pop_back();
        // Compared by address alone, because the service is destroyed by now.
        std::erase_if(_servicesByType, [gone](const auto& entry) { return entry.second == gone; });
    }
    // After the last hooks and services, so what they set is still written.
    _preferences.Save();
    _scenes.reset();
    current = nullptr;
}

Application& Application::Get() {
    Application* application = current;
    if (!application) {
        throw Error("No application is running.");
    }
    return *application;
}

bool Application::IsRunning() {
    return current != nullptr;
}

void Application::FailMissingService(const char* name) {
    throw Error(fmt::format("The application has no service '{}'.", name));
}

void Application::RunFrame() {
    if (_paused || _hasQuit) {
        return;
    }
    AdvanceTime();
    _phase = FramePhase::Input;
    RunMainThreadCalls();
    RunPhase(FramePhase::Input);
    _phase = FramePhase::Update;
    _routines.Step(false);
    _scenes->Update();
    RunPhase(FramePhase::Update);
    _phase = FramePhase::LateUpdate;
    _scenes->LateUpdate();
    RunPhase(FramePhase::LateUpdate);
    RunPhase(FramePhase::Layout);
    RunPhase(FramePhase::Rebuild);
    RunPhase(FramePhase::Draw);
    _phase = FramePhase::EndOfFrame;
    _routines.Step(true);
    RunPhase(FramePhase::EndOfFrame);
    _scenes->FreeDestroyed();
    _preferences.Save();
    _phase = FramePhase::None;
    // Within a frame Quit only sets the flag. Clearing it lets the call below pass its own check,
    // now that the phase is None, and raise the event.
    if (std::exchange(_hasQuit, false)) { // asked for within the frame
        Quit();
    }
}

void Application::AdvanceTime() {
    const double now = _platform.clock->GetSecondsSinceStart();
    // After a stop of 5 seconds the frame counts as a third of a second, and a clock that went
    // backwards gives 0. The rest is dropped rather than caught up, as the next frame measures
    // from now.
    const double delta = std::clamp(now - _lastFrameStart, 0.0, LongestFrame);
    _lastFrameStart = now;
    ++_time.frame;
    _time.unscaledDelta = float(delta);
    _time.scaledDelta = float(delta * _timeScale);
    _time.unscaled += delta;
    _time.scaled += delta * _timeScale;
}

void Application::RunMainThreadCalls() {
    std::vector<Callback<>> calls;
    {
        // Held only for the swap: a call may queue another one without a deadlock, and that one
        // waits for the next frame.
        const std::scoped_lock lock(_callsMutex);
        calls.swap(_calls);
    }
    for (const auto& call : calls) {
        GuardUnhandled("InvokeOnMainThread", call);
    }
}

void Application::RunPhase(FramePhase phase) {
    _phase = phase;
    RaiseGuarded(EnumTableOf<FramePhase>().FindName(int(phase)), GetPhaseEvent(phase));
}

void Application::InvokeOnMainThread(Callback<> callback) {
    const std::scoped_lock lock(_callsMutex);
    _calls.push_back(std::move(callback));
}

void Application::SetPaused(bool paused) {
    if (_paused == paused) {
        return;
    }
    _paused = paused;
    // Without this the time spent paused would count in the first frame afterwards.
    _lastFrameStart = _platform.clock->GetSecondsSinceStart();
    _scenes->NotifyPaused(paused);
    RaiseGuarded("PausedEvent", PausedEvent, paused);
    // No frame comes to save them while paused.
    _preferences.Save();
}

void Application::SetFocus(bool focused) {
    _scenes->NotifyFocus(focused);
    RaiseGuarded("FocusChangedEvent", FocusChangedEvent, focused);
}

void Application::WarnOfLowMemory() {
    RaiseGuarded("LowMemoryEvent", LowMemoryEvent);
}

void Application::Quit() {
    if (_hasQuit) {
        return;
    }
    _hasQuit = true;
    if (_phase == FramePhase::None) { // nothing ends under the feet of a running frame
        _scenes->NotifyQuit();
        RaiseGuarded("QuitEvent", QuitEvent);
    }
}

} // namespace engine
