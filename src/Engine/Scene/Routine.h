#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/WaitInstruction.h"

#include <concepts>
#include <coroutine>
#include <exception>
#include <memory>
#include <source_location>
#include <type_traits>
#include <utility>

namespace engine {

// A function that goes on over many frames:
//
//     Routine Shop::Refresh() {
//         co_yield Seconds(1);
//         co_yield Load(); // another routine, run to its end first
//     }
//
// Calling it makes the routine; whoever hosts it (a Component, a RoutineRunner) starts it, and its first step runs
// inside that call. A routine is a handle: copies are the same routine. An exception that leaves a nested routine
// reaches the one that waits for it.
//
// If the function is a method of a Subscriber, the routine ends with that object. Take arguments by value, and never
// write a lambda with captures as a routine: both would be gone after the first wait.
class Routine {
public:
    class promise_type;

    Routine() = default;
    explicit operator bool() const { return _frame != nullptr; }
    friend bool operator==(const Routine&, const Routine&) = default;

    // The function's name, for messages.
    const char* GetName() const;
    bool HasStarted() const;
    // Ran to its end, failed or was stopped.
    bool IsOver() const;

private:
    friend class RunningRoutine;
    struct Frame;

    std::shared_ptr<Frame> _frame;
};

class Routine::promise_type {
public:
    // The compiler passes the function's arguments, for a method first the object.
    promise_type() = default;
    template <class First, class... Others>
    explicit promise_type(First& first, Others&...) {
        if constexpr (std::derived_from<std::remove_cv_t<First>, Subscriber>) {
            _owner = first.GetLife();
        }
    }

    Routine get_return_object(std::source_location place = std::source_location::current());
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { _failure = std::current_exception(); }

    // A wait made in place lives in the routine until it goes on, so a pointer to it will do.
    std::suspend_always yield_value(WaitInstruction&& wait) { return yield_value(wait); }
    std::suspend_always yield_value(WaitInstruction& wait) {
        _wait = &wait;
        return {};
    }
    // A wait that others may drop meanwhile. None at all waits for nothing.
    template <std::derived_from<WaitInstruction> T>
    std::suspend_always yield_value(std::shared_ptr<T> wait) {
        _wait = wait.get();
        _keptWait = std::move(wait);
        return {};
    }

    class NestedWait : public std::suspend_always {
    public:
        explicit NestedWait(promise_type& self) : _self(self) {}
        void await_resume() const {
            if (_self._nestedFailure) {
                std::rethrow_exception(std::exchange(_self._nestedFailure, nullptr));
            }
        }

    private:
        promise_type& _self;
    };
    NestedWait yield_value(Routine nested) {
        _nested = std::move(nested);
        return NestedWait(*this);
    }

    template <class T>
    void await_transform(T&&) = delete; // routines wait with co_yield

private:
    friend class RunningRoutine;

    std::shared_ptr<Life> _owner;
    WaitInstruction* _wait = nullptr;
    std::shared_ptr<WaitInstruction> _keptWait;
    Routine _nested;
    std::exception_ptr _nestedFailure;
    std::exception_ptr _failure;
};

} // namespace engine
