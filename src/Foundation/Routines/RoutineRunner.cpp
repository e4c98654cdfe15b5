/*
 * Apart from web requests, which are wrapped in a routine and started like any other, the methods
 * check that the host is available and hand it a lambda with the kind of the call. The host
 * decides when that runs. Refused starts and invokes are logged while the game runs; stops and
 * cancels are dropped in silence, as a released runner has nothing left to stop.
 */
#include "Foundation/Routines/RoutineRunner.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Foundation/Routines/Package/Utilities.h"

namespace vtl {

using engine::Callback;
using engine::LogType;
using engine::Log::Warning;
using CallKind = RoutineHost::CallKind;

namespace {

// After the game's end nobody has to hear of it.
bool CheckAvailable(const RoutineHost& host, LogType type, std::string_view refusal) {
    // Only the log depends on the running game; the call is refused either way.
    if (!host.IsAvailable() && engine::Application::IsRunning()) {
        engine::Log::Write(type, fmt::format("RoutineRunner is already destroyed. {}", refusal));
    }
    return host.IsAvailable();
}

} // namespace

void RoutineRunner::StartRoutine(engine::Routine routine) {
    if (!CheckAvailable(_host, LogType::Warning, "Cannot start a new routine.")) {
        return;
    }
    // The routine is captured by value because the lambda may run a frame after this method has
    // returned. Whether it has started already is therefore asked inside, on the main thread.
    _host.Call(CallKind::StartRoutine, [this, routine] {
        if (!_host.Start(routine)) {
            Warning("Routine '{}' already started. Cannot start again.", routine.GetName());
        }
    });
}

void RoutineRunner::StopRoutine(engine::Routine routine) {
    if (!_host.IsAvailable()) {
        return;
    }
    _host.Call(CallKind::StopRoutine, [this, routine] {
        if (!_host.GetComponent().StopRoutine(routine)) {
            Warning("Routine '{}' didn't start. Cannot stop it.", routine.GetName());
        }
    });
}

void RoutineRunner::Invoke(Callback<> action, float time, bool realTime) {
    if (!CheckAvailable(_host, LogType::Error, "Cannot invoke.")) {
        return;
    }
    _host.Call(CallKind::Invoke, [=, this] { ActionInvoker::Invoke(_host.GetComponent(), action, time, realTime); });
}

void RoutineRunner::InvokeRepeating(Callback<> action, float time, float repeatRate, bool realTime) {
    if (!CheckAvailable(_host, LogType::Error, "Cannot invoke-repeating.")) {
        return;
    }
    // Shares its kind with Invoke, so both keep their order within a frame, and a cancel queued in
    // that frame comes after them.
    _host.Call(CallKind::Invoke,
               [=, this] { ActionInvoker::InvokeRepeating(_host.GetComponent(), action, time, repeatRate, realTime); });
}

void RoutineRunner::CancelInvoke(Callback<> action) {
    if (_host.IsAvailable()) {
        _host.Call(CallKind::CancelInvoke, [=, this] { ActionInvoker::CancelInvoke(_host.GetComponent(), action); });
    }
}

void RoutineRunner::SendWebRequest(std::string_view, std::shared_ptr<engine::WebRequest> request,
                                   Callback<engine::WebRequest&> callback) {
    // If the runner is no longer available, StartRoutine refuses the routine and the callback
    // isn't called.
    StartRoutine(Routines::Utilities::SendWebRequestRoutine(std::move(request), std::move(callback)));
}

} // namespace vtl
