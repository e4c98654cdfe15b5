#pragma once

#include "Engine/Base/Callback.h"

namespace vtl::MainThreadDispatcher {

// From any thread; the action runs within two frames, never inside this call.
void InvokeOnMainThread(engine::Callback<> action);

} // namespace vtl::MainThreadDispatcher
