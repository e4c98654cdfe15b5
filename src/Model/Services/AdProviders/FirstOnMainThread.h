#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Application.h"

#include <atomic>
#include <memory>

namespace vtl {

// What is handed to somebody else's code in place of a callback of the game. It may be called from any thread; the
// first call reaches the callback at the next frame, in the order of such calls, and all later ones are dropped.
template <class... A>
engine::Callback<A...> FirstOnMainThread(engine::Callback<A...> callback) {
    return [callback, wasCalled = std::make_shared<std::atomic<bool>>()](A... arguments) {
        if (!wasCalled->exchange(true) && engine::Application::IsRunning()) {
            engine::Application::Get().InvokeOnMainThread([callback, arguments...] { callback(arguments...); });
        }
    };
}

} // namespace vtl
