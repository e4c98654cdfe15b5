/*
 * Passes an action from any thread to a runner that is kept as an application service and used on
 * the main thread only.
 */
#include "Foundation/Routines/MainThreadDispatcher.h"

#include "Engine/Scene/Application.h"
#include "Foundation/Routines/RoutineRunner.h"

namespace vtl::MainThreadDispatcher {
namespace {

struct Dispatcher {
    RoutineRunner runner{"MainThreadDispatcher"};
};

} // namespace

void InvokeOnMainThread(engine::Callback<> action) {
    auto& application = engine::Application::Get();
    if (application.IsMainThread()) {
        application.GetOrAddService<Dispatcher>().runner.InvokeOnMainThread(std::move(action));
    } else {
        // Another thread first hops to the main thread and calls this function again, which then
        // takes the branch above.
        application.InvokeOnMainThread([action] { InvokeOnMainThread(action); });
    }
}

} // namespace vtl::MainThreadDispatcher
