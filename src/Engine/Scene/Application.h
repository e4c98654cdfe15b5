#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Random.h"
#include "Engine/Platform/Clock.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Files.h"
#include "Engine/Platform/Preferences.h"
#include "Engine/Scene/RoutineScheduler.h"

#include <array>
#include <memory>
#include <mutex>
#include <thread>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace engine {

class SceneManager;

// The parts of a frame, in order. Whoever works once a frame follows the event of its part.
ENUM(FramePhase, None, Input, Update, LateUpdate, Layout, Rebuild, Draw, EndOfFrame)

// All times in seconds.
struct FrameTime {
    int frame = 0;           // counts up from 1
    double unscaled = 0;     // since the start, without pauses
    double scaled = 0;       // the same, but slowed or sped up by the time scale
    float unscaledDelta = 0; // since the frame before
    float scaledDelta = 0;
};

// What the application runs on. The game takes the device's own, a test sets what it wants.
struct Platform {
    std::unique_ptr<IClock> clock;
    std::unique_ptr<IFiles> files;
    std::unique_ptr<IDevice> device;
    std::string contentFolder;
    std::uint64_t randomSeed = 0;
};

// The one running application: its frame loop and the services that live as long as it does. Everything outside the
// methods named otherwise belongs to the thread that created it.
class Application {
public:
    explicit Application(Platform platform);
    ~Application();
    Application(const Application&) = delete;
    Application& operator=(const Application&) = delete;

    static Application& Get(); // an error if none runs
    static bool IsRunning();   // from any thread

    // One pass of the frame loop. The time since the last one comes from the clock, at most a third of a second.
    void RunFrame();

    const FrameTime& GetTime() const { return _time; }
    FramePhase GetPhase() const { return _phase; }
    void SetTimeScale(float scale) { _timeScale = scale; }
    // Frames a second that whoever runs the frame loop aims at.
    int GetTargetFrameRate() const { return _targetFrameRate; }
    void SetTargetFrameRate(int rate) { _targetFrameRate = rate; }
    Event<>& GetPhaseEvent(FramePhase phase) { return _phaseEvents[std::size_t(phase)]; }

    // Told by the window. While paused no frame runs.
    void SetPaused(bool paused);
    void SetFocus(bool focused);
    void WarnOfLowMemory();
    // Asks for the end: QuitEvent is raised once, and the loop stops after this frame.
    void Quit();
    bool IsPaused() const { return _paused; }
    bool HasQuit() const { return _hasQuit; }

    ConcurrentEvent<bool> PausedEvent;
    ConcurrentEvent<bool> FocusChangedEvent;
    ConcurrentEvent<> LowMemoryEvent;
    ConcurrentEvent<> QuitEvent;

    // Calls the function at the beginning of the next frame. From any thread.
    void InvokeOnMainThread(Callback<> callback);
    bool IsMainThread() const { return std::this_thread::get_id() == _mainThread; } // from any thread

    IClock& GetClock() const { return *_platform.clock; }
    IFiles& GetFiles() const { return *_platform.files; }
    IDevice& GetDevice() const { return *_platform.device; }
    const Content& GetContent() const { return _content; }
    Content& GetContent() { return _content; }
    Preferences& GetPreferences() { return _preferences; }
    Random& GetRandom() { return _random; }
    RoutineScheduler& GetRoutines() { return _routines; }
    SceneManager& GetScenes() const { return *_scenes; }

    // Services of the layers above, known by their type (which may be an interface). Destroyed with the application,
    // the latest first; a static front such as AudioManager finds its state here.
    template <class T>
    T& AddService(std::unique_ptr<T> service) {
        T& added = *service;
        _services.push_back(std::shared_ptr<void>(std::move(service)));
        _servicesByType[typeid(T)] = &added;
        return added;
    }
    template <class T>
    T* FindService() const {
        const auto found = _servicesByType.find(typeid(T));
        return found == _servicesByType.end() ? nullptr : static_cast<T*>(found->second);
    }
    template <class T>
    T& GetService() const {
        if (T* service = FindService<T>()) {
            return *service;
        }
        FailMissingService(typeid(T).name());
    }
    // For services that come into being when they are first needed.
    template <class T>
    T& GetOrAddService() {
        T* service = FindService<T>();
        return service ? *service : AddService(std::make_unique<T>());
    }

private:
    [[noreturn]] static void FailMissingService(const char* name);
    void AdvanceTime();
    void RunMainThreadCalls();
    void RunPhase(FramePhase phase);

    Platform _platform;
    std::thread::id _mainThread = std::this_thread::get_id();
    Preferences _preferences;
    Content _content;
    Random _random;

    FrameTime _time;
    double _lastFrameStart;
    float _timeScale = 1;
    int _targetFrameRate = 60;
    FramePhase _phase = FramePhase::None;
    bool _paused = false;
    bool _hasQuit = false;
    std::array<Event<>, 8> _phaseEvents;

    std::mutex _callsMutex;
    std::vector<Callback<>> _calls;

    std::vector<std::shared_ptr<void>> _services;
    std::unordered_map<std::type_index, void*> _servicesByType;
    RoutineScheduler _routines;
    std::unique_ptr<SceneManager> _scenes;
};

} // namespace engine
