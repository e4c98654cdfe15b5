/*
 * Runs routines, delayed actions and web requests on a RoutineHost, or does nothing when it has no
 * host, which is how the stub works. Each request first asks CheckAvailable and then gives the
 * host a lambda together with the kind of call. The lambdas hold a plain pointer to the runner, so
 * it must still exist when they run. Delayed actions are tracked in a table of this runner's own.
 */
#include "Foundation/Routines/Package/RoutineRunner.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

namespace vtl::Routines {

using engine::Callback;
using engine::Log::Warning;
using CallKind = RoutineHost::CallKind;

// The result is never null: while the application isn't running, callers get a stub that accepts
// the same calls and ignores them.
std::unique_ptr<RoutineRunner> RoutineRunner::CreateRuntime(const std::string& name) {
    if (engine::Application::IsRunning()) {
        return std::unique_ptr<RoutineRunner>(new RoutineRunner(std::make_unique<RoutineHost>(name)));
    }
    Warning("The RoutineRunner will be Using a stub implementation, as we're not in play mode. If you want to run the "
            "routines, use `CreateEditor` instead");
    return CreateStub();
}

std::unique_ptr<RoutineRunner> RoutineRunner::CreateRuntime(engine::SceneObject& object) {
    return std::unique_ptr<RoutineRunner>(new RoutineRunner(std::make_unique<RoutineHost>(object)));
}

std::unique_ptr<RoutineRunner> RoutineRunner::CreateStub() {
    // The null host is what marks a stub.
    return std::unique_ptr<RoutineRunner>(new RoutineRunner(nullptr));
}

// True only with a host that is available. A stub gives false silently. A host that is gone gives
// false too, with a warning if the caller named its operation and the application is still
// running.
bool RoutineRunner::CheckAvailable(std::string_view operation) const {
    if (!_host || _host->IsAvailable()) {
        return _host != nullptr;
    }
    if (!operation.empty() && engine::Application::IsRunning()) {
        Warning("IRoutineRunner is already destroyed when trying to {}", operation);
    }
    return false;
}

void RoutineRunner::StartRoutine(engine::Routine routine) {
    if (!CheckAvailable("StartRoutine")) {
        return;
    }
    _host->Call(CallKind::StartRoutine, [this, routine] {
        // The result of Start is known only inside the lambda, so a routine that is already
        // running is reported in the log and not to the caller.
        if (!_host->Start(routine)) {
            Warning("Routine '{}' cannot be started, as it is already running.", routine.GetName());
        }
    });
}

void RoutineRunner::StopRoutine(engine::Routine routine) {
    // No operation is named, so stopping something after the host is gone stays quiet; that is
    // ordinary during teardown.
    if (!CheckAvailable()) {
        return;
    }
    _host->Call(CallKind::StopRoutine, [this, routine] {
        if (!_host->GetComponent().StopRoutine(routine)) {
            Warning("Routine '{}' cannot be stopped, as it is not running.", routine.GetName());
        }
    });
}

void RoutineRunner::Invoke(Callback<> action, float time, bool realTime) {
    InvokeInternal(std::move(action), {.time = time, .realTime = realTime});
}

void RoutineRunner::InvokeRepeating(Callback<> action, float time, float repeatRate, bool realTime) {
    InvokeInternal(std::move(action), {.time = time, .repeatRate = repeatRate, .realTime = realTime});
}

// An action that is already waiting keeps its first delay and the new request is dropped: 5
// seconds followed by a request for 1 second still means 5. ActionInvoker differs, as it lets the
// earlier time win.
void RoutineRunner::InvokeInternal(Callback<> action, ActionDelay delay) {
    if (!CheckAvailable("InvokeInternal")) {
        return;
    }
    _host->Call(CallKind::Invoke, [=, this] {
        // Looked up inside the lambda, right before adding, so the answer fits the table at the
        // moment the routine starts.
        if (_actions.Find(action)) {
            Warning("Invoke '{}' cannot be started, as it is already running.", action.GetName());
        } else {
            // The new routine receives the shared pointer from Add and keeps the action alive; the
            // table alone would let it expire.
            _host->GetComponent().StartRoutine(CallLater(_actions.Add(action), delay));
        }
    });
}

void RoutineRunner::CancelInvoke(Callback<> action) {
    if (!CheckAvailable()) {
        return;
    }
    _host->Call(CallKind::CancelInvoke, [=, this] {
        // Empties the action but does not stop its routine, which sleeps on until its delay is
        // over.
        if (!_actions.Cancel(action)) {
            Warning("Invoke '{}' cannot be cancelled, as it is not running.", action.GetName());
        }
    });
}

void RoutineRunner::SendWebRequest(std::string_view, std::shared_ptr<engine::WebRequest> request,
                                   Callback<engine::WebRequest&> callback) {
    // Handed on as an ordinary routine, so the availability check and its warning in StartRoutine
    // apply to web requests too.
    StartRoutine(Utilities::SendWebRequestRoutine(std::move(request), std::move(callback)));
}

void RoutineRunner::Post(std::string_view, std::string url, const engine::WebForm& form,
                         WebRunnerCallbackType callback) {
    StartRoutine(Utilities::PostRoutine(std::move(url), form, std::move(callback)));
}

void RoutineRunner::Release() {
    // A stub has nothing to release. The host object itself is kept, so later calls can still ask
    // whether it is available.
    if (_host) {
        _host->Release();
    }
}

} // namespace vtl::Routines
