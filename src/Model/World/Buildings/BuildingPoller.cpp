/*
 * Drives the registered processes from a single routine, which wakes once a frame and hands the
 * scaled frame time to those that are active. A process without intervals calls back on each poll,
 * one with intervals first counts its time down. The list may change during a pass: new processes
 * are appended and wait for the next frame, removed ones leave an empty slot that is cleared
 * before the next pass.
 */
#include "Model/World/Buildings/BuildingPoller.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

constexpr float ShortestInterval = 1, LongestInterval = 3;

} // namespace

std::shared_ptr<BuildingPollingProcess> BuildingPollingProcess::ProfitPoller(engine::Callback<> callback) {
    return std::make_shared<BuildingPollingProcess>(std::move(callback), false);
}

std::shared_ptr<BuildingPollingProcess> BuildingPollingProcess::StatsPoller(engine::Callback<> callback) {
    return std::make_shared<BuildingPollingProcess>(std::move(callback), true);
}

void BuildingPollingProcess::SetActive(bool active) {
    if (active && !_isActive) {
        // Only when it turns active, so that repeated calls don't put off the next callback.
        _timeLeft = ShortestInterval;
    }
    _isActive = active;
}

void BuildingPollingProcess::Poll(float deltaTime) {
    if (!_isActive) {
        return;
    }
    if (_hasIntervals) {
        _timeLeft -= deltaTime;
        if (_timeLeft > 0) {
            return;
        }
        // Overshot time is dropped: with 0.2 seconds left, a frame of 5 seconds gives one callback
        // and a fresh wait.
        _timeLeft = engine::Application::Get().GetRandom().Range(ShortestInterval, LongestInterval);
    }
    engine::Guard("BuildingPoller", _callback); // one building that fails must not stop the island
}

void BuildingPoller::StartPolling() {
    if (!_routine) {
        _routine = PollForever();
        _runner.StartRoutine(_routine);
    }
}

void BuildingPoller::StopPolling() {
    if (_routine) {
        _runner.StopRoutine(std::exchange(_routine, {}));
    }
}

void BuildingPoller::RegisterProcess(std::shared_ptr<BuildingPollingProcess> process) {
    _processes.push_back(std::move(process));
}

// Leaves a gap, so that a pass that is under way skips nobody.
void BuildingPoller::DeregisterProcess(const BuildingPollingProcess& process) {
    const auto found = std::ranges::find_if(_processes, [&](const auto& other) { return other.get() == &process; });
    if (found != _processes.end()) {
        found->reset();
        _hasGaps = true;
    }
}

// Not within the call that starts it: the game may still be loading.
engine::Routine BuildingPoller::PollForever() {
    while (true) {
        co_yield engine::NextFrame();
        if (std::exchange(_hasGaps, false)) {
            std::erase(_processes, nullptr);
        }
        const float deltaTime = engine::Application::Get().GetTime().scaledDelta;
        // By index and with a fixed count, because a callback may register a process and make the
        // vector reallocate.
        for (std::size_t i = 0, count = _processes.size(); i < count; ++i) {
            if (_processes[i] && _processes[i]->IsActive()) {
                // This copy keeps the process alive if its own callback deregisters it.
                const auto process = _processes[i];
                process->Poll(deltaTime);
            }
        }
    }
}

} // namespace vtl
