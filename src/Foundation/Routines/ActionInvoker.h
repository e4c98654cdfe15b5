#pragma once

#include "Engine/Base/Callback.h"

namespace engine {
class Component;
}

// Calls actions later, through routines of a component that end with it. An action that is invoked again while it
// waits is called once, at the earlier time. For the main thread; times in seconds, real or scaled by the engine.
namespace vtl::ActionInvoker {

void Invoke(engine::Component& host, engine::Callback<> action, float time, bool realTime = false);
void InvokeNextFrame(engine::Component& host, engine::Callback<> action);
void InvokeRepeating(engine::Component& host, engine::Callback<> action, float time, float repeatRate,
                     bool realTime = false);
bool IsInvoking(engine::Component& host, const engine::Callback<>& action);
void CancelInvoke(engine::Component& host, const engine::Callback<>& action);

} // namespace vtl::ActionInvoker
