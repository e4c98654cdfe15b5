#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/WaitInstruction.h"

#include <chrono>
#include <functional>
#include <future>
#include <utility>

// What else a routine can wait for. Waits on the game's clocks are declared beside those.
namespace vtl {

class WaitForFrames : public engine::WaitInstruction {
public:
    explicit WaitForFrames(int frames);
    bool KeepWaiting() override;

private:
    int _frame;
};

// Over when the task has ended, well or not.
template <class T>
class WaitForAsyncTask : public engine::WaitInstruction {
public:
    explicit WaitForAsyncTask(std::shared_future<T> task) : _task(std::move(task)) {}
    bool KeepWaiting() override { return _task.wait_for(std::chrono::seconds(0)) != std::future_status::ready; }

private:
    std::shared_future<T> _task;
};

// Turns an operation that reports through a callback into a wait:
//
//     WaitUntilCallbackValue<bool> answer([&](auto callback) { dialog.Ask(callback); });
//     co_yield answer;
//     if (answer.Value) ...
template <class T>
class WaitUntilCallbackValue : public engine::WaitInstruction, public engine::Subscriber {
public:
    explicit WaitUntilCallbackValue(const std::function<void(engine::Callback<T>)>& action) {
        action(engine::Callback<T>(this, &WaitUntilCallbackValue::OnCallback));
    }
    bool KeepWaiting() override { return _keepWaiting; }

    T Value{};

private:
    void OnCallback(T value) {
        Value = std::move(value);
        _keepWaiting = false;
    }

    bool _keepWaiting = true;
};

} // namespace vtl
