#include "Engine/Scene/Routine.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/LogListener.h"
#include "Engine/Scene/RoutineScheduler.h"

namespace engine {

struct Routine::Frame {
    std::coroutine_handle<promise_type> handle;
    const char* name;
    bool started = false;
    RunningRoutine* running = nullptr;

    Frame(std::coroutine_handle<promise_type> function, const char* functionName)
        : handle(function),
          name(functionName) {}
    ~Frame() { Destroy(); }
    Frame(const Frame&) = delete;
    Frame& operator=(const Frame&) = delete;

    void Destroy() {
        if (handle) {
            std::exchange(handle, nullptr).destroy();
        }
    }
};

Routine Routine::promise_type::get_return_object(std::source_location place) {
    Routine routine;
    routine._frame =
        std::make_shared<Frame>(std::coroutine_handle<promise_type>::from_promise(*this), place.function_name());
    return routine;
}

const char* Routine::GetName() const {
    return _frame ? _frame->name : "none";
}
bool Routine::HasStarted() const {
    return _frame && _frame->started;
}
bool Routine::IsOver() const {
    return !_frame || !_frame->handle;
}

RunningRoutine::RunningRoutine(Routine routine, const void* host) : _routine(std::move(routine)), _host(host) {
    if (!_routine || _routine.HasStarted()) {
        throw Error(fmt::format("Routine '{}' can't be started: {}.", _routine.GetName(),
                                _routine ? "it was started before" : "there is none"));
    }
    _routine._frame->started = true;
    _routine._frame->running = this;
    _stack.push_back(_routine);
}

RunningRoutine::~RunningRoutine() {
    Stop();
    _routine._frame->running = nullptr;
}

RunningRoutine* RunningRoutine::Find(const Routine& routine) {
    return routine.IsOver() ? nullptr : routine._frame->running;
}

void RunningRoutine::Stop() {
    if (_stepping) {
        _stopped = true;
        return;
    }
    while (!_stack.empty()) {
        const Routine innermost = std::move(_stack.back());
        _stack.pop_back();
        innermost._frame->Destroy();
    }
}

bool RunningRoutine::WaitsForEndOfFrame() const {
    const auto* wait = _stack.empty() ? nullptr : _stack.back()._frame->handle.promise()._wait;
    return wait && wait->WaitsForEndOfFrame();
}

void RunningRoutine::Step() {
    if (_stepping) {
        return;
    }
    _stepping = true;
    const bool canGoOn = GuardUnhandled(_routine.GetName(), [this] { // what it waits for may fail too
        while (!_stack.empty() && !_stopped && !IsHeldUp()) {
            ResumeInnermost();
        }
    });
    _stepping = false;
    if (_stopped || !canGoOn) {
        Stop();
    }
}

// Also looks after a nested routine: one that nobody started yet is run here, any other is only waited for.
bool RunningRoutine::IsHeldUp() {
    auto& promise = _stack.back()._frame->handle.promise();
    if (promise._owner && promise._owner->IsOver()) {
        _stopped = true;
        return true;
    }
    if (promise._wait) {
        if (promise._wait->KeepWaiting()) {
            return true;
        }
        promise._wait = nullptr;
        promise._keptWait = nullptr;
    }
    if (promise._nested) {
        if (promise._nested.HasStarted()) {
            return !promise._nested.IsOver();
        }
        const Routine nested = std::exchange(promise._nested, {});
        nested._frame->started = true;
        _stack.push_back(nested);
        return IsHeldUp();
    }
    return false;
}

void RunningRoutine::ResumeInnermost() {
    const Routine innermost = _stack.back();
    innermost._frame->handle.promise()._nested = {};
    innermost._frame->handle.resume();
    if (innermost._frame->handle.done()) {
        FinishInnermost();
    }
}

void RunningRoutine::FinishInnermost() {
    const Routine finished = std::move(_stack.back());
    _stack.pop_back();
    const auto failure = finished._frame->handle.promise()._failure;
    finished._frame->Destroy();
    if (!failure) {
        return;
    }
    if (_stack.empty()) {
        GuardUnhandled(finished.GetName(), [&] { std::rethrow_exception(failure); });
    } else {
        _stack.back()._frame->handle.promise()._nestedFailure = failure;
    }
}

void RoutineScheduler::Start(Routine routine, const void* host) {
    _running.push_back(std::make_unique<RunningRoutine>(std::move(routine), host));
    RunningRoutine& running = *_running.back(); // the first step may start others
    running.Step();
}

bool RoutineScheduler::Stop(const Routine& routine, const void* host) {
    RunningRoutine* running = RunningRoutine::Find(routine);
    if (!running || running->GetHost() != host) {
        return false;
    }
    running->Stop();
    return true;
}

void RoutineScheduler::StopAll(const void* host) {
    for (std::size_t i = 0; i < _running.size(); ++i) {
        if (_running[i]->GetHost() == host) {
            _running[i]->Stop();
        }
    }
}

void RoutineScheduler::Step(bool endOfFrame) {
    // Those started meanwhile had their first step already. Only this function takes any away, so the list can grow
    // under the walk but nothing in it goes.
    const std::size_t count = _running.size();
    for (std::size_t i = 0; i < count; ++i) {
        if (RunningRoutine& running = *_running[i]; running.WaitsForEndOfFrame() == endOfFrame) {
            running.Step();
        }
    }
    std::erase_if(_running, [](const auto& running) { return running->IsOver(); });
}

} // namespace engine
