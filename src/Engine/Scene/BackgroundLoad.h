#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/WaitInstruction.h"

#include <atomic>
#include <functional>
#include <future>
#include <optional>
#include <utility>

namespace engine {

// Of all loads, for whoever steps frames and wants them to go the same way every time.
inline std::atomic<int> runningBackgroundLoads = 0;

// Something that another thread loads meanwhile. Routines can wait for it. The function must not touch objects of the
// game; what it returns arrives at the beginning of a frame. Dropping the load gives it up, once the thread is done.
template <class T>
class BackgroundLoad : public WaitInstruction, public Subscriber {
public:
    explicit BackgroundLoad(std::function<T()> load) {
        ++runningBackgroundLoads;
        _work = std::async(std::launch::async,
                           [load = std::move(load), arrive = Callback<>(this, &BackgroundLoad::Arrive)] {
                               std::optional<T> result;
                               Guard("BackgroundLoad", [&] { result = load(); });
                               Application::Get().InvokeOnMainThread(arrive);
                               --runningBackgroundLoads;
                               return result;
                           });
    }

    bool IsDone() const { return _isDone; }
    bool HasSucceeded() const { return _result.has_value(); }
    T& GetResult() { return *_result; } // after it has succeeded
    bool KeepWaiting() override { return !_isDone; }

    Event<> CompletedEvent; // also after a failure, which was logged

private:
    void Arrive() {
        _result = _work.get();
        _isDone = true;
        RaiseGuarded("BackgroundLoad", CompletedEvent);
    }

    std::optional<T> _result;
    bool _isDone = false;
    std::future<std::optional<T>> _work;
};

} // namespace engine
