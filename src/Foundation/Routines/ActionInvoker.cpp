/*
 * Starts routines on a host component that call an action after a delay, and finds or cancels
 * waiting actions through one shared table. The host only carries the routine: looking up and
 * cancelling go by the action alone.
 */
#include "Foundation/Routines/ActionInvoker.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Routines/DelayedActions.h"

namespace vtl::ActionInvoker {
namespace {

// One table for all hosts.
DelayedActions& GetActions() {
    return engine::Application::Get().GetOrAddService<DelayedActions>();
}

void Start(engine::Component& host, engine::Callback<> action, ActionDelay delay) {
    auto waiting = GetActions().Find(action);
    if (waiting) {
        engine::Log::Warning("[ActionInvoker] Overriding enumerator for action '{}'.", action.GetName());
    } else {
        waiting = GetActions().Add(std::move(action));
    }
    // A repeated request starts a second routine that shares the waiting action. For single calls,
    // whichever is due first empties it: 5 seconds asked at 0 and 1 second asked at 2 give one
    // call at about 3.
    host.StartRoutine(CallLater(std::move(waiting), delay));
}

} // namespace

void Invoke(engine::Component& host, engine::Callback<> action, float time, bool realTime) {
    Start(host, std::move(action), {.time = time, .realTime = realTime});
}

void InvokeNextFrame(engine::Component& host, engine::Callback<> action) {
    // The empty delay means zero seconds and no repeat rate.
    Start(host, std::move(action), {});
}

void InvokeRepeating(engine::Component& host, engine::Callback<> action, float time, float repeatRate, bool realTime) {
    Start(host, std::move(action), {.time = time, .repeatRate = repeatRate, .realTime = realTime});
}

bool IsInvoking(engine::Component&, const engine::Callback<>& action) {
    return GetActions().Find(action) != nullptr;
}

// The host plays no part, so this also cancels an action that another component's routine is
// waiting to call.
void CancelInvoke(engine::Component&, const engine::Callback<>& action) {
    GetActions().Cancel(action);
}

} // namespace vtl::ActionInvoker
